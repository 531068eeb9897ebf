# What the commands that start the game share: they build what changed, and where there is no display they make a virtual one.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
game=$root/bin/play
stamp=$root/bin/play.stamp

if [ ! -w "${HOME:-/nowhere}" ]; then
    export HOME=$root/bin/home
    mkdir -p "$HOME"
fi

sources() {
    cd "$root"
    find src content tools ./*.props global.json \( -name bin -o -name obj \) -prune -o -type f "$@" -print 2>/dev/null || true
}

is_built() {
    [ -f "$stamp" ] && [ -z "$(sources -newer "$stamp" -print -quit)" ] && [ "$(sources | sort | cksum)" = "$(cat "$stamp")" ]
}

build() {
    command -v dotnet >/dev/null || { echo "Spindrift needs the .NET 10 SDK: dotnet was not found." >&2; exit 1; }
    mkdir -p "$root/bin"
    exec 8>"$root/bin/play.lock"
    if command -v flock >/dev/null; then flock 8; fi
    if ! is_built; then
        echo "Building the game ..." >&2
        sources | sort | cksum >"$stamp.new"
        if ! dotnet publish "$root/src/Spindrift" -c Release -o "$game" -v q --nologo -p:RunAnalyzers=false </dev/null >"$stamp.log" 2>&1; then
            cat "$stamp.log" >&2
            exit 1
        fi
        mv "$stamp.new" "$stamp"
    fi
    exec 8>&-
}

# What a virtual display consists of, by Debian's names.
packages="xvfb libgl1 libgl1-mesa-dri libglx-mesa0 libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6"

install_display() {
    if ! command -v dpkg-query >/dev/null || ! command -v apt-get >/dev/null; then
        command -v Xvfb >/dev/null && return
        echo "There is no display, and Xvfb to make a virtual one is missing. Install Xvfb and Mesa's OpenGL driver." >&2
        exit 1
    fi
    local name missing=()
    for name in $packages; do
        [ "$(dpkg-query -W -f='${db:Status-Status}' "$name" 2>/dev/null)" = installed ] || missing+=("$name")
    done
    [ ${#missing[@]} = 0 ] && return
    local as=()
    [ "$(id -u)" = 0 ] || as=(sudo -n)
    echo "Installing ${missing[*]} ..." >&2
    "${as[@]}" apt-get update -qq </dev/null >/dev/null 2>&1 || true
    "${as[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" </dev/null >/dev/null 2>&1 || {
        echo "There is no display, and a virtual one needs these packages: ${missing[*]}" >&2
        exit 1
    }
}

start_display() {
    install_display
    local width=2160 height=2200 before=
    for word in "$@"; do
        if [ "$before" = --size ] && [[ $word =~ ^([0-9]{1,4})x([0-9]{1,4})$ ]]; then
            width=$((BASH_REMATCH[1] > width ? BASH_REMATCH[1] : width))
            height=$((BASH_REMATCH[2] > height ? BASH_REMATCH[2] : height))
        fi
        before=$word
    done
    exec 7< <(exec setsid Xvfb -displayfd 1 -screen 0 "${width}x${height}x24" -nolisten tcp </dev/null 2>/dev/null)
    xvfb=$!
    trap 'kill "$xvfb" 2>/dev/null || true' EXIT
    read -r number <&7 || { echo "There is no display, and a virtual one (Xvfb) could not be started." >&2; exit 1; }
    export DISPLAY=:$number
}

needs_display() {
    [ "$(uname)" = Linux ] && [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]
}

is_built || build
