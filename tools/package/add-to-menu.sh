#!/bin/sh
# Puts Lavafall into the menu of your desktop. Run it again when you have moved this folder.
set -e
here=$(cd "$(dirname "$0")" && pwd)
share=${XDG_DATA_HOME:-$HOME/.local/share}
icon=$share/icons/hicolor/256x256/apps/lavafall.png
entry=$share/applications/Lavafall.desktop
mkdir -p "${icon%/*}" "${entry%/*}"
cp "$here/game/lavafall.png" "$icon"
cat >"$entry" <<END
[Desktop Entry]
Type=Application
Name=Lavafall
Comment=Pull the pins, free the treasure
Comment[fr]=Tire les goupilles, libère le trésor
Comment[vi]=Rút chốt, giành kho báu
Exec="$(printf '%s' "$here/Lavafall" | sed 's/[\\"`$]/\\\\&/g; s/%/%%/g')" %u
Icon=lavafall
Categories=Game;LogicGame;
StartupWMClass=Lavafall
MimeType=x-scheme-handler/lavafall;
END
update-desktop-database "${entry%/*}" 2>/dev/null || true
echo "Lavafall is in the menu now. To take it out, delete $entry"
