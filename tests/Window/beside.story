# The steps themselves can fail, also while a running clock keeps the picture changing.
settle
click title.computer
click setup.persons
click UiDropDown@setup.time
click Option.2
click setup.start
move 7g 7f
before=$(state_of ClockFace#1)
BESIDE=70 fails click board.resign
fails see play.resign.text
fails is 7f empty
fails gone board.resign
fails gone no.such.thing
fails scene Title
after=$(state_of ClockFace#1)
[ "$after" != "$before" ]
click board.resign
see play.resign.text
fails click board.hint
