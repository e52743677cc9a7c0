# Second against the strong engine, with a hint for a clip.
settle
click title.computer
for _ in {1..10}; do click Icon.Plus; done
click setup.second
click setup.start
is Board 1
click board.hint
click hint.video
see clip.title
PATIENCE=60 see Hint
picture hint
