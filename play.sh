#!/usr/bin/env bash
# Builds and starts the game. ./play.sh --help lists the options.
set -euo pipefail
here=$(cd "$(dirname "$0")" && pwd)
game=$here/.cache/play/Lavafall
source "$here/tools/need.sh"
need_dotnet
need_libraries
# Compiled ahead of time: it starts faster and does not stumble over code that runs for the first time.
# A folder that can't be written plays what was built there before.
built=$here/.cache/play/built
# Folders count too: they tell of files that have gone. Those of the projects themselves change with every build.
is_up_to_date() {
    [ -x "$game" ] && [ -e "$built" ] && [ -z "$(cd "$here" && find Directory.* global.json src \
        \( -name bin -o -name obj \) -prune -o \( -type f -o -path 'src/*/*' \) -newer "$built" -print -quit)" ]
}
if [ -w "$here" ] && ! is_up_to_date || [ ! -x "$game" ]; then
    need_writable "$here"
    [ -x "$game" ] || need_room "$here" 130
    [ -e "$built" ] || rm -rf "${built%/*}"               # a first build that was killed may have left half a file
    mkdir -p "${built%/*}"
    touch "$built.next"
    # What was cloned has been checked by its authors, and nobody has changed a part of it yet: that saves half of the time.
    first=()
    [ -x "$game" ] || first=(-graph -p:RunAnalyzers=false -p:Nullable=annotations -p:ProduceReferenceAssembly=false)
    (cd "$here" && patiently "Building the game. The first time, this takes half a minute or more:" \
        dotnet publish src/app -c Release -p:PublishReadyToRun=true "${first[@]}" -o .cache/play --nologo -v quiet)
    mv "$built.next" "$built"
fi
exec "$game" "$@"
