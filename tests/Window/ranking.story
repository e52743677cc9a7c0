# A win between two strangers fills the fountain, is explained by the cup, and stands in the ranking. So it does when the server has another address.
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

click Icon.Back
scene Title
click title.setting
scroll_to transfer.open
click transfer.open
text aoi1542
key Return
text s3cr3t
see transfer.check.free
click transfer.send
see transfer.registered
stop
as two
stop
# A game that counts for the cup takes 20 moves, and the cup is numbered by its month.
sqlite3 "$work/server/server.db" "insert into cup_entrants (account_id, event_id, name, avatar, games, points, at)
    select id, (2026 - 1970) * 12 + 7, '', '', 1, 3, created_at from accounts"

# The next evening: accounts, cup, games and the registered save have come along.
server=${server/localhost/127.0.0.1}
for friend in one two; do
    as $friend
    start --server "$server"
    scene Title
    sleep 2
    while uncovered common.close; do click common.close; sleep 1.2; done
    open_banner cup
    see cup.missing 4
    key Escape
    gone cup.missing
    click title.replay
    click browser.tab.online
    see browser.replay
    [ "$(grep -c '/User/Register 200' "$kept/$player.log")" = 1 ]
done
as one
click Icon.Back
scene Title
click title.setting
scroll_to transfer.open
see transfer.current aoi1542
picture moved
