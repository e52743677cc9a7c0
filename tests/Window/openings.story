# A player plays a fourth-file rook and looks at its diagram in the saved game.
settle
click title.computer
click setup.start
scene NormalGame
move 2h 6h
behind board.turn 2
click board.resign
click play.resign.yes
click play.save
text Mine
click record.save.ok
click common.title
scene Title
see tsume.induction
click common.close
past_mission
click title.replay
scene KifuplaySetUp
click records.detail
click "Fourth File Rook"
see R-6h
picture diagram
key Escape
gone R-6h
