# Two friends play a game and find it again, a third finds it by name and by opening. A tag on it is written, read, liked, paid, changed, reported and deleted.
PATIENCE=40
meet() {
    as "$1"
    settle --server "$server"
    click title.online
    click setup.start
}
plays() {
    as "$1"
    is OnlineMoveInfo "$2"
    move "$3" "$4"
}
serve
