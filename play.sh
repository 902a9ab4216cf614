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
if [ -w "$here" ] || [ ! -x "$game" ]; then
    need_writable "$here"
    (cd "$here" && dotnet publish src/app -c Release -p:PublishReadyToRun=true -o .cache/play --nologo -v quiet)
fi
exec "$game" "$@"
