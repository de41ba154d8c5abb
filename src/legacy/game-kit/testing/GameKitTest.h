#pragma once
#include "legacy/sdk/testing/LegacyGameTest.h"

namespace Ombrel::Testing {

// The game model, the built-in content, and all services of the kit as a game's container would have them.
class GameKitTest : public LegacyGameTest {
 public:
  // A level camera that sees 100 pixels to a unit, with the origin in the middle of the screen; fingers reach
  // the colliders before it.
  Host::Ref<Host::SceneObject> AddCamera();

 protected:
  GameKitTest();
};

MATCHER_P3(IsAt, x, y, z, "") { return glm::distance(arg, Host::Vector3(x, y, z)) < 0.002f; }

}  // namespace Ombrel::Testing
