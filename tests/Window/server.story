# A friend's server: joined with the line it prints, closed and opened by its operator, silent, away, and left for the one inside.
operator() { ./serve "$@" --data "$work/server" >/dev/null; }
logins() { [ "$(grep -c "^$1/Shogi/User/$2 200" "$kept/$player.log")" = "$3" ]; }

serve
settle --server "$server"
expect "the game has not registered" logins 'https://localhost:[0-9]*' Register 1

operator maintenance on "26 Dec 15:00"
click title.setting
scroll_to terms.title
click terms.title
scene Title
see "26 Dec 15:00"
picture maintenance
operator maintenance off
click maintenance.reload
gone maintenance.reload
click title.setting
scroll_to terms.title
click terms.title
see "At home"
picture terms
stop

# The profile remembers its server. One that takes the call and never answers keeps nobody from a game, not for long even whoever has left one there.
awk -F '\t' -v "room=text\tRoom.RoomIdSaveKey.@${server%#*}\tleft" '$1 == "end" { print room; $0 = "end\t" $2 + 1 } { print }' "$profile/preferences.txt" >"$work/left"
cp "$work/left" "$profile/preferences.txt"
kill -STOP "$server_process"
start
PATIENCE=30 scene Title
PATIENCE=22 click title.computer
click setup.start
move 7g 7f
stop
kill -CONT "$server_process"
start
expect "the game has not logged in" logins 'https://localhost:[0-9]*' LoginNew 1
stop
stop_server
start
PATIENCE=20 scene Title
stop

start --server home
expect "the game has not registered at home" logins '' Register 1
see title.computer
stop

# Both accounts' ids and secrets.
private=$(grep -E '^text.(SecretSave|VK.User.GenerateId)' "$profile/preferences.txt" | cut -f 3)
[ "$(wc -w <<<"$private")" = 4 ]
fails grep -F "$private" "$kept/one.log" "$kept/server.log" "$profile/log.txt"
