# Two people play to a mate: a take-back for a clip, a promotion, a drop, and the board turned round in between.
settle
click title.computer
click setup.persons
click setup.start
move 7g 7f
move 6a 7b
behind board.turn 2
click board.matta
click matta.video
see clip.title
picture clip
behind board.turn 1
move 6a 7b
click 8h
click 3c
see board.promote
picture promotion
click board.promote.yes
is 3c +B
click Icon.Flip
move 4a 4b
picture turned
click Icon.Flip
drag 3c 4b
is hand.G 1
move 5a 6a
move hand.G 5b
behind board.turn 7
see play.winner Black
see play.again
picture result
