# A game against the computer on this machine, from the title to the result and into the next game.
settle
click title.computer
scene NormalTikyokuSetup
# Five taps are five steps.
for _ in 1 2 3 4 5; do click Icon.Plus; done
see "Level 5"
for _ in 1 2 3 4; do click Icon.Minus; done
see "Level 1"
click setup.first
picture setup
click setup.start
scene NormalGame
move 7g 7f
is 7f P
behind board.turn 2
drag 2g 2f
is 2f P
behind board.turn 4
picture game
key Escape
see BoardSettingDialog
key Escape
gone BoardSettingDialog
click board.resign
click play.resign.yes
is Result Lost
picture result
key Return
behind board.turn 0
move 7g 7f
# A running game is given up only when asked twice.
key alt+F4
see play.close
close
