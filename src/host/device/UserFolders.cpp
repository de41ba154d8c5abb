/*
 * Works out the folders from environment variables: an absolute path given there wins, otherwise
 * the usual place below the home folder is taken. The folder for the run has no such second choice
 * and may stay empty.
 */
#include "host/device/UserFolders.h"

#include <unistd.h>

#include <cstdlib>

namespace Host {

static Files::Path UserFolder(const char* variable, const char* usual) {
  auto home = std::getenv("HOME"), chosen = std::getenv(variable);
  // An empty value is not absolute either, so it counts as unset.
  if (chosen && Files::Path(chosen).is_absolute()) return chosen;
  return Files::Path(home ? home : "") / usual;
}

// After `su` it is still named, but belongs to the user before.
static Files::Path RuntimeFolder() {
  auto folder = std::getenv("XDG_RUNTIME_DIR");
  return folder && Files::Path(folder).is_absolute() && access(folder, W_OK) == 0 ? folder : "";
}

UserFolders::UserFolders(std::string_view app)
    : Data(UserFolder("XDG_DATA_HOME", ".local/share") / app),
      Settings(UserFolder("XDG_CONFIG_HOME", ".config") / app),
      Cache(UserFolder("XDG_CACHE_HOME", ".cache") / app),
      Runtime(RuntimeFolder()) {}

}  // namespace Host
