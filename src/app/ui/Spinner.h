#pragma once

#include "host/Host.h"

namespace Ombrel::Shell {

enum class RotationType { NoRotation, Positive, Negative };

// Turns its object round and round, from its start on.
class Spinner final : public Host::Component {
 public:
  static constexpr float SpinRotation = 359;

  static void Describe(Host::Description<Spinner>& d);
  static float GetAxisRotation(RotationType rotationType);  // in degrees a round

  Host::Duration RotateTimeSeconds{2};
  RotationType RotateX = RotationType::NoRotation, RotateY = RotationType::NoRotation, RotateZ = RotationType::Negative;

 private:
  void OnStart() override;
};

}  // namespace Ombrel::Shell
