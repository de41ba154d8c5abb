/*
 * Starts one endless local rotation whose direction is chosen for each axis.
 */
#include "app/ui/Spinner.h"

#include "host/tweens/Tweens.h"

namespace Ombrel::Shell {

using namespace Host;

void Spinner::Describe(Description<Spinner>& d) {
  d.Field("RotateTimeSeconds", &Spinner::RotateTimeSeconds)
      .Field("RotateX", &Spinner::RotateX)
      .Field("RotateY", &Spinner::RotateY)
      .Field("RotateZ", &Spinner::RotateZ);
}

float Spinner::GetAxisRotation(RotationType rotationType) {
  if (rotationType == RotationType::Positive) return SpinRotation;
  return rotationType == RotationType::Negative ? -SpinRotation : 0;
}

void Spinner::OnStart() {
  // With the default settings this is (0, 0, -359), a turn about Z alone.
  Vector3 angles(GetAxisRotation(RotateX), GetAxisRotation(RotateY), GetAxisRotation(RotateZ));
  // Linear easing keeps the speed even within a round; the settings are read here once.
  Tweens::SpinLocal(Owner(), angles, RotateTimeSeconds).With(Ease::Linear).Repeated(Tween::Endless);
}

}  // namespace Ombrel::Shell
