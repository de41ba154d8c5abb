#include "content/BuiltInContent.h"

namespace Ombrel {

using Host::Files::Path;

// Beside the program's own folder, so that it can be installed anywhere.
static Path InstalledContent() {
  std::error_code ignored;
  return std::filesystem::read_symlink("/proc/self/exe", ignored).parent_path() / "../share/lumora/content";
}

bool IsInstalled() {
  std::error_code ignored;
  return std::filesystem::is_directory(InstalledContent(), ignored);
}

std::vector<Path> BuiltInContent() {
  if (IsInstalled()) return {InstalledContent().lexically_normal()};
  return {WRITTEN_CONTENT, MADE_CONTENT};
}

}  // namespace Ombrel
