#!/usr/bin/env bash
# Runs all tests. Installs what a fresh machine lacks.
set -euo pipefail
cd "$(dirname "$0")"
source ./tools/need.sh
need_dotnet
need_writable .
need_libraries
want_postgresql

# Release: tests play whole levels. The assemblies run side by side, each in a process of its own.
dotnet build Lavafall.slnx -c Release --nologo -v quiet
results=$(mktemp -d)
trap 'rm -rf "$results"' EXIT
status=0
dotnet test Lavafall.slnx -c Release --no-build --nologo "$@" 2>&1 | tee "$results/log" || status=$?

total() { grep -E '^(Passed|Failed)! ' "$results/log" | grep -oE "$1: +[0-9]+" | awk '{ n += $2 } END { print n + 0 }'; }
echo "$(total Passed) passed, $(total Failed) failed, $(total Skipped) skipped"
exit "$status"
