#!/usr/bin/env bash
# Makes native code of assemblies, as many at once as there are cores; the SDK takes one after the other. The build calls it,
# and leaves two lists in FOLDER: "inputs" and "references".
# compile_ahead.sh COMPILER FOLDER
set -euo pipefail
export compiler=$1 folder=$2

# Whole or not at all: a build that was killed would take half a file for a finished one.
compile() {
    local made=$folder/${1##*/}
    "$compiler" "$1" --out "$made.next" "@$folder/references" --optimize >/dev/null && mv "$made.next" "$made"
}
export -f compile
xargs -d '\n' -n 1 -P "$(nproc)" bash -c 'compile "$1"' compile <"$folder/inputs"
