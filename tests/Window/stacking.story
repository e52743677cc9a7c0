# A piece on the board, one beside it, and the next game.
settle
click title.stack
scene StackShogi
click stack.start
see stack.advice
click Icon.ZoomOut
click Icon.ZoomIn
is StackShogiView "ready 0"
click Drop.Middle
is StackShogiView "ready 1"
picture tower
click Drop.Beside
see stack.record
click stack.again
is StackShogiView "ready 0"
key Escape
click stack.quit
behind 1197 1
