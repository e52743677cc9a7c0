# Two friends play a game and find it again, a third finds it by name and by opening. A tag on it is written, read, liked, paid, changed, reported and deleted.
# Among friends with ten minutes each, and both ready before either waits: a slow machine loses no game on time.
ready() {
    as "$1"
    settle --server "$server"
    click title.online
    click online.friend
    click friend.rule
    click Option.1
    click "$3"
    text sakura
    click "$4"
    click online.terms
    click UiTextField
    text "$2"
}
plays() {
    as "$1"
    is OnlineMoveInfo "$2"
    move "$3" "$4"
}
records() {
    scene Title
    click title.replay
    click "$1"
}
# The review shows the game from the side of this player, who sits at the bottom.
from_side_of() {
    scene OnlineKansouGame
    aim flip
    see "$2"
    local top=$y
    see "$1"
    [ "$y" -gt "$top" ]
}
home() {
    click back
    scene KifuplaySetUp
    click Icon.Back
    scene Title
}
# The title asks for likes on each visit.
revisit() {
    click title.replay
    scene KifuplaySetUp
    click Icon.Back
    scene Title
}
nothing_waits() { [ "$(sed -n 's/.*付箋いいねの取得に成功しました: //p' "$kept/$player.log" | tail -n 1)" = 0 ]; }

serve
ready one Hanako friend.host friend.create
ready two Taro friend.guest online.friend.enter
for friend in one two; do
    as $friend
    click name.ok
done
plays one 1 7g 7f
plays two 2 3c 3d
plays one 3 6g 6f
plays two 4 8c 8d
plays one 5 2h 6h
plays two 6 8d 8e
as one
is OnlineMoveInfo 7
click board.resign
click play.resign.yes

# The loser goes straight from the result to the tags, and writes one.
click tag.result
from_side_of Hanako Taro
click step.next
click step.next
is 3d p
click tag.write
move 2g 2f
move 8c 8d
move 2f 2e
click tag.undo
is 2f P
click UiTextField
text 'Quicker <b>100%'
picture write
click tag.save
see tag.show
click back
records browser.tab.online
click browser.replay
from_side_of Hanako Taro
home

# The winner finds the game from the other side, reads the tag and likes it.
as two
click common.title
records browser.tab.online
click browser.replay
from_side_of Taro Hanako
click tag.show
see 'Quicker <b>100%'
click step.last
is 2f P
click tag.like
see tag.liked
picture read
stop

# A third finds it by a name and by its opening.
as three
settle --server "$server"
records browser.tab.online
click browser.search
click browser.search.name.field
text Tar
click browser.search.name.go
click UserNameItem
click browser.replay
from_side_of Taro Hanako
click back
click browser.search
click 'Fourth File Rook'
click browser.search.opening.go
scene OnlineSenkeiKifu
click browser.replay
from_side_of Hanako Taro
click step.last
click tag.own.games
scene OnlineRecord

# The like is paid once. Then the tag is changed.
as one
revisit
is MenuTile@title.replay on
click title.replay
see tag.paid
see +1
picture paid
click common.close
gone tag.paid
revisit
expect "the like is offered again" nothing_waits
records browser.tab.own
click TagSelectItem
click tag.change
move 1g 1f
click UiTextField
key ctrl+a
text Rude
click tag.save
see tag.change
see Rude

# The third reports it, and the operator hears of that.
as three
click browser.tab.all
see tag.new
picture list
click tag.report
click report.send
see tag.none.all
reported() { ./serve reports --data "$work/server" | grep -x '    Rude' >/dev/null; }
expect "the operator doesn't see the report" reported

as one
click tag.delete
click records.delete.yes
see tag.write
home
records browser.tab.own
see tag.none.own
