# Sourced by ./play, ./test and .ci/run: need PACKAGE... installs Debian packages that are missing,
# or says what to install when this user may not.
need() {
    command -v dpkg-query >/dev/null || return 0
    local missing=() package
    for package in "$@"; do
        [ "$(dpkg-query -W -f='${db:Status-Status}' "$package" 2>/dev/null)" = installed ] || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return 0
    if [ "$(id -u)" = 0 ]; then
        echo "Installing ${missing[*]}" >&2
        # Another installation may be under way; and what then still is missing will say so itself.
        apt-get -o DPkg::Lock::Timeout=300 update -qq >&2 || true
        DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=300 install -y -qq --no-install-recommends "${missing[@]}" >&2 ||
            echo "Could not install ${missing[*]}" >&2
    else
        echo "Some packages are missing. Install them with: sudo apt-get install ${missing[*]}" >&2
    fi
}

# What drawing text needs, also without a window.
text_packages=(libfontconfig1 fontconfig fonts-noto-cjk)
# What a window needs.
window_packages=("${text_packages[@]}" libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxss1 libxkbcommon0 libgl1 libegl1 libgl1-mesa-dri)
