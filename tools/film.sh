#!/usr/bin/env bash
# Makes the film in the README anew: tools/film.sh
set -euo pipefail
cd "$(dirname "$0")/.."
source ./tools/need.sh
need_dotnet
need_libraries
need_programs ffmpeg=ffmpeg
pictures=$(mktemp -d)
trap 'rm -rf "$pictures"' EXIT
dotnet run -c Release --project tools/package -- film "$pictures"
ffmpeg -loglevel error -y -framerate 20 -i "$pictures/%04d.png" -vf scale=340:-2:flags=lanczos -c:v libwebp_anim \
    -quality 45 -compression_level 4 -loop 0 docs/film.webp
du -h docs/film.webp
