# Says, or installs, what the game needs from the machine, and what takes long. Sourced by the scripts on top.
# The scripts read what the tests say, and nobody wants to read the rest.
export DOTNET_CLI_UI_LANGUAGE=en DOTNET_NOLOGO=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false
export DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=true
# Its gain comes after longer than a build lasts.
export DOTNET_TieredPGO=0

# Each library that the game loads from the system, with the Debian package that brings it. libicu-dev is the only
# name for ICU without a version in it.
libraries=(libstdc++.so.6=libstdc++6 libicuuc.so=libicu-dev libEGL.so.1=libegl1 libGL.so.1=libgl1)

stop() { echo "$*" >&2; exit 1; }

# Says what the following command does, and on a terminal for how long already.
patiently() {
    local what=$1 clock= status=0
    shift
    if [ -t 2 ]; then
        while printf '\r%s %d s' "$what" "$SECONDS" >&2 && sleep 1 && kill -0 $$ 2>/dev/null; do :; done &
        clock=$!
    else
        echo "$what" >&2
    fi
    "$@" || status=$?
    if [ -n "$clock" ]; then
        kill "$clock" 2>/dev/null || true
        wait "$clock" 2>/dev/null || true
        echo >&2
    fi
    return "$status"
}

need_dotnet() {
    [[ $'\n'$(dotnet --list-sdks 2>/dev/null) == *$'\n10.'* ]] ||
        stop "The .NET SDK 10 is missing. Install it, then try again: on Ubuntu with sudo apt-get install dotnet-sdk-10.0," \
            "elsewhere from https://dot.net"
}

need_writable() {
    [ -w "$1" ] ||
        stop "The game is built in its folder, and $(cd "$1" && pwd) can't be written. Copy it elsewhere, then try again."
}

# A build that fills the disk ends in a page of errors.
need_room() {
    local free
    free=$(df -Pm "$1" | awk 'END { print $4 }') || return 0
    [ "$free" -ge "$2" ] ||
        stop "The game takes $2 MB in its folder, and $free MB are free in $(cd "$1" && pwd). Make room, then try again."
}

need_libraries() {
    [ "$(uname -s)" = Linux ] || return 0
    local known library packages=()
    known=$(PATH=$PATH:/usr/sbin:/sbin ldconfig -p 2>/dev/null) || return 0     # some systems keep no such list
    for library in "${libraries[@]}"; do
        [[ $known == *"${library%=*}"* ]] || packages+=("${library#*=}")
    done
    need_packages "${packages[@]}"
}

# Each as COMMAND=PACKAGE.
need_programs() { need_packages $(packages_of_missing "$@"); }

packages_of_missing() {
    local program
    for program in "$@"; do command -v "${program%=*}" >/dev/null || echo "${program#*=}"; done
}

# In a terminal it shows the command and asks first; without one, as in CI, it installs.
need_packages() {
    [ $# -gt 0 ] || return 0
    command -v apt-get >/dev/null ||
        stop "More of the system is needed, by the names of its Debian packages: $*. Install it, then try again."
    local install="apt-get install $*"
    [ "$(id -u)" = 0 ] || command -v sudo >/dev/null ||
        stop "The game needs more of the system. Let its administrator run: $install"
    if [ -t 0 ]; then
        read -r -p "The game needs more of the system. Run '$install' as administrator? [Y/n] " answer
        [[ $answer != [nN]* ]] || stop "Not installed; the game can't start without them."
    fi
    install_packages "$@" || stop "The packages could not be installed. Install them yourself, then try again: $*"
}

# Tests of the online service also run over PostgreSQL. In a terminal nobody is bothered with it: they say that they
# were skipped.
want_postgresql() {
    [ ! -t 0 ] && [ "$(uname -s)" = Linux ] && command -v apt-get >/dev/null || return 0
    compgen -G "/usr/lib/postgresql/*/bin/initdb" >/dev/null || install_packages postgresql ||
        echo "PostgreSQL could not be installed; its tests are skipped." >&2
}

# Reminders are tested against a message bus of their own.
want_message_bus() {
    [ ! -t 0 ] && [ "$(uname -s)" = Linux ] && command -v apt-get >/dev/null || return 0
    command -v dbus-daemon >/dev/null || install_packages dbus ||
        echo "dbus-daemon could not be installed; its tests are skipped." >&2
}

# The package for Windows is played under it.
want_wine() {
    [ ! -t 0 ] && [ "$(uname -s)" = Linux ] && command -v apt-get >/dev/null || return 0
    local missing
    missing=$(packages_of_missing wine=wine xvfb-run=xvfb xauth=xauth unzip=unzip)
    [ -z "$missing" ] || install_packages $missing ||
        echo "Wine could not be installed; the package for Windows is not tried." >&2
}

install_packages() {
    local as_root=()
    [ "$(id -u)" = 0 ] || as_root=(sudo)
    "${as_root[@]}" apt-get update -qq &&
        "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "$@" -qq >/dev/null
}
