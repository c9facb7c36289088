# Functions for ./play and ./test: they install what is missing on the system, and build what has changed. $root must be the project's folder.

# The times of the last builds. Each operating system has its own folder, because a build from another one does not run here.
stamps="$root/build/stamps/$OSTYPE-$HOSTTYPE"

builder=build/bin/ContentBuilder/release

# need PACKAGE...: installs missing packages on Debian and Ubuntu, or prints the command for it if that is not allowed.
need() {
    dpkg-query -W dpkg >/dev/null 2>&1 || return 0      # other systems may have apt-get or dpkg, but not these packages
    local package missing=""
    for package in "$@"; do         # on systems with 32-bit programs, some packages are installed twice
        dpkg-query -W -f='${db:Status-Status}\n' "$package" 2>/dev/null | grep -qx installed || missing="$missing $package"
    done
    [ -n "$missing" ] || return 0
    can_install || { echo "Some packages are missing. Please run: sudo apt install$missing" >&2; exit 1; }
    echo "Installing$missing"
    apt_get update || true          # one of the user's other sources may be out of order
    apt_get install -y --no-install-recommends $missing || exit 1
}

can_install() { [ "$(id -u)" = 0 ] || sudo -n true 2>/dev/null; }

# apt_get COMMAND...: prints only errors, and waits while another program installs packages. On a new system the daily update does that for minutes.
apt_get() {
    local as_root="" mistakes is_waiting=""
    [ "$(id -u)" = 0 ] || as_root=sudo
    until mistakes=$($as_root env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1 >/dev/null); do
        [[ $mistakes == *"Could not get lock"* ]] || { echo "$mistakes" >&2; return 1; }
        [ -n "$is_waiting" ] || echo "Waiting for another program that installs packages"
        is_waiting=1
        sleep 3
    done
}

need_dotnet() {
    has_dotnet && return
    if grep -qsx ID=ubuntu /etc/os-release && can_install; then
        apt_get update || true      # a new system does not know any packages yet
    fi
    apt-cache show dotnet-sdk-10.0 >/dev/null 2>&1 && need dotnet-sdk-10.0      # only Ubuntu has this package
    has_dotnet || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
}

has_dotnet() { dotnet --list-sdks 2>/dev/null | grep -q '^[1-9][0-9]'; }

# set_up: installs what is needed to build and run the game.
set_up() {
    need_dotnet
    [ -e "$stamps/content" ] || need libgl1 libgl1-mesa-dri libfontconfig1 libxi6 fonts-noto-cjk
}

# alone COMMAND...: waits until no other build is running in this folder, then runs the command. Two at once would overwrite each other's files.
alone() {
    if command -v flock >/dev/null && mkdir -p "$root/build" && (: >> "$root/build/lock") 2>/dev/null; then     # without write access nothing is built
        exec 9>"$root/build/lock"
        flock -n 9 || { echo "Waiting for another build to end"; flock 9; }
    fi
    "$@"
    exec 9>&-
}

# changed_since NAME PATH...: succeeds if anything at these paths is newer than the last build with this name.
changed_since() {
    local stamp="$stamps/$1"
    shift
    [ ! -e "$stamp" ] || [ -n "$(find "$@" -newer "$stamp" | head -n 1)" ]
}

# stamped NAME COMMAND...: runs the command. If it succeeds, the time at which it began is saved under this name.
stamped() {
    local stamp="$stamps/$1"
    shift
    mkdir -p "$stamps"
    touch "$stamp.begun"
    "$@"
    mv "$stamp.begun" "$stamp"
}

# cleared COMMAND...: deletes files that only look as if they were built, then runs a build.
cleared() {
    local begun="$stamps/begun"
    [ -e "$stamps" ] || rm -rf "$root"/build/{bin,obj,stamps}       # the folder was copied from another system
    # If the last build was interrupted, the file that it was writing may be incomplete, but looks newer than its sources.
    [ ! -e "$begun" ] || find "$root"/build/{bin,obj} -type f -newer "$begun" -delete 2>/dev/null || true
    mkdir -p "$stamps"
    touch "$begun"
    "$@"
    rm "$begun"
}

# build_game: builds the program and its content, but only if their sources have changed.
build_game() {
    if changed_since game "$root"/{src,tools,Directory.Build.props,Directory.Packages.props} ||
        [ ! -e "$root/build/game/Desktop.dll" ] || [ ! -e "$root/$builder/ContentBuilder.dll" ]; then      # "dotnet clean" deletes the builder
        echo "Building the game"
        cleared stamped game build_program
    else
        build_content
    fi
}

# Publishes the game while its pictures are being built.
build_program() {
    local at_first=""       # The first build needs no analyzers, which take a third of the time, and no compiler server: the pictures need its half gigabyte of memory.
    [ -e "$stamps/game" ] || at_first="-p:RunAnalyzers=false -p:UseSharedCompilation=false"
    quietly dotnet build "$root/tools/ContentBuilder" -c Release $at_first
    rm -rf "$root/build/game"       # in a copied folder, the old files would look newer than the ones that replace them
    quietly dotnet publish "$root/src/Desktop" -c Release -p:PublishDir=../../build/game/ $at_first &
    local publishing=$!
    build_content
    wait "$publishing"
}

build_content() {
    if changed_since content "$root"/{content,$builder} || [ ! -e "$root/build/content/main" ]; then
        echo "Building its pictures and sounds"
        # Runs in $root, so that mistakes are reported as content/... Large memory pages and fewer garbage collections save a fifth of the time.
        # FC_LANG: on a Chinese system, fontconfig would choose other fonts.
        (cd "$root" && stamped content env FC_LANG=en GLIBC_TUNABLES=glibc.malloc.hugetlb=1:glibc.malloc.arena_max=2 DOTNET_GCgen0size=0x2000000 dotnet $builder/ContentBuilder.dll)
    fi
}

# quietly dotnet ...: prints only errors, and known vulnerabilities in packages. The compiler server keeps running, and must not hold the lock.
quietly() {
    local output
    if output=$("$@" -v quiet -nologo 2>&1 9>&-); then
        sed -n 's/.*warning \(NU190[^[]*[^[ ]\).*/\1/p' <<< "$output" | sort -u >&2
        return
    fi
    local mistakes=$(grep error <<< "$output" | sort -u)
    [[ -z $mistakes || $mistakes == *MSB* ]] || rm -f "$stamps/begun"       # errors in the code, not an interrupted build: the files are complete
    if [[ $mistakes == *NU1301* ]]; then
        echo "Packages that are needed for the build cannot be downloaded. Is there a connection to the internet?" >&2
        mistakes=$(sed -n 's/.*NU1301: *\([^[]*[^[ ]\).*/\1/p' <<< "$mistakes" | sort -u)
    fi
    echo "${mistakes:-$output}" >&2
    exit 1
}
