# A new player meets a closed server and waits for it. Made a developer, they set the end of a game of their own up as a mating problem.
operator() { ./serve "$@" --data "$work/server" >/dev/null; }
stored() { row=$(sqlite3 -readonly -cmd '.timeout 5000' "$work"/server/*.db "$1") && [ -n "$row" ]; }
fill() { click "field.$1"; key ctrl+a; text "$2"; }

serve
operator maintenance on "11 Jul 15:00"
start --server "$server"
scene Maintenance
see "11 Jul 15:00"
picture closed
operator maintenance off
click maintenance.reload
scene Title
click common.skip
gone common.skip
past_bonus
fails see Icon.List

click title.computer
click setup.persons
click setup.start
move 7g 7f
move 6a 7b
click 8h
click 3c
click board.promote.yes
move 4a 4b
move 3c 4b
move 5a 6a
move hand.G 5b
see play.winner Black
expect "the server has not heard of the game" stored "select id from history where action = 'InsertKifu2'"
game=$row
stored "select generate_id from accounts"
operator debug "$row" on
stop

start
scene Title
# The title doesn't wait for a slow login; its next visit has the tools in any case.
expect "the game has not logged in" grep -q 'User/LoginNew 200' "$kept/$player.log"
click title.setting
scene Setting
click Icon.Back
scene Title
click Icon.List
click "Try a played game as a mating problem"
scene TumeshogiSetUp
fill "Id in the play history" "$game"
fill "Moves played before" 60
fill "Moves to mate" 1
click Play
see "No even game of that id and length"
fill "Moves played before" 6
picture setup
click Play
scene TumeshogiGame
is 4b +B
move hand.G 5b
see tsume.solved
picture solved
click Icon.Back
scene TumeshogiSetUp
click Icon.Back
scene Title

# The notice of a crash waits for a click, but no session that ends waits for the notice.
click Icon.List
scroll_to Crash
point "$x" "$y" click 1
within "$PATIENCE" grep -q "Something went wrong" "$kept/$player.log"
kill "${games[$player]}"
within "$PATIENCE" ended
games[$player]=''
