# The tutorial, three stages in a row, a failure with its take-back, a bought answer, a favourite and a daily run; and all of it after a restart.
read_pages() { for page in "$@"; do see "$page"; click common.next; done; }

# On a busy machine the word may have come and gone.
asked_or_over() { uncovered board.promote || uncovered EndWord || in_state RunCard $((problem + 1)) || uncovered tsume.daily.collect; }

# The screen of the daily run tells the right move: from, to and whether it promotes.
solve_daily() {
    local from to promote
    is BoardView still
    IFS=, read -r from to promote <<<"$(state_of DailyScreen)"
    click "$from"
    click "$to"
    expect "nothing has come of $from $to" asked_or_over
    if uncovered board.promote; then click "board.promote.$promote"; fi
}

settle
stop
# A purse that would take days to earn.
awk -F '\t' '$2 == "DiamondSave" { next } $1 == "end" { print "int\tDiamondSave\t12"; print "end\t" n; next } { print; n++ }' "$profile/preferences.txt" > "$work/purse"
cp "$work/purse" "$profile/preferences.txt"
start

click title.tsume
click common.yes
read_pages 222 223 224 225
see tsume.tutorial.choose
click hand.G
see tsume.tutorial.drop
picture tutorial
click 3b
read_pages 226 227 228
see tsume.tutorial.choose
click 4a
click 2a
read_pages 229 230 231
scene StageSelect
see tsume.favorites.help
click common.close

click stage.1
move hand.S 4b
click tsume.next
see "stage 2"
move hand.S 3b
see tsume.next
key Return
see "stage 3"
move hand.G 1b
click tsume.result.favorite
picture solved
click tsume.stages

click 1307 3
click stage.1
move hand.G 2a
click board.matta
click matta.diamond
is hand.G 1
move hand.S 1b
move hand.G 2b
see tsume.again
picture failed
key Return
gone tsume.again
click tsume.answer
click tsume.answer.pay
see HintedSquare
picture answer
click Icon.Back

click daily.start
click "Mate in 1@tsume.daily.choose"
for problem in {1..10}; do
    is RunCard "$problem"
    solve_daily
done
click tsume.daily.collect
see tsume.daily.reward
picture stamp
click common.title
scene Title
past_mission

stop
start
click title.tsume
see tsume.daily.done
is stage.3 Cleared
is stage.4 Next
click tsume.history
see 1304 1 10
click common.close
click tsume.favorites
see favorite.0,3
click 1307 3
click stage.1
click tsume.answer
see HintedSquare
close
grep -q $'\tDiamondSave\t2$' "$profile/preferences.txt"
grep -q $'\tSakinSave\t3$' "$profile/preferences.txt"
