/*
 * Widens the camera's view on narrow screens, at creation and after each resize.
 */
#include "templates/hierarchy/WholeWidth.h"

#include <cmath>

#include "host/window/Screen.h"

namespace Ombrel::Templates {

using namespace Host;

static constexpr float LeastAspect = 1.33f;

void WholeWidth::OnCreated() {
  // Each fit starts from this untouched lens, so repeated resizes don't add up.
  _lens = Owner().Get<Camera>()->Lens;
  Fit();
  The<Screen>().Resized.Add({this, &WholeWidth::Fit});
}

void WholeWidth::OnDestroyed() { The<Screen>().Resized.Remove({this, &WholeWidth::Fit}); }

void WholeWidth::Fit() {
  Lens lens = _lens;
  const Vector2 screen = The<Screen>().Size();
  // At 768 x 1024 this is 1.33 * 1024 / 768, about 1.77, so a half height of 4 becomes about 7.09.
  const float growth = LeastAspect * screen.y / screen.x;
  if (growth > 1) {
    lens.HalfHeight *= growth;
    // The visible height grows with the tangent of half the angle, not with the angle itself.
    lens.FieldOfView = glm::degrees(2 * std::atan(growth * std::tan(glm::radians(lens.FieldOfView / 2))));
  }
  Owner().Get<Camera>()->Lens = lens;
}

}  // namespace Ombrel::Templates
