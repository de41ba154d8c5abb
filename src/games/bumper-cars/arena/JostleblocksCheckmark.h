#pragma once
#include "legacy/util/scene/TransformExtensions.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// The mark of one round on the robot's sign: green if it went well, else grey.
class JostleblocksCheckmark final : public Host::Component {
 public:
  static void Describe(Host::Description<JostleblocksCheckmark>& d) {
    d.Field("_greenCheckmark", &JostleblocksCheckmark::_greenCheckmark)
        .Field("_greyCheckmark", &JostleblocksCheckmark::_greyCheckmark);
  }

  void TurnOn(bool correct) { TransformExtensions::PopOpen(correct ? _greenCheckmark : _greyCheckmark); }

 private:
  void OnCreated() override {
    for (auto& mark : {_greenCheckmark, _greyCheckmark}) mark->SetLocalScale(Host::Vector3(0));
  }

  Host::Ref<Host::SceneObject> _greenCheckmark, _greyCheckmark;
};

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
