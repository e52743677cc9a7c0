# A newcomer tries a piece, reads a rule, takes a lesson from the server inside and goes on to a game.
settle
click title.help
scene Help
click help.intro.ok
click help.koma
click piece.KE
click 4c
is 4c N
key Escape
click help.rule
click common.next
see 2/11
key Escape
click help.joseki
click "The first moves"
scene JosekiLearn
click lesson.next
is 2f P
picture lesson
click lesson.end
see lesson.list
key Escape
scene Help
key Escape
click help.game
scene NormalTikyokuSetup
