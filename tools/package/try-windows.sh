#!/usr/bin/env bash
# Makes the package for Windows and plays it under Wine, on a screen that nobody sees: a level is won in the game's window.
set -euo pipefail
cd "$(dirname "$0")/../.."
for program in wine xvfb-run xauth unzip; do
    command -v "$program" >/dev/null || { echo "Without $program, the package for Windows is not tried."; exit 0; }
done
./package.sh windows

# As it may be called where players unpack it.
folder=$(mktemp -d)
game="$folder/Mes jeux é"
trap 'WINEPREFIX=$folder/wine wineserver -k || true; rm -rf "$folder"' EXIT
unzip -q dist/Lavafall-Windows.zip -d "$game"
cd "$game/Lavafall"
# .NET dies under this Wine unless it may write code where it runs it. Real Windows needs no such thing.
export DOTNET_EnableWriteXorExecute=0 WINEPREFIX=$folder/wine WINEDEBUG=-all
# Wine makes its folders first, without asking for its parts for .NET Framework and web pages; and its debugger would stay
# with a game that has crashed.
timeout 300 xvfb-run -a -s "-screen 0 800x1100x24" sh -c '
    WINEDLLOVERRIDES="mscoree,mshtml=" wineboot -i
    WINEDLLOVERRIDES="winedbg.exe=" wine ./Lavafall.exe --level 1 --solve --seconds 10 --screenshot end.png --data "C:\\trial"
' &>"$folder/said" || true
if ! grep -q "The level is won." "$folder/said" || [ ! -s end.png ]; then
    echo "The package for Windows has failed under Wine:" >&2
    cat "$folder/said" >&2
    exit 1
fi
echo "The package for Windows has won a level under Wine."
