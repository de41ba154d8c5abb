#pragma once
#include "host/Host.h"

namespace Ombrel::WordLayouts {

// The places of one seating of the shuttle.
struct ShuttleLayoutView final : Host::Component {
  static void Describe(Host::Description<ShuttleLayoutView>& d) {
    d.Name("Ombrel.Template.WordLayouts.ShuttleLayoutView")
        .Field("voxlingPosition", &ShuttleLayoutView::voxlingPosition)
        .Field("tokenPosition", &ShuttleLayoutView::tokenPosition)
        .Field("tokenPositionsList", &ShuttleLayoutView::tokenPositionsList);
  }

  Host::Ref<Host::SceneObject> voxlingPosition, tokenPosition;
  std::vector<Host::Ref<Host::SceneObject>> tokenPositionsList;  // in the order of the seats
};

}  // namespace Ombrel::WordLayouts
