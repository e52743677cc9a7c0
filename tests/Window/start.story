# A new player answers the first questions; the second start knows the answers and leads to a game.
start
scene Title
picture steps
click 180 840
click 440 960
click 440 960
click 440 960
picture title
close
start
scene Title
resize 480 320
picture small
resize 720 1280
key Escape
picture exit
key Escape
pause .6
click 200 450
scene NormalTikyokuSetup
click 360 1120
scene NormalGame
picture game
