# Sourced by ./play and ./serve: publish NAME PROJECT SOURCE... builds out/NAME anew when one of the sources has changed.
publish() {
    local name=$1 project=$2 now; shift 2
    command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
    # Where the SDK lies outside the system's folders the program would not find its runtime.
    export DOTNET_ROOT=${DOTNET_ROOT:-$(dirname "$(readlink -f "$(command -v dotnet)")")}
    (
        cd "$here"
        # Size and time of every source file.
        now=$(find "$@" global.json Directory.*.props \( -name bin -o -name obj \) -prune -o -type f -printf "%p %s %T@\n" 2>/dev/null | sort | sha256sum || true)
        built() { [ "$now" = "$(cat "out/$name.sources" 2>/dev/null)" ]; }
        if built; then exit 0; fi
        # Game and server share what is built on the way, so they take turns.
        mkdir -p out
        exec 9>out/publishing
        if command -v flock >/dev/null; then flock 9; fi
        if built; then exit 0; fi
        echo "Building the $name" >&2
        rm -rf "out/$name" "out/$name.sources"
        # Without ReadyToRun it would start three times slower.
        dotnet publish "$project" -c Release --use-current-runtime --self-contained false -p:PublishReadyToRun=true \
            --artifacts-path out/build -o "out/$name" --nologo -v quiet -clp:ErrorsOnly >&2 9>&-
        echo "$now" >"out/$name.sources"
    )
}
