#!/usr/bin/env bash
# Makes native code of assemblies, as many at once as there are cores; the SDK takes one after the other. The build calls it:
# for the packages while it still compiles the game, then for the game.
# compile_ahead.sh COMPILER FOLDER LIST: the folder has a file with this list, and "references"
set -euo pipefail
export compiler=$1 folder=$2
exec 9>"$folder/lock"
flock 9

# Whole or not at all: a build that was killed would take half a file for a finished one.
compile() {
    local made=$folder/${1##*/}
    [ "$made" -nt "$1" ] && return
    "$compiler" "$1" --out "$made.next" "@$folder/references" --optimize >/dev/null && mv "$made.next" "$made"
}
export -f compile
xargs -d '\n' -n 1 -P "$(nproc)" bash -c 'compile "$1"' compile <"$folder/$3"
