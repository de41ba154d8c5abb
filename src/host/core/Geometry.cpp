#include "host/core/Geometry.h"

#include <cmath>

namespace Host {

Quaternion FromEuler(Vector3 degrees) {
  auto turn = [](double angle, glm::dvec3 axis) { return glm::angleAxis(glm::radians(angle), axis); };
  return Quaternion(turn(degrees.y, {0, 1, 0}) * turn(degrees.x, {1, 0, 0}) * turn(degrees.z, {0, 0, 1}));
}

float WrapAngle(float degrees) {
  float wrapped = std::fmod(degrees, 360.f);
  if (wrapped < 0) wrapped += 360;
  return wrapped >= 360 || wrapped == 0 ? 0 : wrapped;
}

Vector3 ToEuler(Quaternion rotation) {
  auto m = glm::mat3_cast(glm::normalize(glm::dquat(rotation)));
  double level = std::hypot(m[2][0], m[2][2]);
  bool isUpright = level < 1e-6;  // then y and z turn about the same axis, and y takes it all
  auto clean = [](double radians) {
    return WrapAngle(static_cast<float>(std::round(glm::degrees(radians) * 1000) / 1000));
  };
  return {clean(std::atan2(-m[2][1], level)),
          clean(isUpright ? std::atan2(-m[0][2], m[0][0]) : std::atan2(m[2][0], m[2][2])),
          clean(isUpright ? 0 : std::atan2(m[0][1], m[1][1]))};
}

Quaternion LookRotation(Vector3 forward, Vector3 up) {
  if (glm::length(forward) == 0) return NoRotation;
  forward = glm::normalize(forward);
  auto right = glm::cross(up, forward);
  if (glm::length(right) < 1e-6f)
    right = std::abs(forward.x) < 0.9f ? Vector3(1, 0, 0) - forward * forward.x : glm::cross({0, 1, 0}, forward);
  right = glm::normalize(right);
  return glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward));
}

}  // namespace Host
