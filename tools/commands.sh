# What the commands share. Whoever reads it has answered --help: with the lines at the top of the command, or the file that "help" names.
# Macs have Bash 3.2 and no flock, and the older ones no readlink -f: so each command follows the links to itself step by step.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." >/dev/null && pwd)      # with CDPATH, cd speaks
game=$root/bin/play
stamp=$root/bin/play.stamp

for word in "$@"; do
    case $word in -h | --help)
        if [ -n "${help:-}" ]; then cat "$root/$help"; else sed -n '2,/^[^#]/s/^# \{0,1\}//p' "$0"; fi
        exit 0
    esac
done

if [ ! -w "${HOME:-/nowhere}" ]; then
    export HOME=$root/bin/home
    mkdir -p "$HOME"
fi

# Builds leave no servers behind. Those would keep open whatever was open here, and whoever waits for its end would wait for them.
export MSBUILDDISABLENODEREUSE=1 DOTNET_CLI_USE_MSBUILD_SERVER=0 UseSharedCompilation=false
export DOTNET_CLI_UI_LANGUAGE=en DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

# A program finds .NET by itself only where the installers put it.
if [ -z "${DOTNET_ROOT:-}" ] && dotnet=$(command -v dotnet); then
    dotnet=$(dirname "$(readlink -f "$dotnet" 2>/dev/null || true)")
    if [ -d "$dotnet/host/fxr" ]; then export DOTNET_ROOT=$dotnet; fi
fi

# Ends the command if this machine cannot build, and says what it lacks.
need_sdk() {
    local said found
    if said=$(cd "$root" && dotnet --version 2>&1) && [[ $said == 10.* ]]; then return; fi
    found=$(dotnet --list-sdks 2>/dev/null | sed 's/ .*//' | paste -sd ' ' -) || true
    if [[ " $found" == *" 10."* ]]; then
        echo "$said" >&2
        exit 1
    fi
    cat >&2 <<END
Spindrift is built with the .NET 10 SDK. This machine has ${found:-none}.
Get it from https://dotnet.microsoft.com/download/dotnet/10.0 or with one of these:
  sudo apt install dotnet-sdk-10.0     Ubuntu
  sudo dnf install dotnet-sdk-10.0     Fedora
  brew install --cask dotnet-sdk       macOS
END
    exit 1
}

# One build at a time: two would write the same files.
lock() {
    mkdir -p "$root/bin"
    if ! command -v flock >/dev/null; then return; fi
    exec 8>"$root/bin/build.lock"
    if flock -n 8; then return; fi
    echo "Another build is running here. Waiting for it ..." >&2
    flock 8
}

unlock() {
    exec 8>&-
}

# Runs dotnet for a release, and says nothing unless it fails.
dotnet_quietly() {
    local log=$root/bin/build.log
    if ! dotnet "$@" -c Release -v q --nologo </dev/null >"$log" 2>&1 8>&-; then
        faults "$log" >&2
        exit 1
    fi
}

# What went wrong in a build, each fault once: one of the network is told by every project.
faults() {
    grep -E '(error|warning)( [A-Z]+[0-9]*)? *:' "$1" | sed 's/ \[[^]]*\]$//' \
        | awk '{ fault = $0; if (!/\([0-9]+,[0-9]+\)/) sub(/^.*: (error|warning) /, "", fault); if (!told[fault]++) print }' \
        | grep . || cat "$1"
}

sources() {
    cd "$root"
    find src content tools ./*.props ./*.targets global.json \( -name bin -o -name obj \) -prune -o -type f "$@" -print 2>/dev/null || true
}

is_built() {
    [ -f "$stamp" ] && [ -z "$(sources -newer "$stamp" | head -n 1)" ] && [ "$(sources | sort | cksum)" = "$(cat "$stamp")" ]
}

build_game() {
    lock
    if ! is_built; then
        echo "Building the game ..." >&2
        sources | sort | cksum >"$stamp.new"
        dotnet_quietly publish "$root/src/Spindrift" -o "$game" -p:RunAnalyzers=false
        mv "$stamp.new" "$stamp"
    fi
    unlock
}

needs_display() {
    [ "$(uname)" = Linux ] && [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]
}

# What a virtual display consists of, by Debian's names.
packages="xvfb libgl1 libgl1-mesa-dri libglx-mesa0 libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6"

install_display() {
    if ! command -v dpkg-query >/dev/null || ! command -v apt-get >/dev/null; then
        if command -v Xvfb >/dev/null; then return; fi
        echo "There is no display, and Xvfb to make a virtual one is missing. Install Xvfb and Mesa's OpenGL driver." >&2
        exit 1
    fi
    local name missing= said
    for name in $packages; do
        [ "$(dpkg-query -W -f='${db:Status-Status}' "$name" 2>/dev/null)" = installed ] || missing="$missing $name"
    done
    if [ -z "$missing" ]; then return; fi
    echo "Installing what a virtual display needs:$missing ..." >&2
    # Without lists, or with old ones, apt does not find them.
    if said=$(apt_get install $missing) || { said=$(apt_get update) && said=$(apt_get install $missing); }; then return; fi
    echo "$said" >&2
    echo "There is no display, and this did not work. Install the packages with: sudo apt-get update && sudo apt-get install$missing" >&2
    exit 1
}

# Prints what went wrong. Waits while another program installs something.
apt_get() {
    local as= said waits=0
    [ "$(id -u)" = 0 ] || as="sudo -n"
    until said=$($as env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -y -qq --no-install-recommends "$@" </dev/null 2>&1); do
        if [[ $said != *"Could not get lock"* ]] || [ $waits = 150 ]; then
            echo "$said"
            return 1
        fi
        [ $waits != 0 ] || echo "Another program is installing packages. Waiting for it ..." >&2
        waits=$((waits + 1))
        sleep 2
    done
}

start_display() {
    local width=2160 height=2200 before=
    for word in "$@"; do
        if [ "$before" = --size ] && [[ $word =~ ^([0-9]{1,4})x([0-9]{1,4})$ ]]; then
            width=$((BASH_REMATCH[1] > width ? BASH_REMATCH[1] : width))
            height=$((BASH_REMATCH[2] > height ? BASH_REMATCH[2] : height))
        fi
        before=$word
    done
    # Without -noreset it would start anew whenever its last window closes, and keep the next one waiting.
    exec 7< <(exec setsid Xvfb -displayfd 1 -noreset -screen 0 "${width}x${height}x24" -nolisten tcp </dev/null 2>/dev/null)
    xvfb=$!
    trap 'kill "$xvfb" 2>/dev/null || true' EXIT
    read -r number <&7 || { echo "There is no display, and a virtual one (Xvfb) could not be started." >&2; exit 1; }
    export DISPLAY=:$number
}
