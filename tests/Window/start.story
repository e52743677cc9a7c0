# The first screen comes up and answers, and the window can be closed.
start
scene Title
picture title
click 360 640
resize 480 320
picture small
resize 720 1280
close
# The second start finds the profile of the first.
start
scene Title
