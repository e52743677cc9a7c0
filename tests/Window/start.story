# A new player answers the first questions; the second start knows the answers and leads to a game.
start
scene Title
see wizard.welcome
picture steps
click wizard.new
see wizard.help
click common.next
see wizard.confirm
click common.next
click setting.ground.night
click wizard.start
gone wizard.start
past_bonus
picture title
close

start
see title.computer
gone wizard.welcome
resize 480 320
picture small
key Escape
see title.exit
click title.exit.no
gone title.exit
resize 720 1280
click title.setting
scene Setting
is setting.ground.night on
