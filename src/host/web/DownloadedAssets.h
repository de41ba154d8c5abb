#pragma once
#include <typeinfo>

#include "host/web/WebRequest.h"

// What the body of a finished request can be turned into: a `Shared<Texture>`, a `Shared<AudioClip>` or, for a
// bundle, the `Shared<Catalogue>` of its files. The bytes themselves tell their format.
namespace Host::DownloadedAssets {

bool Include(const std::type_info& type);
void ReadInto(void* value, const std::type_info& type, const WebRequest& request);  // a FormatException if it is none

}  // namespace Host::DownloadedAssets
