#!/bin/sh
# Adds the game to the menu of applications, from where it lies now. After the folder has been moved, start this once more.
set -eu
here=$(cd "$(dirname "$0")" && pwd)
menu=${XDG_DATA_HOME:-$HOME/.local/share}/applications
mkdir -p "$menu"
cat >"$menu/spindrift.desktop" <<END
[Desktop Entry]
Type=Application
Name=Spindrift
Comment=A ball bounces inside turning, shrinking rings
Exec="$(echo "$here" | sed 's/["`$]/\\\\&/g; s/%/%%/g')/Spindrift"
Icon=$here/game/Spindrift.png
Categories=Game;ArcadeGame;
StartupWMClass=Spindrift
END
echo "Spindrift is in the menu now."
