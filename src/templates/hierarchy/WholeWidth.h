#pragma once
#include "host/cameras/Camera.h"
#include "host/scene/Component.h"

namespace Ombrel::Templates {

// On a screen narrower than 4:3, the camera beside it sees more above and below, and not less at its sides.
class WholeWidth final : public Host::Component {
 public:
  static void Describe(Host::Description<WholeWidth>&) {}

 private:
  void OnCreated() override;
  void OnDestroyed() override;
  void Fit();

  Host::Lens _lens;
};

}  // namespace Ombrel::Templates
