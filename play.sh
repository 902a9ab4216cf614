#!/usr/bin/env bash
# Builds and starts the game. ./play.sh --help lists the options.
set -euo pipefail
cd "$(dirname "$0")"
source ./tools/need.sh
need_dotnet
need_packages libstdc++6 libicu-dev libegl1 libgl1 libgl1-mesa-dri
dotnet build src/app -c Release --nologo -v quiet
exec "$(ls src/app/bin/Release/net10.0/*/Lavafall)" "$@"
