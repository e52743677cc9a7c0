# A save moves between two players of one server, though server and game are killed on the way. Then its account is deleted.
to_row() { click title.setting; scene Setting; scroll_to deletion.ask; click "$1"; see transfer.send; }
# As quickly as people type, and through the client of an input method, which is named though none runs.
export XMODIFIERS=@im=absent
fill() { xdotool type --delay 25 $'aoi1542\ts3cr3t'; }
value() { grep -aF "$1" "$profile/preferences.txt" | cut -f 3; }
hidden=(aoi1542 s3cr3t Hanako)
note_secrets() { hidden+=("$(value VK.Takeover.Uid)" "$(value SecretSave)" "$(value VK.User.GenerateId.Key)"); }

serve
settle --server "$server"
click title.mypage
click mypage.rename
text Hanako
key Return
see Hanako
stop
start
to_row transfer.open
fill
see transfer.check.free
picture register
click transfer.send
see transfer.registered
note_secrets
crash

as two
settle --server "$server"
to_row transfer.receive
fill
kill -9 "$server_process"
wait "$server_process" 2>/dev/null || true
key Return
see transfer.offline
crash
serve
start
to_row transfer.receive
fill
key Return
see transfer.date
picture date
click transfer.receive.ok@common.cancel
see transfer.received
picture received
note_secrets
crash
start
see Hanako

as one
start
see transfer.moved
picture moved
stop
! grep -q Hanako "$profile/preferences.txt" || fail "the old computer still has the save"
grep -q Hanako "$profile"/preferences.2*.txt

# A server that has lost its database takes nothing from the player.
as two
stop
stop_server
rm "$work"/server/*.db*
serve
start
see Hanako
forgotten() { ! grep -qaF "VK.Takeover.Uid@${server%%#*}"$'\t' "$profile/preferences.txt"; }
within "$PATIENCE" forgotten

click title.setting
scroll_to deletion.ask
click deletion.ask
click deletion.ok
see deletion.requested.text
stop
start
scene DeleteAccount
picture deletion
click deletion.playon
see Hanako

for secret in "${hidden[@]}"; do
    ! grep -rlF -e "$secret" "$kept"/*.log "$work"/{one,two}/*log* || fail "a log holds what it must not"
done
