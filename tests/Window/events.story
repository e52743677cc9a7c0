# The events behind the title's banners: the chest with its exchange, in the next fortnight the fountain; then the cup.

settle
stop
# Koban take days to earn, so they are written into the profile, whose last line counts the others.
file=$profile/preferences.txt
grep -vP '^end\t|\tDiamondSave\t' "$file" >"$work/values"
printf 'int\tDiamondSave\t30\n' >>"$work/values"
{ cat "$work/values"; printf 'end\t%d\n' $(($(wc -l <"$work/values") - 1)); } >"$file"
start
open_banner drawers
see 688 0 25
click Icon.Help
see drawers.all
click common.close
click drawers.exchange
click 1504 10
see price.short 50
click common.cancel
click 1504 5
click drawers.open
sleep .9
picture opening
see drawers.got
picture found
key Return
gone drawers.got
see 1503 20
key Escape
see 688 5 25
picture drawers
crash
start
open_banner drawers
see 688 5 25
stop

on 2026-07-20
start
past_bonus
open_banner fountain
see 963 1
picture fountain
click Icon.Help
see fountain.step 26
click common.close
see event.play
click common.close

open_banner cup
see cup.missing 5
picture cup
click Icon.Help
see 1446
key Escape
gone 1446
key Escape
gone cup.missing
