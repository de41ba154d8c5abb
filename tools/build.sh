# What ./run, ./test and ./bench/run share. Sourced with the project's folder as the current one.

install_packages() {
  local wanted missing as_root=()
  wanted=$(grep -v '^#' tools/packages.txt | sort -u)
  missing=$(comm -23 <(echo "$wanted") \
    <(dpkg-query -W -f '${db:Status-Status} ${Package} ${Provides}\n' | sed -n 's/^installed //p' | tr -s ' ,' '\n' | sort -u))
  [ -n "$missing" ] || return 0
  (
    source /etc/os-release
    [[ "$ID $VERSION_ID" == debian\ 1[23] ]] || echo "Lumora is built on Debian 12 or 13, and this is $PRETTY_NAME" >&2
  )
  echo "Installing" $missing
  [ "$(id -u)" = 0 ] || as_root=(sudo)
  "${as_root[@]}" apt-get update -qq
  "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -qq -y --no-install-recommends $missing >/dev/null
}

# build PRESET [TARGET...]: brings build/PRESET up to date; with KEEP_GOING set, all of it that can be.
build() {
  local preset=$1
  shift
  install_packages
  [ ! CMakePresets.json -nt "build/$preset/build.ninja" ] ||
    cmake --fresh --preset "$preset" --log-level=WARNING >/dev/null
  cmake --build "build/$preset" --target "${@:-all}" -- ${KEEP_GOING:+-k 0} 2>&1 | tools/progress
}

# pack_for PRESET NAME: packs the activity of that name, or the one that has that lesson.
pack_for() {
  local activity
  build "$1" lumora-sample-platform
  activity=$("build/$1/bin/lumora-sample-platform" --find "$2")
  build "$1" "activity-$activity"
}
