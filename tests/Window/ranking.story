# A win between two strangers fills the fountain, is explained by the cup, and stands in the ranking.
search() {
    as "$1"
    settle --server "$server"
    click title.online
    click setup.start
    text "$2"
    click online.terms
    click name.ok
    scene OnlineGame
}

on 2026-07-22
serve
search one Hanako
search two Taro
# Sides go by lot; either may resign.
click board.resign
click play.resign.yes
past_events
as one
past_events
click common.title
scene Title
# A first game leads to the tutorial.
sleep 2
while uncovered common.close; do click common.close; sleep 1.2; done

click title.online
click online.ranking
scene OnlineRanking
see ranking.win 1
see RankingCard
picture ranking
click ranking.own
see OnlineVsProfile
click common.close
click ranking.name
text Hana
click name.ok
gone name.ok
see Hana
click ranking.Month2
see 526
click ranking.Generation
click ranking.number
see 526
click Icon.Back
scene NormalTikyokuSetup
see online.ranking
