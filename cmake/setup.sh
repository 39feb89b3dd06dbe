# Sourced by ./run, ./test and bench/run: installs what is missing and sets up the shared compiler cache.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

packages=(clang-19 clang-format-19 lld-19 llvm-19 libclang-rt-19-dev cmake ninja-build ccache pkg-config python3
  libfmt-dev libcurl4-openssl-dev libssl-dev zlib1g-dev libzip-dev nlohmann-json3-dev libpugixml-dev libpng-dev
  libjpeg62-turbo-dev liblua5.4-dev libsdl2-dev libfreetype-dev libharfbuzz-dev libqrcodegencpp-dev libcpp-httplib-dev
  libgtest-dev libgmock-dev libbenchmark-dev libprotobuf-dev protobuf-compiler libfccp-dev librecast-dev
  libegl-dev libgles-dev libegl-mesa0 libgl1-mesa-dri fonts-noto-color-emoji fonts-noto-cjk fonts-thai-tlwg fonts-dejavu-core)

missing=$(comm -23 <(printf '%s\n' "${packages[@]}" | sort) \
  <(dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' 2>/dev/null | sed -n 's/^ii //p' | sort -u))
if [[ -n $missing ]]; then
  as_root=()
  if [[ $EUID != 0 ]]; then
    command -v sudo >/dev/null || { echo "Please install as root: apt-get install" $missing; exit 1; }
    as_root=(sudo)
  fi
  # Another package manager may be at work, as on each freshly started machine. Not all of its locks can be waited for.
  apt_get() {
    local said waits=
    until said=$("${as_root[@]}" env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -qq "$@" 2>&1 >/dev/null); do
      [[ $said == *"Could not get lock"* ]] || { echo "$said" >&2; return 1; }
      [[ -n $waits ]] || echo "Waiting for another package manager to finish"
      waits=1
      sleep 2
    done
    [[ -z $said ]] || echo "$said" >&2
  }
  echo "Installing" $missing "(a few minutes, once)"
  apt_get update
  apt_get install -y --no-install-recommends $missing
fi

# Worktrees side by side share compiled objects.
export CCACHE_BASEDIR=${CCACHE_BASEDIR:-$(dirname "$PWD")} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1 CCACHE_MAXSIZE=20G
export CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
export CCACHE_DEPEND=1  # what is new is compiled without being preprocessed first
# All worktrees together run one compiler for each core.
export CCACHE_PREFIX=$PWD/build/slot
if [[ ! $CCACHE_PREFIX -nt cmake/slot.cpp ]]; then
  mkdir -p build
  clang++-19 -O1 cmake/slot.cpp -o "$CCACHE_PREFIX"
fi

# Tells how far a build is: in one line that is written anew on a terminal, every half minute elsewhere.
show_progress() {
  local line now told=$SECONDS
  while IFS= read -r line; do
    if [[ $line =~ ^\[([0-9]+)/([0-9]+)\] ]]; then
      now="Building: ${BASH_REMATCH[1]} of ${BASH_REMATCH[2]}"
      if [[ -t 2 ]]; then
        printf '\r\e[K%s' "$now" >&2
      elif ((SECONDS - told >= 30)); then
        told=$SECONDS
        echo "$now" >&2
      fi
    elif [[ $line != '-- '* && $line != *Re-checking* && $line != *'no work to do'* ]]; then
      printf '%s\n' "$line"
    fi
  done
  [[ ! -t 2 ]] || printf '\r\e[K' >&2
}

build() {  # build PRESET [TARGET...]
  local preset=$1
  shift
  local -x GLIBC_TUNABLES=glibc.malloc.hugetlb=1  # large pages spare the compiler a quarter
  [[ -f build/$preset/build.ninja ]] || cmake --preset "$preset" >/dev/null
  cmake --build --preset "$preset" ${1:+--target "$@"} 2>&1 | show_progress
}
