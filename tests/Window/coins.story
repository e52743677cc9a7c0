# The welcome present, an exchange, a pack, five tosses, the free draw, ten at once, skips and the bonus exchange; a kill in a performance loses nothing.
# The server's gacha has no exchange days here, so that one is held on any day, and eleven draws fill the bonus.
cp -r assets/server "$work/content"
sed -i 's/"exchangeDays": 3/"exchangeDays": 0/; s/"exchangePoints": 40/"exchangePoints": 11/' "$work/content/gacha.json"
serve --content "$work/content"
settle --server "$server"
is present.title on
click present.title
click present1
see present.none
click common.close

./serve present all koban 200 "For the story" --data "$work/server"
./serve present all dust 14 "Gold dust" --data "$work/server"
click present.title
picture presents
click present1001
click present1002
see present.none
click common.close
click purse
click dust.exchange
see dust.got
click common.close

click title.shop
scene AvatarShop
is balance.Diamond 222
click to.zevovu
click x9
click zevovu.buy.yes
is balance.Zevovu 10
click common.close
is balance.Diamond 182

click toss.title
for toss in 1 2 3 4 5; do
    click toss.play
    see toss.result
    see 900 $((5 - toss)) 5
    ((toss == 5)) || click toss.video
done
see toss.done
picture toss
click common.close
tickets=$(state_of balance.AvatarTicket)

click gacha.free
is GachaPerformance Waiting
click gacha.screen
is GachaPerformance Finished
picture one
click gacha.screen
click gacha.ten
click gacha.draw
click gacha.screen
click common.skip
is GachaPerformance Finished
picture ten
crash

start
see gacha.result.kept
click common.close
click title.shop
scene AvatarShop
koban=$((182 - 90 + tickets / 10))
is balance.Diamond $koban
is balance.AvatarTicket $((tickets % 10))
click gacha.bonus
click 'gacha.bonus.choose#1'
picture exchange
click gacha.bonus.yes
gone gacha.bonus.yes
key Escape
click gacha.one
click gacha.draw
click common.skip
key Return
is balance.Diamond $((koban - 10))
