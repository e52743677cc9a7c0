# A game is played, reviewed, played on from a position and saved; then it is renamed, replayed, exported and deleted.
settle
click title.computer
click setup.start
scene NormalGame
move 7g 7f
behind board.turn 2
move 2g 2f
behind board.turn 4
click board.resign
click play.resign.yes
click play.review
scene KansouGame
is 7g P
click step.next
is 7f P
key End
see replay.end
click replay.graph
see 4@graph.turn
picture graph
wheel 5e 3
is 2g P
see 1@graph.turn
click graph.close
click move.number
text 2
key Return
click replay.restart
click setup.start
move 6g 6f
behind board.turn 4
picture play-on
click board.resign
click play.resign.yes
click play.save
text First
click record.save.ok
click common.title
scene Title
past_mission

click title.replay
scene KifuplaySetUp
see 1/10
click records.rename
text Second
click records.rename.yes
see Second
gone records.rename.yes
picture list
click records.replay
scene KifuPlay
click step.last
is 6f P
is 2g P
key Left Left
is 6g P
key Escape
scene KifuplaySetUp
click records.export
click export.csa.copy
ask clipboard | grep -q 6766FU
click records.export
click export.kif.file
see export.done
iconv -f SHIFT_JIS -t UTF-8 "$profile/KIF/Kifu0.kif" | grep -q '3 ６六歩(67)'
click common.close
click records.delete
click records.delete.yes
see records.none
see 0/10

click records.extend
see refused.short
stop
# Koban can't be earned within a story: they are put into the profile, whose last line counts the others.
awk -F'\t' -v OFS='\t' '$2 == "DiamondSave" { next } $1 == "end" { print "int", "DiamondSave", 30; $2 = lines } { print; lines++ }' "$profile/preferences.txt" > "$profile/richer"
mv "$profile/richer" "$profile/preferences.txt"
start
click title.replay
click records.extend
click records.extend.yes
see 0/20
click records.extend
see price.diamond 25 5
