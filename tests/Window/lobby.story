# At home: the lobby says who can come, a first search asks for name and consent, and the wait is passed against the computer.
settle
click title.online
scene NormalTikyokuSetup
see online.home
picture lobby
click setup.start
see name.title
text Hanako
click online.terms
click name.ok
scene OnlineGame
see online.wait.searching
move 7g 7f
is 7f P
picture waiting
click common.cancel
scene Title
