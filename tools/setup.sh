# Shared by ./play and ./test: what the system must have, and what has to be built. Needs $root, the project's folder.

# need PACKAGE...: on Debian and Ubuntu installs what is missing, or names the command when it may not.
need() {
    command -v dpkg-query >/dev/null || return 0
    local package missing="" as_root=""
    for package in "$@"; do
        [ "$(dpkg-query -W -f='${db:Status-Status}' "$package" 2>/dev/null)" = installed ] || missing="$missing $package"
    done
    [ -n "$missing" ] || return 0
    if [ "$(id -u)" != 0 ]; then
        if ! sudo -n true 2>/dev/null; then
            echo "Something is missing here. Please run: sudo apt-get install$missing" >&2
            exit 1
        fi
        as_root=sudo
    fi
    echo "Installing$missing"
    $as_root apt-get update -qq
    $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >/dev/null
}

need_dotnet() {
    command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
}

# changed_since STAMP PATH...: whether anything there is newer than the last build that wrote this stamp.
changed_since() {
    local stamp=$1
    shift
    [ ! -e "$stamp" ] || [ -n "$(find "$@" -newer "$stamp" | head -n 1)" ]
}

# build_game: the program and its content, each only when its sources are newer than what was built.
build_game() {
    local stamps="$root/build/stamps"
    mkdir -p "$stamps"
    if changed_since "$stamps/program" "$root"/{src,tools,Directory.Build.props,Directory.Packages.props}; then
        echo "Building the game"
        touch "$stamps/began"
        build_project src/Desktop
        build_project tools/ContentBuilder
        mv "$stamps/began" "$stamps/program"
    fi
    if changed_since "$stamps/content" "$stamps/program" "$root/content"; then
        touch "$stamps/began"
        dotnet "$root/build/bin/ContentBuilder/release/ContentBuilder.dll" "$root/content" "$root/build/content"
        mv "$stamps/began" "$stamps/content"
    fi
}

build_project() {
    local output
    output=$(dotnet build "$root/$1" -c Release -v quiet -nologo 2>&1) || { echo "$output" >&2; exit 1; }
}
