#pragma once
#include "host/assets/Catalogue.h"

namespace Ombrel {

// The same content without the components, tracks, markers and behaviours whose classes are not registered, and the
// calls to them: with only the host's types, all that is seen and heard and nothing that thinks. Files that change are
// copied into `folder`.
Host::Shared<Host::Catalogue> SceneryOf(const Host::Catalogue& content, const Host::Files::Path& folder);

}  // namespace Ombrel
