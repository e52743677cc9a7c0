# A damaged profile, a full disk, a folder that can't be written and a save that can't be read: each is said once, and none costs what was saved before.
settle
stop
truncate -s -3 "$profile/preferences.txt"
SPEAKS=zh_CN start
see profile.damaged.text
picture damaged
click common.close
see title.computer
stop

ln -sf /dev/full "$profile/log.txt"
ln -sf /dev/full "$profile/preferences.txt.new"
start
# The size of the window is something to save.
resize 630 1120
see profile.full.text
picture full
click common.close
click title.setting
click setting.ground.night
gone profile.full.text
fails see profile.full.text
stop
rm "$profile/log.txt" "$profile/preferences.txt.new"

chmod -R a-w "$profile"
# Permissions bind root too, once it has given up the right to pass them by.
[ "$(id -u)" != 0 ] || UNDER='setpriv --bounding-set -dac_override,-dac_read_search --inh-caps -dac_override,-dac_read_search'
SPEAKS=ja_JP start
see profile.readonly.text
picture read-only
key Escape
# The first steps would be in the way if the profile hadn't been read.
click title.computer
scene NormalTikyokuSetup
stop

# Without a display the words come in the terminal alone.
chmod a= "$profile/preferences.txt"
was=$(ls -l "$profile")
! DISPLAY='' LANG=en_US.UTF-8 ${UNDER:-} out/game/Shogi.Game --profile "$profile" >"$work/said" 2>&1 || fail "no exit code says it"
grep "Nothing has been changed" "$work/said"
[ "$(ls -l "$profile")" = "$was" ]
