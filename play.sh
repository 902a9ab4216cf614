#!/usr/bin/env bash
# Builds and starts the game. ./play.sh --help lists the options.
set -euo pipefail
cd "$(dirname "$0")"
source ./tools/need.sh
need_dotnet
need_packages libstdc++6 libicu-dev libegl1 libgl1 libgl1-mesa-dri
# Compiled ahead of time: it starts faster and does not stumble over code that runs for the first time.
dotnet publish src/app -c Release -p:PublishReadyToRun=true -o .cache/play --nologo -v quiet
exec .cache/play/Lavafall "$@"
