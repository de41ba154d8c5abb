#pragma once
#include "host/container/Container.h"
#include "host/scene/Component.h"

namespace Host {

// A component that adds bindings to its scene's container while the scene loads. Its fields are set by
// then, but nothing of the scene is injected or created.
class Installer : public Component {
 public:
  virtual void InstallBindings(Container& container) = 0;
};

}  // namespace Host
