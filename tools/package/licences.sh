#!/usr/bin/env bash
# Puts the licences of the libraries in a published folder beside them. Some packages carry only its name.
set -euo pipefail
folder=$1/licences
packages=$(dotnet nuget locals global-packages --list)
packages=${packages#*: }
mkdir -p "$folder"
value() { sed -n "s|.*<$1[^>]*>\(.*\)</$1>.*|\1|p" "$2" | head -1; }

sed -nE 's|^ *"([^"/]+/[0-9][^"/]*)": \{.*|\1|p' "$1/Lavafall.deps.json" | sort -u | while IFS=/ read -r name version; do
    name=${name#runtimepack.}
    package=$packages${name,,}/$version
    [ -d "$package" ] || continue                                   # one of the game's own
    for text in "$package"/{LICENSE,THIRD-PARTY-NOTICES}*; do
        [ ! -f "$text" ] || install -m 644 "$text" "$folder/$name-$(basename "${text%.[tT]*}").txt"
    done
    about=$(echo "$package"/*.nuspec)
    echo "$name $version: $(value license "$about"), $(value copyright "$about"), $(value projectUrl "$about")"
done >"$folder/libraries.txt"
