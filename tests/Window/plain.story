# Without a graphics driver the game draws by itself.
export SDL_OPENGL_LIBRARY=/nonexistent
start
scene Title
picture title
click 180 840
