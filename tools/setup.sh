# Shared by ./play and ./test: what the system must have, and what has to be built. Needs $root, the project's folder.

# Notes of what was built, and when. Each system has its own: what was built on another one does not run here.
stamps="$root/build/stamps/$OSTYPE-$HOSTTYPE"

builder=build/bin/ContentBuilder/release

# need PACKAGE...: on Debian and Ubuntu installs what is missing, or names the command when it may not.
need() {
    dpkg-query -W dpkg >/dev/null 2>&1 || return 0      # other systems may have apt-get or dpkg, too, but not these packages
    local package missing="" as_root=""
    for package in "$@"; do         # whoever has programs for 32 bits, as most games are, has some packages twice
        dpkg-query -W -f='${db:Status-Status}\n' "$package" 2>/dev/null | grep -qx installed || missing="$missing $package"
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
    has_dotnet && return
    apt-cache show dotnet-sdk-10.0 >/dev/null 2>&1 && need dotnet-sdk-10.0      # Ubuntu has it, Debian has not
    has_dotnet || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
}

has_dotnet() { dotnet --list-sdks 2>/dev/null | grep -q '^[1-9][0-9]'; }

# set_up: all that the system must have before anything is built.
set_up() {
    need_dotnet
    [ -e "$stamps/content" ] || need libgl1 libgl1-mesa-dri libfontconfig1 libxi6 fonts-noto-cjk
}

# alone COMMAND...: runs it when nobody else builds here, for two at once would write into each other's files.
alone() {
    if command -v flock >/dev/null && mkdir -p "$root/build" && (: >> "$root/build/lock") 2>/dev/null; then     # who may not write here builds nothing
        exec 9>"$root/build/lock"
        flock -n 9 || { echo "Waiting for another build to end"; flock 9; }
    fi
    "$@"
    exec 9>&-
}

# changed_since NAME PATH...: whether anything there is newer than the last build of this name.
changed_since() {
    local stamp="$stamps/$1"
    shift
    [ ! -e "$stamp" ] || [ -n "$(find "$@" -newer "$stamp" | head -n 1)" ]
}

# stamped NAME COMMAND...: runs it, and notes down when it began once it has succeeded.
stamped() {
    local stamp="$stamps/$1"
    shift
    mkdir -p "$stamps"
    touch "$stamp.begun"
    "$@"
    mv "$stamp.begun" "$stamp"
}

# cleared COMMAND...: runs a build once all is gone that only looks built.
cleared() {
    local begun="$stamps/begun"
    [ -e "$stamps" ] || rm -rf "$root"/build/{bin,obj,stamps}       # the folder was copied from another system
    # A file that was being written when the last build was cut off may be half there, but looks newer than its sources.
    [ ! -e "$begun" ] || find "$root"/build/{bin,obj} -type f -newer "$begun" -delete 2>/dev/null || true
    mkdir -p "$stamps"
    touch "$begun"
    "$@"
    rm "$begun"
}

# build_game: the program and its content, each only when its sources are newer than what was built.
build_game() {
    if changed_since game "$root"/{src,tools,Directory.Build.props,Directory.Packages.props} ||
        [ ! -e "$root/build/game/Desktop.dll" ] || [ ! -e "$root/$builder/ContentBuilder.dll" ]; then      # "dotnet clean" deletes the builder
        echo "Building the game"
        cleared stamped game build_program
    else
        build_content
    fi
}

# The game is put together while its pictures are built.
build_program() {
    local at_first=""       # Nobody has changed anything yet: analyzers take a third of the time, and the compiler's server keeps half a gigabyte that the pictures need.
    [ -e "$stamps/game" ] || at_first="-p:RunAnalyzers=false -p:UseSharedCompilation=false"
    quietly dotnet build "$root/tools/ContentBuilder" -c Release $at_first
    rm -rf "$root/build/game"       # where the folder was copied, what is there looks newer than all that would take its place
    quietly dotnet publish "$root/src/Desktop" -c Release -p:PublishDir=../../build/game/ $at_first &
    local publishing=$!
    build_content
    wait "$publishing"
}

build_content() {
    if changed_since content "$root"/{content,$builder} || [ ! -e "$root/build/content/main" ]; then
        echo "Building its pictures and sounds"
        # Its mistakes are told as content/... Pictures come and go by the megabyte: large pages and a rarer collection save a fifth of the work.
        # Fontconfig would choose other letters for a system that speaks Chinese.
        (cd "$root" && stamped content env FC_LANG=en GLIBC_TUNABLES=glibc.malloc.hugetlb=1:glibc.malloc.arena_max=2 DOTNET_GCgen0size=0x2000000 dotnet $builder/ContentBuilder.dll)
    fi
}

# quietly dotnet ...: tells nothing but mistakes, and holes in packages. The compiler's server stays; it must not keep the lock.
quietly() {
    local output
    if output=$("$@" -v quiet -nologo 2>&1 9>&-); then
        sed -n 's/.*warning \(NU190[^[]*[^[ ]\).*/\1/p' <<< "$output" | sort -u >&2
        return
    fi
    local mistakes=$(grep error <<< "$output" | sort -u)
    [[ -z $mistakes || $mistakes == *MSB* ]] || rm -f "$stamps/begun"       # the code has mistakes, and nothing was cut off: what is built is whole
    if [[ $mistakes == *NU1301* ]]; then
        echo "The packages that this is built from cannot be fetched. Is there a connection to the internet?" >&2
        mistakes=$(sed -n 's/.*NU1301: *\([^[]*[^[ ]\).*/\1/p' <<< "$mistakes" | sort -u)
    fi
    echo "${mistakes:-$output}" >&2
    exit 1
}
