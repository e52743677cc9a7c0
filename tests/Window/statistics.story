# A game is shared, counted in the statistics and deleted there; after a week of five games their report comes up.
settle
click title.computer
click setup.start
scene NormalGame
move 2h 6h
behind board.turn 2
click board.resign
click play.resign.yes
click play.share
see 846
key Left
see 1/2
see ▲6八飛
picture share
click share.post
see share.saved
picture saved
click share.copy.picture
see share.copied
click share.copy.text
ask clipboard | grep -q 'I lost to CPU'
cp "$profile"/image_*.png "$kept/shared.png"
click common.close
click share.close
click common.title
scene Title
see tsume.induction
click common.close
past_mission

click title.record
scene Record
key Right Right
see "Fourth File Rook"
click stats.everybody
see stats.today
see "Fourth File Rook"
picture openings
wheel stats.own -1
see stats.openings.rate
click stats.online
click opening.ranking
scene SenkeiRanking
key Escape
scene Record
click stats.weekly
see weekly.none
click stats.computer
click stats.delete
click records.delete.yes
gone records.delete.yes
see stats.overall
stop

# A week can't pass within a story: last week's games are put into the profile, whose last line counts the others.
week="$(date -d "$today -$(($(date -d "$today" +%u) + 6)) days" +%Y/%m/%d) 0:00:00@@0,4,46_0,4,46_1,-1,0_0,6,0_2,-1,0"
grep -q '^[a-z]*.abJz453u6bDH.0$' "$profile/preferences.txt"
awk -F'\t' -v OFS='\t' -v week="$week" '$2 == "5RjdRumSCuyq1" { $3 = week } { print }' "$profile/preferences.txt" > "$profile/older"
mv "$profile/older" "$profile/preferences.txt"
start
see "Level 5"
picture weekly
click weekly.more
scene Record
see weekly.online
see 60.0%
