# A new player answers the first questions and begins a game; the second start knows the answers.
start
scene Title
picture steps
click 180 840
click 440 960
click 440 960
click 440 960
picture title
click 200 450
scene NormalTikyokuSetup
click 360 1120
scene NormalGame
picture game
pause 2
# A running game asks before it is given up.
key alt+F4
pause 1
close
start
scene Title
resize 480 320
picture small
resize 480 854
picture again
key Escape
picture exit
close
