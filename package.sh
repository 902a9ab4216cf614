#!/usr/bin/env bash
# Makes in dist/ what players download: an archive for each system, or for those that are named: windows, linux, macos.
# Nothing has to be installed; unpacked, a double click starts the game.
set -euo pipefail
cd "$(dirname "$0")"
source ./tools/need.sh
need_dotnet
need_writable .
need_libraries
need_programs zip=zip xz=xz-utils
parts=$PWD/tools/package work=$PWD/.cache/package
mkdir -p dist "$work"

rm -rf "$work/content" && cp -r content "$work"
patiently "Making the icon and the pictures of the first start." \
    dotnet run -c Release --project "$parts" -- first "$work/content" "$work/icons"

(($#)) || set -- windows linux macos
for system in "$@"; do
    top=$work/$system
    case $system in
        windows) target=win-x64 folder=$top/Lavafall archive=Lavafall-Windows.zip ;;
        linux) target=linux-x64 folder=$top/Lavafall archive=Lavafall-Linux.tar.xz ;;
        macos) target=osx-arm64 folder=$top/Lavafall.app/Contents/MacOS archive=Lavafall-macOS.zip ;;
        *) stop "There is no system \"$system\": windows, linux or macos." ;;
    esac
    rm -rf "$top" "dist/$archive"

    # The program, and all that it needs in the folder "game". Built in a place of its own, since each system has other files.
    patiently "Building the game for $system." dotnet publish src/app -c Release -r "$target" -p:PublishProfile=package \
        --artifacts-path "$work/build" -o "$folder/game" --nologo -v quiet
    cp -r "$work/content" CREDITS.md "$folder/game"
    "$parts/licences.sh" "$folder/game"
    case $system in
        linux) cp "$parts/add-to-menu.sh" "$folder" && cp "$work/icons/lavafall.png" "$folder/game" ;;
        macos) install -D -m 644 -t "$folder/../Resources" "$work/icons/lavafall.icns" && cp "$parts/Info.plist" "$folder/.." ;;
    esac

    case $archive in
        *.zip) (cd "$top" && zip -9 -r -q "$archive" ./*) ;;
        *) tar -C "$top" -c --owner=0 --group=0 Lavafall | xz -9 -T0 >"$top/$archive" ;;
    esac
    mv "$top/$archive" dist                        # only what is complete
    rm -r "$top"
    du -h "dist/$archive"
done
