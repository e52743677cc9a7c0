# A newcomer does the five first missions where their buttons lead, then two of the day's, and has the third exchanged. A kill pays nothing twice.
# With three kinds in every slot the server deals just these three.
cp -r assets/server "$work/content"
slot() {
    local id=$1 kind
    for kind in Furikoma PlayCPU ClearTsumeShogi; do printf '{ "id": %d, "kind": "%s", "need": 1, "item": 1, "amount": 3 },' $((++id)) $kind; done
}
printf '{ "slots": [[%s], [%s], [%s]], "allClear": { "id": 1, "kind": "AllClear", "need": 0, "item": 0, "amount": 1 } }' \
    "$(slot 10)" "$(slot 20)" "$(slot 30)" >"$work/content/daily-missions.json"
serve --content "$work/content"

go() { click "mission.challenge@$1"; }
collect() { see mission.cleared; click common.close; gone mission.cleared; }
to_title() { key Escape; scene Title; }
lose_a_game() {
    scene NormalTikyokuSetup
    click setup.first
    click setup.start
    scene NormalGame
    move 7g 7f
    behind board.turn 2
    click board.resign
    click play.resign.yes
    is Result Lost
    click common.title
    scene Title
}

start --server "$server"
click wizard.new
click common.skip
past_bonus
is mission.beginner.entry 5
picture title
click mission.beginner.entry
go 1474
click help.intro.ok
gone help.intro.ok
to_title
see mission.cleared
picture reward
collect
is mission1 done
go 1475
scene Help
to_title
collect

go 1289
click common.no
scene StageSelect
click stage.1
move hand.S 4b
click tsume.stages
scene StageSelect
to_title
collect

go 1477
for lesson in "The first moves" "Using pieces in hand" "Tuck the king away" "Attack with numbers"; do
    click "$lesson"
    scene JosekiLearn
    key Escape
    scene Help
done
to_title
collect
picture beginner

go 1478
lose_a_game
see tsume.induction
click common.close
collect
see mission.allCleared
picture all
crash

start
is mission.daily.entry on
gone mission.beginner.entry
click mission.daily.entry
go 1371
click toss.play
see toss.result
key Escape
gone toss.result
click mission.daily.entry
collect
go 1365
lose_a_game
collect
picture daily
see 1368
click mission.change
see mission.change.text
click mission.change.watch
gone mission.change.text
gone 1368
see mission.challenge
picture exchanged
click common.close
is mission.daily.entry off
