# A first day with its gifts; then the reminder and a push, as a real notification service gets them.
mkfifo "$work/bus"
dbus-daemon --session --nofork --print-address >"$work/bus" 2>/dev/null &
helpers+=($!)
read -r BUS <"$work/bus"
DBUS_SESSION_BUS_ADDRESS=$BUS dunst -config /dev/null >/dev/null 2>&1 &
helpers+=($!)
desk() { DBUS_SESSION_BUS_ADDRESS=$BUS dunstctl "$@" 2>/dev/null; }
shown() { desk close-all && [ "$(desk history | grep -A 2 '"body"' | grep -cF "$1")" = "$2" ]; }
waiting() { [ "$(grep -lzx "$profile/reminder[s]" /proc/[0-9]*/cmdline 2>/dev/null | wc -l)" = "$1" ]; }
balance() { sed -n 's/^int.\(Sakin\|Diamond\)Save\t//p' "$profile/preferences.txt" | paste -sd+ | { read -r sum; echo $((sum)); }; }
saved() { grep -q "^[a-z]*.$1" "$profile/preferences.txt"; }
# No timers of the user who runs this, and whatever sleeps ends with the story.
export XDG_RUNTIME_DIR=$work
trap '[ ! -s "$profile/reminders/sleeper" ] || kill -- "-$(<"$profile/reminders/sleeper")" 2>/dev/null; clear_up' EXIT

# A fortune every 25 s.
cp -r assets/server "$work/content"
sed -i 's/"int3": 28800/"int3": 25/' "$work/content/settings.json"
operator() { ./serve "$@" --data "$work/server" >/dev/null; }
serve --content "$work/content"
start --server "$server"
click common.skip
see bonus.title
picture bonus
expect "the bonus is not saved" saved TotalLoginSave
crash
start
see fortune.card
fails behind bonus.title
[ "$(balance)" = 1 ]
expect "the game has not subscribed" grep -q 'shogi_topic_en' "$kept/one.log"

click fortune.card
see fortune.strategy
picture fortune
close
within 20 waiting 1 || fail "not exactly one process waits"
within 90 shown "Let's draw Fortune slip!" 1 || fail "the reminder has not come"
within 20 waiting 1

operator push jp 大会 土曜日です
operator push en Tournament "Saturday <b> & Sunday"
start
expect "the start has not cancelled the other reminder" waiting 0
expect "the push has not come" shown 'Saturday &lt;b&gt; &amp; Sunday' 1
shown 土曜日 0
shown "Let's draw Fortune slip!" 1

click title.setting
scroll_to setting.notice.return
click UiToggle@setting.notice.fortune
click UiToggle@setting.notice.return
stop
waiting 0
[ ! -e "$profile/reminders" ]
