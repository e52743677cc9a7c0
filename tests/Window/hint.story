# Second against the strong engine, with a hint for a clip.
start
scene Title
pause 1
click 172 1056
pause 1
click 300 480
scene NormalTikyokuSetup
click 455 600
click 528 790
picture setup
click 360 1100
scene NormalGame
pause 7
click 270 1190
click 360 580
pause 14
picture hint
