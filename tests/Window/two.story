# Two players have a window each. One of them is killed, and finds on the next start what was typed before.
settle
as two
settle
click title.mypage
scene MyPage
as one
click title.mypage
click mypage.rename
click TextField
key ctrl+a
text Hanako
key Return
gone TextField
see Hanako
within "$PATIENCE" grep -q Hanako "$profile/preferences.txt"
crash
start
see Hanako
as two
scene MyPage
fails see Hanako
