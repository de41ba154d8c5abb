#pragma once
#include <vector>

#include "host/looks/Material.h"

namespace Host {

// One shape of a picture, in its pixels.
struct Mark {
  Shared<Host::Texture> Texture;
};

}  // namespace Host
