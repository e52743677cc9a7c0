# An evening on an empty database costs nobody anything: with the old one, account and registered save are there again.
at_server() { grep -aF "$1@${server%%#*}"$'\t' "$profile/preferences.txt" | cut -f 3; }
has_account() { [ "$(at_server VK.User.GenerateId.Key)" "$1" "$account" ]; }
to_transfer() { scene Title; click title.setting; scroll_to "$1"; }
fill() { text aoi1542; key Return; text s3cr3t; }

serve
settle --server "$server"
to_transfer transfer.open
click transfer.open
fill
see transfer.check.free
click transfer.send
see transfer.registered
stop
account=$(at_server VK.User.GenerateId.Key)
[ -n "$account" ]
stop_server

mkdir "$work/aside"
mv "$work"/server/server.db* "$work/aside"
serve
start
to_transfer transfer.open
see transfer.row.note
expect "the empty database has given no account" has_account !=
stop
stop_server

# The game is open when the old one comes back.
start
scene Title
rm "$work"/server/server.db*
mv "$work"/aside/server.db* "$work/server"
serve
to_transfer transfer.open
key Escape
scene Title
to_transfer transfer.open
see transfer.current aoi1542
picture back
expect "the account has not come back" has_account =
stop

as two
settle --server "$server"
to_transfer transfer.receive
click transfer.receive
fill
key Return
see transfer.date
click transfer.receive.ok@common.cancel
see transfer.received
stop
has_account =
