# Common functions of `run`, `test` and `screens`: installing packages and building. Source it from the project's
# folder.
set -euo pipefail

say() { printf '\033[1m%s\033[0m\n' "$*"; }
fail() { printf 'Korvane: %s\n' "$*" >&2; exit 1; }

# Installs the packages in packages.txt that are missing.
install_packages() {
    command -v dpkg-query > /dev/null || fail "dpkg not found. Install the equivalents of the packages in packages.txt, then build with cmake."
    local wanted missing
    wanted=$(sed 's/#.*//' packages.txt)
    # shellcheck disable=SC1091
    [ "$(. /etc/os-release && echo "${VERSION_ID:-}")" != 13 ] || wanted+=" qt6-svg-plugins" # in libqt6svg6 before Debian 13
    # shellcheck disable=SC2086 # one word per package
    missing=$(comm -23 <(printf '%s\n' $wanted | sort -u) \
        <(dpkg-query -W -f '${db:Status-Abbrev} ${Package}\n' $wanted 2> /dev/null | awk '$1 == "ii" { print $2 }' | sort -u))
    [ -n "$missing" ] || return 0

    local sudo=
    if [ "$(id -u)" != 0 ]; then
        command -v sudo > /dev/null || fail "installing packages requires root or sudo; missing: $(echo $missing)"
        sudo=sudo
    fi
    say "Installing $(echo "$missing" | wc -l) missing packages from packages.txt"
    $sudo apt-get update -qq || fail "apt-get update failed; is the network up?"
    mkdir -p build
    # shellcheck disable=SC2086
    $sudo env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing > build/install.log 2>&1 ||
        fail "package installation failed; see build/install.log"
}

# build FOLDER TARGET... [-- CMAKE OPTIONS]
build() {
    local folder=$1 targets=()
    shift
    while [ $# -gt 0 ] && [ "$1" != -- ]; do targets+=("$1"); shift; done
    [ $# -eq 0 ] || shift
    [ -f "$folder/build.ninja" ] || cmake -S . -B "$folder" -G Ninja "$@" > /dev/null || fail "cmake configuration failed"
    cmake --build "$folder" --target "${targets[@]}" || fail "build failed; see the messages above"
}
