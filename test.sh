#!/usr/bin/env bash
# Runs all tests. Installs what a fresh machine lacks.
set -euo pipefail
cd "$(dirname "$0")"
source ./tools/need.sh
need_dotnet
need_writable .
need_libraries
want_postgresql
want_message_bus
want_wine

# Release: tests play whole levels. The assemblies run side by side, each in a process of its own.
patiently "Building the game and its tests; the first time, this takes a minute or two." \
    dotnet build Lavafall.slnx -c Release --nologo -v quiet
results=$(mktemp -d)
trap 'rm -rf "$results"' EXIT
status=0
run() { dotnet test "$@" -c Release --no-build --nologo 2>&1 | tee -a "$results/log"; }
if (($#)); then
    run Lavafall.slnx "$@" || status=$?
else
    # One game in a process: what takes longest is shared out among several.
    rounds=ProofTests.The_solution pages=SamplePageTests
    running=()
    tools/package/try-windows.sh & running+=($!)
    for part in 1 2 3; do
        LAVAFALL_PROOFS=$part/3 run tests/game --filter "FullyQualifiedName~$rounds" & running+=($!)
    done
    run tests/game --filter "FullyQualifiedName~$pages" & running+=($!)
    run Lavafall.slnx --filter "FullyQualifiedName!~$rounds&FullyQualifiedName!~$pages" || status=$?
    for part in "${running[@]}"; do wait "$part" || status=$?; done
fi

total() { grep -E '^(Passed|Failed)! ' "$results/log" | grep -oE "$1: +[0-9]+" | awk '{ n += $2 } END { print n + 0 }'; }
echo "$(total Passed) passed, $(total Failed) failed, $(total Skipped) skipped"
exit "$status"
