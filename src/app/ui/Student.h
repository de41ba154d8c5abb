#pragma once

#include <string>

namespace Ombrel::Shell {

// A child as a plain record. The session's own is `Profile`. Kept for games and tools that are built elsewhere.
struct Student {
  std::string Id, Name, Language;
  int AvatarId = 0, PicturePassword = 0;
};

}  // namespace Ombrel::Shell
