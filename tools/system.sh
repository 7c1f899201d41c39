# What the game needs from the system, and how it gets there.

PLAY_PACKAGES=(libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6 libasound2 libfontconfig1
  fonts-motoya-l-maruberi fonts-mplus fonts-noto-cjk)
TEST_PACKAGES=(xvfb xauth)

need_dotnet() {
  if ! command -v dotnet >/dev/null || ! dotnet --list-sdks | grep -q '^10\.'; then
    echo "The game needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2
    exit 1
  fi
}

# Installs the packages that are missing, on Debian and its relatives; elsewhere the player has them or is told.
need_packages() {
  command -v dpkg-query >/dev/null || return 0
  local missing=() package
  for package in "$@"; do
    # Newer releases carry some libraries under a name that ends in t64.
    [[ $(dpkg-query -W -f '${Status}\n' "$package" "${package}t64" 2>/dev/null) == *"ok installed"* ]] || missing+=("$package")
  done
  [ ${#missing[@]} -gt 0 ] || return 0
  local admin=()
  if [ "$(id -u)" -ne 0 ]; then
    if ! command -v sudo >/dev/null; then
      echo "Please install as administrator: apt-get install ${missing[*]}" >&2
      exit 1
    fi
    admin=(sudo)
  fi
  echo "Installing ${missing[*]}"
  "${admin[@]}" apt-get update -qq
  "${admin[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq "${missing[@]}" >/dev/null
}

# Runs a command that draws: on the screen, or on a virtual one with OpenGL in software where there is none. Several that start at
# once each look for a free one from a number of their own.
on_screen() {
  if [ -n "${DISPLAY:-}" ] && [ -z "${CI:-}" ]; then "$@"
  else LIBGL_ALWAYS_SOFTWARE=1 xvfb-run -a -n "${first_screen:-99}" -s "-screen 0 1280x1600x24" "$@"
  fi
}
