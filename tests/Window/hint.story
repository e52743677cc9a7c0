# Second against the strong engine, with a hint for a clip.
settle
click title.computer
for _ in {1..10}; do click Icon.Plus; done
click setup.second
click setup.start
behind board.turn 1
click board.hint
click hint.video
see clip.title
gone clip.title
see HintedSquare
picture hint
