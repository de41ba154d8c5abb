#pragma once
#include <vector>

#include "host/scene/SceneObject.h"

namespace Ombrel::Reading::Pieces {

// Makes a figure as wide as one number says, so that all its sizes can be derived from one template.
class PieceWidth final : public Host::Component {
 public:
  static void Describe(Host::Description<PieceWidth>& d);

  void OnFieldsSet() override;

 private:
  // Objects that keep a distance from the figure's sides; a negative one lies outside.
  struct Parts {
    static void Describe(Host::Description<Parts>& d);
    float Margin = 0;
    std::vector<Host::Ref<Host::SceneObject>> Stretched;  // with a sprite, a label or a box, each of a stated size
    std::vector<Host::Ref<Host::SceneObject>> Shifted;    // these stay on their side of the middle
  };

  float _width = 1;
  std::vector<Parts> _parts;
};

}  // namespace Ombrel::Reading::Pieces
