#!/usr/bin/env bash
# Makes native code of assemblies, as many at once as there are cores. The build calls it, several times at once.
# compile_ahead.sh FOLDER LIST COMPILER [TAKEN]: the folder has the list, and "references"; what is made is linked in its
# folder TAKEN.
set -euo pipefail
export compiler=$3 native
native=$(cd "$(dirname "$0")/.." && pwd)/.cache/native
cd "$1"

is_made() { [ -e "$native$1" ] && [ "$native$1.begun" -nt "$1" ]; }

# Whole or not at all: a build that was killed would take half a file for a finished one. Who comes second waits.
make() {
    local made=$native$1
    mkdir -p "${made%/*}"
    exec 9>>"$made.begun"
    flock 9
    ! is_made "$1" || return 0
    rm -f "$made"
    touch "$made.begun"
    "$compiler" "$1" --out "$made.next" @references --optimize >/dev/null
    mv "$made.next" "$made"
}
export -f is_made make

mapfile -t assemblies <"$2"
for assembly in "${assemblies[@]}"; do
    is_made "$assembly" || echo "$assembly"
done | xargs -r -d '\n' -n 1 -P "$(nproc)" bash -ec 'make "$1"' make || true
if [ $# -gt 3 ]; then
    touch -c "${assemblies[@]/#/$native}"
    ln -f "${assemblies[@]/#/$native}" "$4"
fi
