#pragma once
#include "host/Host.h"

namespace Ombrel::WordLayouts {

// The places of one seating of the shuttle.
struct ShuttleLayoutView final : Host::Component {
  static void Describe(Host::Description<ShuttleLayoutView>& d) {
    d.Name("Ombrel.Template.WordLayouts.ShuttleLayoutView")
        .Field("voxlingPosition", &ShuttleLayoutView::VoxlingPosition)
        .Field("tokenPosition", &ShuttleLayoutView::TokenPosition)
        .Field("tokenPositionsList", &ShuttleLayoutView::TokenPositionsList);
  }

  Host::Ref<Host::SceneObject> VoxlingPosition, TokenPosition;
  std::vector<Host::Ref<Host::SceneObject>> TokenPositionsList;  // in the order of the seats
};

}  // namespace Ombrel::WordLayouts
