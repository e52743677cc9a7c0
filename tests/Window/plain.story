# Without a graphics driver the game draws by itself, and without the ICU library it knows its dates.
export SDL_OPENGL_LIBRARY=/nonexistent DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
start
scene Title
picture title
click 180 840
