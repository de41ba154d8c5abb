#pragma once

#include <string>

namespace Ombrel::Shell {

// A child as a plain record. The session's own is `Profile`. Only callers outside the app use it.
struct Student {
  std::string Id, Name, Language;
  int AvatarId = 0, PicturePassword = 0;
};

}  // namespace Ombrel::Shell
