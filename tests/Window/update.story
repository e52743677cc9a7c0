# What runs keeps its files through updates, and after a build that fails what was there still starts. The builder is an imitation, to be quick,
# that like the real one takes for good what a build that broke off has left.
house=$work/house
mkdir -p "$house/tools" "$house/src/Game" "$work/bin"
cp play "$house"
cp tools/*.sh "$house/tools"
cat >"$work/bin/dotnet" <<'END'
#!/bin/bash
case $1 in
    --list-sdks) echo "$SDK [${0%/*}/the home/sdk]" ;;
    publish)
        [ -e out/build ] || cp src/Game/version out/build
        sleep 1
        if [ "$(<src/Game/version)" = fault ]; then
            for project in Rules Game; do echo "$project : error NU1301: No answer [Game]"; done
            exit 1
        fi
        while [ "$1" != -o ]; do shift; done
        mkdir "$2"
        mv out/build "$2/version"
        cp /bin/sleep "$2/Shogi.Game" ;;
esac
END
cat >"$work/bin/ln" <<'END'
#!/bin/bash
[ -z "${NO_LINKS:-}" ] && exec /bin/ln "$@"
END
chmod +x "$work"/bin/*
ln -s house/play "$work/first"
ln -s first "$work/second"
PATH=$work/bin:$PATH
export SDK=10.0.100 HOME=$work DOTNET_ROOT=/older

play() { "$work/second" 1000 2>>"$kept/builds.log" & helpers+=($!); }
update() { echo "$1" >"$house/src/Game/version"; }
runs() { program=$(readlink "/proc/$1/exe") && [[ $program = "$house"/*/Shogi.Game ]] && [ "$(<"${program%/*}/version")" = "$2" ]; }
folders() { [ "$(find "$house/out" -mindepth 1 -maxdepth 1 -type d | wc -l)" = "$1" ]; }

update fault
! "$house/play" 2>"$work/said" || fail "there is nothing to start"
[ "$(tail -n 1 "$work/said")" = "The game could not be built" ]
[ "$(grep -c 'could not be fetched' "$work/said")" = 1 ]
! grep NU1301 "$work/said"

update one
play; first=$!
play; second=$!
within 60 runs $first one
within 60 runs $second one
[ "$(grep -c Building "$kept/builds.log")" = 1 ]
grep -qzx "DOTNET_ROOT=$work/bin/the home" "/proc/$first/environ"
for version in two three fault; do
    update $version
    play
    [ $version = fault ] || within 60 runs $! $version
done
# The third of them plays on while the newest can't be built.
within 60 runs $! three
! "$house/play" --build-only || fail "a failed build is told as a success"
runs $first one
folders 3

kill "${helpers[@]: -5}"
wait "${helpers[@]: -5}" || true
update four
"$house/play" --build-only
folders 1

# Of another user's game the builder sees the name alone.
if [ "$(id -u)" = 0 ]; then
    chmod a+x "$work"
    setpriv --reuid 65534 "$house/play" 1000 & guest=$!
    helpers+=($guest)
    within 60 runs $guest four
    update five
    setpriv --bounding-set -sys_ptrace --inh-caps -sys_ptrace "$house/play" --build-only
    runs $guest four
    kill $guest
fi

# Where no links can be made the newest build lies in their place, once and for all.
export NO_LINKS=1
for version in six seven; do
    update $version
    play
    within 60 runs $! $version
done
"$house/play" --build-only 2>"$work/said"
[ ! -s "$work/said" ]
runs "${helpers[-2]}" six
folders 2
kill "${helpers[@]: -2}"
wait "${helpers[@]: -2}" || true
unset NO_LINKS

# Earlier versions built into a folder without a link, which also a copy of the whole can make of it.
rm -r "$house/out/game"
mkdir "$house/out/game"
cp /bin/sleep "$house/out/game/Shogi.Game"
"$house/play" --build-only
folders 1
cp -rpL "$house" "$work/copy"
"$work/copy/play" --build-only
! SDK=9.0.100 "$house/play" --build-only 2>"$work/said" || fail "an older SDK will not do"
grep 'SDK is missing' "$work/said"
mkdir "$work/.dotnet"
sed 's/\$SDK/10.0.100/' "$work/bin/dotnet" >"$work/.dotnet/dotnet"
chmod +x "$work/.dotnet/dotnet"
SDK=9.0.100 "$house/play" --build-only

# A package is there when this machine's architecture has it, whatever others have. An installation waits until another one has ended.
cat >"$work/bin/dpkg-query" <<'END'
#!/bin/bash
case ${!#} in
    both) states='i386 installed\namd64 installed' ;;
    foreign) states='i386 installed\namd64 not-installed' ;;
    *) states='all installed' ;;
esac
echo -e "$states"
END
cat >"$work/bin/apt-get" <<'END'
#!/bin/bash
echo "$*" >>"$HOME/asked"
[ "$(grep -c "$2" "$HOME/asked")" != 1 ] || { echo "E: Could not get lock /var/lib/apt/lists/lock" >&2; exit 100; }
END
printf '#!/bin/sh\necho 0\n' >"$work/bin/id"
printf '#!/bin/sh\necho amd64\n' >"$work/bin/dpkg"
chmod +x "$work"/bin/*
http_proxy=proxy bash -ec '. tools/need.sh; install_missing both all foreign' 2>"$work/said"
[ "$(grep -c Waiting "$work/said")" = 2 ]
! grep 'Could not' "$work/said" || fail "it has not waited"
[ "$(tail -n 1 "$work/asked")" = "-qq install -y --no-install-recommends foreign" ]
