# Dressing, a part for tickets, a set, trying on and refusing, another frame; all of it is there after a restart.
# On most days the shop opens on its gacha.
in_shop() { scene AvatarShop; if found find gacha.toShop; then click gacha.toShop; fi; }
settle
stop
# Koban, tickets and frames take days to earn, so they are written into the profile, whose last line counts the others.
file=$profile/preferences.txt
grep -vP '^end\t|\t(DiamondSave|AvatarTicketKey|HaveBattleCardsKey)\t' "$file" >"$work/values"
printf 'int\tDiamondSave\t200\nint\tAvatarTicketKey\t57\ntext\tHaveBattleCardsKey\t1_2_3\ntext\t3jc5jiEy9Xgx\t2_3\n' >>"$work/values"
{ cat "$work/values"; printf 'end\t%d\n' $(($(wc -l <"$work/values") - 1)); } >"$file"

start
see frames.got.text
click common.close
click title.avatar
scene AvatarChange
click part20
is worn.Hair part20
click dressing.type3
see dressing.noBody.text
click common.close
click dressing.type2
is worn.Hair part1
click shop.tab.Face
click part22
picture dressing

click to.shop
in_shop
click part2
picture part
click shop.buy
click shop.wear.yes
is balance.AvatarTicket 7
is balance.Diamond 200
gone part2
click shop.set.buy
picture set
click shop.buy
click shop.wear.no
koban=$(state_of balance.Diamond)
((koban < 200))

click fitting.title
scene AvatarTry
click part3
click back
see fitting.question
picture leave
click fitting.leave
in_shop
see part3
key Escape
scene AvatarChange
key Escape
scene Title

click title.mypage
click frames.open
is frame4 locked
click frame3
picture frames
click frames.change
gone frames.change
stop

start
scene Title
see title.mypage
picture title
click title.mypage
is CardFrame playhistorycard_3
click mypage.shop
in_shop
is balance.Diamond "$koban"
is balance.AvatarTicket 7
click to.dressing
scene AvatarChange
is dressing.type2 on
is worn.Hair part2
is worn.Face part22
click dressing.type1
is worn.Hair part20
