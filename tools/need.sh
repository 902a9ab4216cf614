# Says, or installs, what the game needs from the machine. Sourced by play.sh and test.sh.

need_dotnet() {
    command -v dotnet >/dev/null && return
    echo "The .NET SDK 10 is missing. Install it (on Ubuntu: sudo apt-get install dotnet-sdk-10.0), then try again." >&2
    exit 1
}

# Debian packages. In a terminal it shows the command and asks first; without one, as in CI, it installs.
need_packages() {
    [ "$(uname -s)" = Linux ] || return 0
    if ! command -v dpkg-query >/dev/null; then
        ldconfig -p 2>/dev/null | grep -q 'libEGL\.so\.1' && ldconfig -p | grep -q 'libGL\.so\.1' && return
        echo "Please install the OpenGL libraries libEGL and libGL (Mesa) and ICU with your package manager, then try again." >&2
        exit 1
    fi
    local missing=() package
    for package in "$@"; do
        dpkg-query -W -f '${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return
    local as_root=()
    [ "$(id -u)" = 0 ] || as_root=(sudo)
    if [ -t 0 ]; then
        echo "The game needs: ${missing[*]}"
        read -r -p "Install with '${as_root[*]} apt-get install ${missing[*]}'? [Y/n] " answer
        case "$answer" in [nN]*) echo "Not installed; the game can't start without them." >&2; exit 1 ;; esac
    fi
    "${as_root[@]}" apt-get update -qq
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq "${missing[@]}"
}
