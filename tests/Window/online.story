# Two strangers meet on a server: a game with a promotion and a drop, a resignation, and a rematch in which the server closes, one game is killed,
# the other player asks the assistant, and a clock runs out.
search() {
    as "$1"
    settle --server "$server"
    click title.online
    click setup.start
    text "$2"
    click online.terms
    click name.ok
    scene OnlineGame
}
begun() { uncovered match.first || uncovered match.study; }
# Each plays only when the other's move has arrived: before that a move would be a study.
plays() {
    as "$1"
    is OnlineMoveInfo "$2"
    move "$3" "$4"
}
# A call of the title that comes late may open it without the button.
opened() {
    found find maintenance.reload || return 0
    [ "$reach" != ready ] || point "$x" "$y" click 1
    sleep .5
    false
}
seconds() { local clock; clock=$(state_of "$1"); echo $((10#${clock:0:2} * 60 + 10#${clock:3:2})); }
operator() { ./serve "$@" --data "$work/server" >/dev/null; }
result() {
    as "$1"
    past_events
    behind "result.$2"
    see match.again
}

# Twice the usual time at the start: on a busy machine a game takes long to come back.
cp -r assets/server "$work/content"
sed -i 's/"int4": 30, "int5": 10/"int4": 60, "int5": 10/' "$work/content/settings.json"
serve --content "$work/content"
search one Hanako
see TipsManager
search two Taro
expect "the game has not begun" begun
if found find match.first; then first=two second=one; else first=one second=two; fi
click greeting.0

plays $first 1 7g 7f
plays $second 2 3c 3d
as $first
is OnlineMoveInfo 3
click 8h
click 2b
click board.promote.yes
as $second
is 2b +B
plays $second 4 3a 2b
plays $first 5 hand.B 4e
as $second
is 4e B
is hand.b 1
picture game
click board.resign
click play.resign.yes
as $first
see ResultMyPage
picture rank

# A newcomer's first win brings 16 and 200.
result $second Lost
result $first Won
is result.own 466
is result.enemy 234
click greeting.1
click match.again
as $second
is result.own 234
is result.enemy 466
see said.enemy
see match.offered
picture result
click match.again
gone match.again
see match.study

as $first
see match.first
plays $first 1 2g 2f
operator maintenance on 15:00 &
closing=$!
plays $second 2 8c 8d
plays $first 3 2f 2e
plays $second 4 8d 8e
as $first
is OnlineMoveInfo 5
is 8e p
wait $closing
before=$(seconds clock.own) waiting=$(seconds clock.enemy) killed=$SECONDS
crash
start
see 677
is 2e P
is 8e p
# The other clock has stood still; its last digit may be rounded otherwise.
off=$((waiting - $(seconds clock.enemy)))
[ "${off#-}" -le 1 ]
# The clock has run on, on the hub.
off=$((before - $(seconds clock.own) - (SECONDS - killed)))
[ "${off#-}" -le 3 ]
picture back
plays $first 5 6i 7h
plays $second 6 4a 3b
plays $first 7 1g 1f
plays $second 8 1c 1d
plays $first 9 9g 9f
as $second
is OnlineMoveInfo 10
is 7h G
click zevovu
click zevovu.use.yes
see zevovu.moves 5
picture assistant

PATIENCE=130 see result.cover
see match.won 9 "out of time"
result $second Lost
own=$(state_of result.own) enemy=$(state_of result.enemy)
click common.title
scene Title
see 15:00
picture closed
as $first
behind result.Won
is result.own "$enemy"
is result.enemy "$own"
behind match.gone
picture left

past_events
click common.title
scene Title
operator maintenance off
# The way back, which is tried once more, has nothing left to book.
for who in $second $first; do
    as $who
    expect "the title stays closed" opened
    within "$PATIENCE" grep -qP 'OnlineCountAllSave\t2$' "$profile/preferences.txt"
done
