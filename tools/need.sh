# Sourced by ./play, ./test and all that builds: need PACKAGE... installs Debian packages that are missing,
# or says what to install when this user may not. patiently WORDS COMMAND... runs what takes its time.

# The SDK greets its first user with a page of text and a certificate that nothing here wants.
export DOTNET_NOLOGO=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false

need() {
    find_sdk || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
    # On other systems people see to it themselves; a window that lacks something says what.
    # The certificates bring OpenSSL along: without the two .NET fetches no package and speaks no TLS.
    if command -v dpkg-query >/dev/null; then install_missing ca-certificates "$@"; fi
    # .NET ends at once without the ICU library, unless it is told to do without.
    has_icu || export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
}

install_missing() {
    local missing=() package icu own
    own=$(dpkg --print-architecture)
    for package in "$@"; do
        # There is a line for each architecture that the system has heard of.
        grep -qxE "(all|$own) installed" <<<"$(dpkg-query -W -f='${Architecture} ${db:Status-Status}\n' "$package" 2>/dev/null)" || missing+=("$package")
    done
    if [ ${#missing[@]} -eq 0 ] && has_icu; then return 0; fi
    if [ "$(id -u)" != 0 ]; then
        echo "Some packages are missing. Install them with: sudo apt-get install ${missing[*]:-libicu-dev}" >&2
        return 0
    fi
    # What then still is missing will say so itself.
    apt_get update || true
    # The library's package is named after its version.
    icu=$(apt-cache pkgnames libicu | grep -E '^libicu[0-9]+$' | sort | tail -n 1 || true)
    has_icu || missing+=("${icu:-libicu-dev}")
    echo "Installing ${missing[*]}" >&2
    apt_get install -y --no-install-recommends "${missing[@]}" || echo "Could not install ${missing[*]}: is there a network?" >&2
}

# A fresh system is often just updating itself. apt-get gives up at once then; told to wait, it would do so only where others unpack.
apt_get() {
    local told status waited='' end=$((SECONDS + 300))
    while true; do
        status=0
        # What it says of its progress is seen at once, the errors only of its last try.
        told=$(LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1 >&3) || status=$?
        # Without a network there is nothing to wait for.
        [[ $status != 0 && $told = *"Could not get lock"* && $SECONDS -lt $end ]] && has_network || break
        [ -n "$waited" ] || echo "Waiting for another installation to end, for five minutes at most" >&2
        waited=1
        sleep 2
    done 3>&2
    [ -z "$told" ] || echo "$told" >&2
    return $status
}

# Where the SDK lies outside the system's folders a program would not find its runtime. The SDK itself tells the place: the command can be
# a wrapper that lies elsewhere. Its maker's script installs it into ~/.dotnet and leaves the PATH as it is.
find_sdk() {
    local dotnet known home silent=''
    for dotnet in dotnet ~/.dotnet/dotnet; do
        command -v "$dotnet" >/dev/null || continue
        # What keeps it from answering it will say when it is to build.
        known=$("$dotnet" --list-sdks 2>/dev/null) || { silent=1; continue; }
        home=$(sed -n 's|^10\.0\.[^ ]* \[\(.*\)/sdk]$|\1|p' <<<"$known" | tail -n 1)
        [ -n "$home" ] || continue
        [ "$dotnet" = dotnet ] || export PATH=${dotnet%/*}:$PATH
        # Whatever it was before: people keep it from an older SDK, whose runtime will not do.
        export DOTNET_ROOT=$home
        return
    done
    [ -n "$silent" ]
}

has_icu() { compgen -G '/usr/lib/*/libicuuc.so.*' || compgen -G '/usr/lib*/libicuuc.so.*'; } >/dev/null

# A terminal shows the seconds, so that nobody takes it for dead. The command is heard only when it fails.
patiently() {
    local words=$1 began=$SECONDS clock='' told status=0; shift
    # What can't be fetched now would be tried for two minutes.
    has_network || export NUGET_ENHANCED_MAX_NETWORK_TRY_COUNT=1
    if [ -t 2 ]; then
        while kill -0 $$ 2>/dev/null; do printf '\r%s: %d s ' "$words" $((SECONDS - began)) >&2; sleep 1; done &
        clock=$!
    else
        echo "$words" >&2
    fi
    told=$("$@" 2>&1) || status=$?
    if [ -n "$clock" ]; then
        kill "$clock"
        wait "$clock" 2>/dev/null || true
        echo >&2
    fi
    [ $status = 0 ] || explain "$told" >&2
    return $status
}

# When packages can't be fetched the SDK says so over and over for each project. What else it says stays as it is.
explain() {
    local reasons
    grep -v 'error NU1301' <<<"$1" || true
    reasons=$(sed -n 's/ \[[^[]*]$//; s/.*error NU1301: *//p' <<<"$1" | awk '!said[$0]++')
    if [ -z "$reasons" ]; then return; fi
    if has_network; then echo "The packages that the build needs could not be fetched, though there is a network:"$'\n'"$reasons"
    else echo "The packages that the build needs could not be fetched: there is no network"; fi
}

# A way out of this machine: a proxy or a route, if not by "lo".
has_network() {
    [ -n "$(printenv http_proxy https_proxy HTTPS_PROXY all_proxy ALL_PROXY
        grep -hE '^(\S+\s0{8}|0{32} 00)\s' /proc/net/route /proc/net/ipv6_route 2>/dev/null | grep -v ' lo$')" ]
}

# What drawing text needs, also without a window.
text_packages=(libfontconfig1 fontconfig fonts-noto-cjk)
# What a window needs.
window_packages=("${text_packages[@]}" libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxss1 libxkbcommon0 libgl1 libegl1 libgl1-mesa-dri
    # Under Wayland some desktops leave a window's frame, with the button that closes it, to the program.
    libdecor-0-0 libdecor-0-plugin-1-cairo)
