# A game against the computer on this machine, from the title to the result and into the next game.
start
scene Title
pause 1
click 172 1056
pause 1
click 300 480
scene NormalTikyokuSetup
click 628 272
click 189 600
picture setup
click 360 1100
scene NormalGame
picture versus
pause 2.5
click 212 769
click 212 689
pause 3
drag 582 769 582 689
pause 3
picture game
key Escape
picture settings
key Escape
pause .6
click 450 1190
click 200 690
pause 1
picture result
click 360 806
scene NormalGame
pause 3
# A running game is given up only when asked twice.
key alt+F4
picture closing
close
