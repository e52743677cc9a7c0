# A new player answers the first questions and looks round; the second start knows the answers.
start
scene Title
picture steps
click 180 840
click 440 960
click 440 960
click 440 960
picture title
resize 480 320
picture small
resize 720 1280
close
start
scene Title
picture again
key Escape
picture exit
key Escape
pause .6
