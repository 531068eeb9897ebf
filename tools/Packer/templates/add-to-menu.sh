#!/bin/sh
# Adds the game to the menu of applications, from where it lies now. After the folder has been moved, start this once more.
set -eu
here=$(cd "$(dirname "$0")" && pwd)
menu=${XDG_DATA_HOME:-$HOME/.local/share}/applications
mkdir -p "$menu"
escape() { printf %s "$here" | sed "$1"; }
# Menus look for the program before they read "%%" as "%", and would not find one that has it in its path: so "env" stands first.
cat >"$menu/spindrift.desktop" <<END
[Desktop Entry]
Type=Application
Name=Spindrift
Comment=A ball bounces inside turning, shrinking rings
Exec=env "$(escape 's/\\/&&&&/g; s/["`$]/\\\\&/g; s/%/%%/g')/Spindrift"
Icon=$(escape 's/\\/&&/g')/game/Spindrift.png
Categories=Game;ArcadeGame;
StartupWMClass=Spindrift
END
echo "Spindrift is in the menu now."
