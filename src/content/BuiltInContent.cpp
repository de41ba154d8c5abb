#include "content/BuiltInContent.h"

namespace Ombrel {

std::vector<Host::Files::Path> BuiltInContent() { return {WRITTEN_CONTENT, MADE_CONTENT}; }

}  // namespace Ombrel
