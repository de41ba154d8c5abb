#pragma once
#include "host/core/Files.h"

namespace Host {

// Where this system's user keeps what belongs to an app. Nothing makes these folders before they are needed.
struct UserFolders {
  explicit UserFolders(std::string_view app);

  Files::Path Data, Settings;
  Files::Path Cache;    // for what can be fetched or made again
  Files::Path Runtime;  // for what ends with the run, whatever the app; empty where the system has no such place
};

}  // namespace Host
