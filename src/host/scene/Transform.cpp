#include "host/scene/Transform.h"

#include <cmath>
#include <utility>

namespace Host {

static Vector3 Divided(Vector3 value, Vector3 by, Vector3 whereZero) {
  for (int i = 0; i < 3; ++i) value[i] = std::abs(by[i]) < 1e-20f ? whereZero[i] : value[i] / by[i];
  return value;
}

// A rotation as it looks in a mirror. Its own inverse.
static Quaternion Mirrored(Quaternion q, Vector3 mirror) {
  return {q.w, q.x * mirror.y * mirror.z, q.y * mirror.x * mirror.z, q.z * mirror.x * mirror.y};
}

void Transform::SetLocalPosition(Vector3 position) {
  if (std::exchange(_localPosition, position) == position) return;
  ForgetWorldPose();
  OnLocalPositionSet();
}

void Transform::SetLocalRotation(Quaternion rotation) {
  if (rotation == _localRotation) return;
  _localRotation = glm::normalize(rotation);
  _writtenAngles.reset();
  ForgetWorldPose();
}

void Transform::SetLocalAngles(Vector3 degrees) {
  Vector3 wrapped{WrapAngle(degrees.x), WrapAngle(degrees.y), WrapAngle(degrees.z)};
  if (_writtenAngles == wrapped) return;
  SetLocalRotation(FromEuler(wrapped));
  _writtenAngles = wrapped;
}

void Transform::SetLocalScale(Vector3 scale) {
  if (std::exchange(_localScale, scale) != scale) ForgetWorldPose();
}

void Transform::SetPosition(Vector3 position) {
  if (Position() == position) return;
  SetLocalPosition(Above() ? Above()->ToLocal(position) : position);
  // It reads back as it was written, whatever the way through the parents has rounded.
  auto error = glm::length(Position() - position);
  if (error == 0 || error > 1e-3f * (1 + glm::length(position))) return;
  _world.ToWorld[3] = Vector4(position, 1);
  ++_world.Version;
  ForgetWorldPosesBelow();
}

void Transform::SetRotation(Quaternion rotation) {
  if (!Above()) return SetLocalRotation(rotation);
  auto& above = Above()->World();
  SetLocalRotation(Mirrored(glm::conjugate(above.Rotation) * rotation, above.Mirror));
}

Vector3 Transform::InheritedScale() const {
  if (!Above()) return Vector3(1);
  auto axes =
      glm::mat3_cast(glm::conjugate(Rotation())) * glm::mat3(Above()->LocalToWorld()) * glm::mat3_cast(_localRotation);
  Vector3 scale{axes[0][0], axes[1][1], axes[2][2]};
  for (int i = 0; i < 3; ++i)  // turning alone must not make sizes drift
    if (std::abs(std::abs(scale[i]) - 1) < 1e-5f) scale[i] = std::round(scale[i]);
  return scale;
}

Vector3 Transform::Scale() const { return InheritedScale() * _localScale; }

void Transform::SetScale(Vector3 scale) { SetLocalScale(Divided(scale, InheritedScale(), _localScale)); }

Vector3 Transform::ToLocal(Vector3 worldPoint) const {
  auto inParent = Above() ? Above()->ToLocal(worldPoint) : worldPoint;
  return Divided(glm::conjugate(_localRotation) * (inParent - _localPosition), _localScale, Vector3(0));
}

void Transform::TakeLocalPose(const Transform& other) {
  _localPosition = other._localPosition;
  _localRotation = other._localRotation;
  _writtenAngles = other._writtenAngles;
  _localScale = other._localScale;
  ForgetWorldPose();
}

void Transform::ForgetWorldPose() {
  ++_moves;
  if (std::exchange(_isWorldKnown, false)) ForgetWorldPosesBelow();
}

void Transform::ComputeWorld() const {
  static const WorldPose origin;
  auto& above = Above() ? Above()->World() : origin;
  Matrix local = glm::mat4_cast(_localRotation);
  for (int i = 0; i < 3; ++i) {
    local[i] *= _localScale[i];
    _world.Mirror[i] = _localScale[i] < 0 ? -above.Mirror[i] : above.Mirror[i];
  }
  local[3] = Vector4(_localPosition, 1);
  _world.ToWorld = above.ToWorld * local;
  _world.Rotation = above.Rotation * Mirrored(_localRotation, above.Mirror);
  ++_world.Version;
  _isWorldKnown = true;
}

}  // namespace Host
