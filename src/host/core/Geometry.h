#pragma once
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

// Space has x to the right, y up and z away from the viewer. Angles are degrees.
namespace Host {

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Quaternion = glm::quat;
using Matrix = glm::mat4;

inline const Quaternion NoRotation{1, 0, 0, 0};

// An upright rectangle from its lower left corner.
struct Rect {
  Vector2 Min{0}, Size{0};

  Vector2 Max() const { return Min + Size; }
  Vector2 Center() const { return Min + Size * 0.5f; }
  bool Contains(Vector2 point) const {
    return point.x >= Min.x && point.y >= Min.y && point.x <= Max().x && point.y <= Max().y;
  }
  bool operator==(const Rect&) const = default;
};

// Turns about z, then x, then y. A positive y angle turns the forward axis (+z) toward +x.
Quaternion FromEuler(Vector3 degrees);
Vector3 ToEuler(Quaternion rotation);  // each in [0, 360), without noise
float WrapAngle(float degrees);        // into [0, 360)

// Points +z along `forward` and +y as near to `up` as it can.
Quaternion LookRotation(Vector3 forward, Vector3 up = {0, 1, 0});

// From `a` at 0 to `b` at 1, and on beyond them.
template <class V>
V Lerp(const V& a, const V& b, float part) {
  return a + (b - a) * part;
}

}  // namespace Host
