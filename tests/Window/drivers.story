# Every way to the glass shows a game with its running clock, in a wide window: through the graphics driver, and where there is none.
# The second start also does without the ICU library.
game() {
    click title.computer
    click setup.persons
    click UiDropDown@setup.time
    click Option.2
    click setup.start
    move 7g 7f
    sleep 1.5
    picture "$1"
    picture "$1-later"
    ! compare -metric AE "$kept/$1.png" "$kept/$1-later.png" null: 2>/dev/null || fail "the clock stands still in the window"
}
SHOGI_GL=1 settle --size 1500x900
game gl
as two
SDL_OPENGL_LIBRARY=/nonexistent DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 settle --size 1500x900
click title.setting
click setting.ground.night
key Escape
game plain
