# For run, test, bench and release: checks what the machine has, installs what it may, and says in one line what is missing.
cd "$(dirname "${BASH_SOURCE[0]}")/.."
# The builder speaks English. For any other language it would need one more library.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
PATH=$PATH:/usr/sbin:/sbin

need_builder() {
    local sdk="curl -sSL https://dot.net/v1/dotnet-install.sh | bash -s -- --channel 10.0" node="sudo apt-get install npm, or see https://nodejs.org"
    case $(uname) in
        Darwin) node="brew install node" ;;
        MINGW* | MSYS*) sdk="winget install Microsoft.DotNet.SDK.10" node="winget install OpenJS.NodeJS.LTS" ;;
    esac
    # That script leaves it in the home folder.
    has_sdk || [ ! -x ~/.dotnet/dotnet ] || export DOTNET_ROOT=~/.dotnet PATH=~/.dotnet:$PATH
    has_sdk || install_packages dotnet-sdk-10.0 || { echo "Missing: the .NET 10 SDK, which this brings: $sdk" >&2; exit 1; }
    command -v npm >/dev/null || install_packages npm || { echo "Missing: Node.js for fonts and icons, which this brings: $node" >&2; exit 1; }
}

# The one that global.json asks for, or a later one of the same kind.
has_sdk() { dotnet --version >/dev/null 2>&1; }

# Installs packages of the system. False if it has none of that name, or if nobody may without a password.
install_packages() {
    local admin=""
    [ "$(id -u)" -eq 0 ] || admin="sudo -n"
    command -v apt-get >/dev/null && $admin true 2>/dev/null || return
    echo "Installing $*" >&2
    $admin apt-get update -q >/dev/null 2>&1
    $admin env DEBIAN_FRONTEND=noninteractive apt-get install -qy --no-install-recommends "$@" >/dev/null 2>&1
}

# Each argument is file:package, where the file is a shared library or a program.
need_packages() {
    local missing=() pair
    for pair in "$@"; do
        ldconfig -p | grep -q "${pair%:*}" || command -v "${pair%:*}" >/dev/null || missing+=("${pair#*:}")
    done
    [ ${#missing[@]} -eq 0 ] || install_packages "${missing[@]}" && return
    echo "Missing: ${missing[*]}. On Debian: sudo apt-get install ${missing[*]}" >&2
    return 1
}

need_window() {
    [ "$(uname)" = Linux ] || return 0
    local wayland=()
    [ -z "$WAYLAND_DISPLAY" ] || wayland=(libEGL.so.1:libegl1 libwayland-egl.so.1:libwayland-egl1 libxkbcommon.so.0:libxkbcommon0 libdecor-0.so.0:libdecor-0-plugin-1-cairo)
    need_packages libGL.so.1:libgl1 libXcursor.so.1:libxcursor1 libXi.so.6:libxi6 libXrandr.so.2:libxrandr2 libasound.so.2:libasound2 "${wayland[@]}" "$@"
}

# A display in memory, until the script ends.
start_display() {
    exec 3< <(exec Xvfb -displayfd 1 -screen 0 720x1280x24 -nolisten tcp 2>/dev/null)
    display_process=$!
    trap 'kill $display_process' EXIT
    read -r number <&3 || { echo "The virtual display did not start" >&2; exit 1; }
    export DISPLAY=:$number
}

build() { run_builder build "$@"; }

# The fonts and icons, which each build would otherwise fetch by itself.
collect_type() { run_builder msbuild src/Content -t:CollectType; }

# As players get it: compiled ahead for this machine, with all that it needs from .NET. With a C compiler it becomes one program, which
# starts in half the time.
publish_game() {
    local kind=(--self-contained "${2:-true}" -p:PublishReadyToRun=true)
    if [ "$(uname)" = Linux ] && need_packages g++:g++; then
        kind=(-p:PublishAot=true -p:CppCompilerAndLinker=gcc -p:LinkerFlavor=bfd)
    fi
    publish src/Desktop "$1" --use-current-runtime "${kind[@]}" "${build_info[@]}"
}

# For players with any system, such as win-x64: one program, a library and the fonts. Compressed, it also runs under Wine.
publish_game_for() {
    publish src/Desktop "$2" -r "$1" --self-contained "${build_info[@]}" \
        -p:PublishReadyToRun=true -p:PublishTrimmed=true -p:PublishSingleFile=true -p:EnableCompressionInSingleFile=true
}

# What the program knows about its build.
build_info=(
    -p:BuildDate="$(git log -1 --format=%cd --date=format:'%Y-%m-%d %H:%M:%S' 2>/dev/null)"
    -p:BuildNumber="$(git rev-list --count HEAD 2>/dev/null)"
    -p:BuildId="$(git log -1 --format=%h 2>/dev/null)"
    -p:Languages="$(sed -n 's/.*"Languages": {"list": "\(.*\)"}.*/\1/p' src/Content/Texts/localisation.json)"
)

# The analysers have their say when the solution is built. Here they would take longer than the compiler. What it makes on the way
# has a folder of its own, so that both can be built at the same time.
publish() {
    run_builder publish "$1" -o "$2" --artifacts-path "$PWD/artifacts/publish" -c Release -p:RunAnalyzers=false -p:GenerateDocumentationFile=false "${@:3}"
}

# Says what is wrong, and all that the builder had to say if it names no error.
run_builder() {
    local output status
    output=$(dotnet "$@" -v q 2>&1)
    status=$?
    grep -E ' (error|warning) ' <<<"$output" | sort -u | grep . >&2 || [ $status -eq 0 ] || echo "$output" >&2
    return $status
}
