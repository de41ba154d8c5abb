#include "host/device/UserFolders.h"

#include <cstdlib>

namespace Host {

static Files::Path UserFolder(const char* variable, const char* usual) {
  auto home = std::getenv("HOME"), chosen = std::getenv(variable);
  if (chosen && Files::Path(chosen).is_absolute()) return chosen;
  return Files::Path(home ? home : "") / usual;
}

UserFolders::UserFolders(std::string_view app)
    : Data(UserFolder("XDG_DATA_HOME", ".local/share") / app),
      Settings(UserFolder("XDG_CONFIG_HOME", ".config") / app),
      Cache(UserFolder("XDG_CACHE_HOME", ".cache") / app) {}

}  // namespace Host
