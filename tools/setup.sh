# Common functions of `run`, `test` and `screens`: installing packages and building. Source it from the project's
# folder.
set -euo pipefail

say() { printf '\033[1m%s\033[0m\n' "$*"; }
fail() { printf 'Korvane: %s\n' "$*" >&2; exit 1; }

# Installs the packages in packages.txt that are missing.
install_packages() {
    command -v dpkg-query > /dev/null || fail "this machine has no Debian packages. Install what packages.txt lists in its own way, then use cmake."
    local wanted missing
    wanted=$(sed 's/#.*//' packages.txt)
    # shellcheck disable=SC2086 # one word per package
    missing=$(comm -23 <(printf '%s\n' $wanted | sort -u) \
        <(dpkg-query -W -f '${db:Status-Abbrev} ${Package}\n' $wanted 2> /dev/null | awk '$1 == "ii" { print $2 }' | sort -u))
    [ -n "$missing" ] || return 0

    local sudo=
    if [ "$(id -u)" != 0 ]; then
        command -v sudo > /dev/null || fail "these packages are missing, and only root may install them: $(echo $missing)"
        sudo=sudo
    fi
    say "Installing $(echo "$missing" | wc -l) missing packages (packages.txt lists them)"
    $sudo apt-get update -qq || fail "the lists of packages could not be fetched. Is there a network?"
    # shellcheck disable=SC2086
    DEBIAN_FRONTEND=noninteractive $sudo apt-get install -y -qq --no-install-recommends $missing > /tmp/korvane-install.log 2>&1 ||
        fail "some packages could not be installed; /tmp/korvane-install.log says why"
}

# build FOLDER TARGET... [-- CMAKE OPTIONS]
build() {
    local folder=$1 targets=()
    shift
    while [ $# -gt 0 ] && [ "$1" != -- ]; do targets+=("$1"); shift; done
    [ $# -eq 0 ] || shift
    [ -f "$folder/build.ninja" ] || cmake -S . -B "$folder" -G Ninja "$@" > /dev/null || fail "the build could not be prepared"
    cmake --build "$folder" --target "${targets[@]}" || fail "the build failed; its messages stand above"
}
