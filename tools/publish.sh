#!/usr/bin/env bash
# tools/publish.sh NAME PROJECT SOURCE... builds a program anew when one of the sources has changed. out/NAME leads to the folder of its newest
# build; what is running goes on finding its files in an older one, which is deleted when nobody uses it any more.
# A build that fails changes nothing. The status is then 3 if an earlier one can be started, else 1.
set -euo pipefail
cd "$(dirname "$0")/.."
. tools/need.sh
name=$1 project=$2; shift 2

# Size and time of every source file.
now=$(find "$@" global.json Directory.*.props \( -name bin -o -name obj \) -prune -o -type f -printf "%p %s %T@\n" 2>/dev/null | sort | sha256sum || true)
built() { [ "$now" = "$(cat "out/$name/sources" 2>/dev/null)" ]; }

# Game and server share what is built on the way, so they take turns.
take_turn() { ! command -v flock >/dev/null || flock "$@" 9; }

build() {
    patiently "Building the $name" dotnet publish "$project" -c Release --use-current-runtime --self-contained false \
        --artifacts-path out/build -o "out/$name.new" --nologo -v quiet -clp:ErrorsOnly \
        -p:PublishReadyToRun=true 9>&- # without it the program would start three times slower
}

leave() {
    [ $1 != 0 ] && [ $1 != 130 ] || return 0
    echo "The $name could not be built" >&2
    [ -e "out/$name" ] || return 0
    echo "What was built before is still there" >&2
    exit 3
}

clear_up() {
    local running process program folder
    running=$(readlink /proc/[0-9]*/exe 2>/dev/null || true)
    for process in /proc/[0-9]*; do
        # Of another user's program only the name can be seen, not from which of the folders it runs.
        [ ! -r "$process/exe" ] && read -rd '' program 2>/dev/null <"$process/cmdline" || continue
        [[ ! ${program%/*} -ef out/$name ]] || return 0
    done
    for folder in "out/$name".*/; do
        folder=${folder%/}
        [[ $folder -ef out/$name || $running == *"$(pwd -P)/$folder/"* ]] || rm -rf "$folder" 2>/dev/null || echo "Can't delete $folder" >&2
    done
}

# Another user's build is good to play with, too.
if built && [ ! -w out/publishing ]; then exit 0; fi
trap 'leave $?' EXIT
# Else the builder's own way to end would pass for a failed build.
trap 'exit 130' INT
mkdir -p out
exec 9>out/publishing
if built; then
    ! take_turn -n || clear_up
    exit 0
fi
take_turn -n || { echo "Waiting for another build" >&2; take_turn; }
if ! built; then
    rm -rf "out/$name.new"
    # A build that breaks off leaves halves of files, which the next would take for whole ones. So a success leaves a note beside them.
    [ -e out/build.whole ] || rm -rf out/build
    rm -f out/build.whole
    # On a full disk the half of a build would leave no room for a save.
    build && touch out/build.whole && echo "$now" >"out/$name.new/sources" || { rm -rf "out/$name.new"; exit 1; }
    folder=$name.$(date +%Y%m%d-%H%M%S)
    mv -T "out/$name.new" "out/$folder"
    # Once it was a folder itself, with a note beside it.
    [ -L "out/$name" ] || [ ! -e "out/$name" ] || mv -T "out/$name" "out/$folder.before"
    rm -f "out/$name.sources"
    if ln -sfn "$folder" "out/$name.link" 2>/dev/null; then
        mv -T "out/$name.link" "out/$name"
    else
        # Some disks know no links.
        rm -f "out/$name"
        mv -T "out/$folder" "out/$name"
    fi
fi
clear_up
