#pragma once
#include "games/dog/Names.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld {

// Beside the camera: the two poses between which it cuts.
struct CameraPositions final : Host::Component {
  static void Describe(Host::Description<CameraPositions>& d) {
    d.Field("MainAreaTransform", &CameraPositions::MainAreaTransform)
        .Field("EndAreaTransform", &CameraPositions::EndAreaTransform);
  }

  Place MainAreaTransform, EndAreaTransform;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld
