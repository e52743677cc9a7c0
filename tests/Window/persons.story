# Two people play to a mate: a take-back for a clip, a promotion, a drop, and the board turned round in between.
start
scene Title
pause 1
click 172 1056
pause 1
click 300 480
scene NormalTikyokuSetup
click 524 150
picture setup
click 360 1100
scene NormalGame
pause 2.5
# 7g7f 6a7b
click 212 769
click 212 689
pause .5
click 286 289
click 212 369
pause .8
click 92 1190
picture take-back
click 360 722
pause 5
picture clip
pause 8
click 286 289
click 212 369
pause .5
# 8h3c+
click 138 849
click 508 449
pause .4
picture promotion
click 238 786
pause 1
# 4a4b from the other side of the table
click 668 48
pause .3
click 286 929
picture turned
click 286 849
pause .5
click 668 48
pause .3
# 3cx4b 5a6a G*5b
drag 508 449 434 369
pause .8
click 360 289
click 286 289
pause .5
click 443 1065
picture drop
click 360 369
pause 2.2
picture mate
pause 3
picture result
click 360 156
pause .6
picture lowered
key Escape
