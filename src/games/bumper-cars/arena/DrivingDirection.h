#pragma once
#include <cmath>

#include "host/core/Geometry.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// A heading on the floor, both as a vector and as the yaw in degrees that points a car's nose, its -x, that way.
class DrivingDirection {
 public:
  Host::Vector3 Direction() const { return _direction; }
  float Rotation() const { return _rotation; }

  // A vector without a direction on the floor leaves the heading as it is.
  void Set(Host::Vector3 newDirection) {
    newDirection.y = 0;
    if (glm::length(newDirection) < 1e-6f) return;
    _direction = glm::normalize(newDirection);
    _rotation = glm::degrees(std::atan2(_direction.z, -_direction.x));
  }
  void Set(float newRotation) {
    _rotation = newRotation;
    _direction = {-std::cos(glm::radians(newRotation)), 0, std::sin(glm::radians(newRotation))};
  }

 private:
  Host::Vector3 _direction{-1, 0, 0};
  float _rotation = 0;
};

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
