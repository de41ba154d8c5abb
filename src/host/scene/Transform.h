#pragma once
#include <cstdint>
#include <optional>

#include "host/core/Geometry.h"

namespace Host {

// Where a scene object is: relative to its parent ("local") and in the world. Every answer is right
// in the same call after any move or re-parenting.
class Transform {
 public:
  Vector3 LocalPosition() const { return _localPosition; }
  Quaternion LocalRotation() const { return _localRotation; }
  Vector3 LocalAngles() const { return _writtenAngles ? *_writtenAngles : ToEuler(_localRotation); }  // in [0, 360)
  Vector3 LocalScale() const { return _localScale; }
  void SetLocalPosition(Vector3 position);
  void SetLocalRotation(Quaternion rotation);
  void SetLocalAngles(Vector3 degrees);
  void SetLocalScale(Vector3 scale);

  Vector3 Position() const { return World().ToWorld[3]; }
  Quaternion Rotation() const { return World().Rotation; }
  Vector3 Angles() const { return ToEuler(Rotation()); }
  Vector3 Scale() const;  // along its own axes; a turned child of an unevenly scaled parent has no exact one
  void SetPosition(Vector3 position);
  void SetRotation(Quaternion rotation);
  void SetScale(Vector3 scale);

  Vector3 Right() const { return Rotation() * Vector3(1, 0, 0); }
  Vector3 Forward() const { return Rotation() * Vector3(0, 0, 1); }
  void LookAt(Vector3 point, Vector3 up = {0, 1, 0}) { SetRotation(LookRotation(point - Position(), up)); }

  const Matrix& LocalToWorld() const { return World().ToWorld; }
  Vector3 ToWorld(Vector3 localPoint) const { return LocalToWorld() * Vector4(localPoint, 1); }
  Vector3 ToLocal(Vector3 worldPoint) const;  // 0 along an axis of scale 0

  // For those who keep what they have computed: the first grows whenever this world pose may have
  // changed, the second with every switch, re-parenting and re-ordering of any object, the third with every move too.
  std::uint64_t PoseVersion() const { return World().Version; }
  static std::uint64_t TreeVersion() { return _treeChanges; }
  static std::uint64_t SceneVersion() { return _treeChanges + _moves; }

 protected:
  Transform() = default;
  ~Transform() = default;

  virtual const Transform* Above() const = 0;
  virtual void ForgetWorldPosesBelow() = 0;
  virtual void OnLocalPositionSet() = 0;
  void ForgetWorldPose();
  void TakeLocalPose(const Transform& other);
  static void CountTreeChange() { ++_treeChanges; }

 private:
  struct WorldPose {
    Matrix ToWorld{1};
    Quaternion Rotation = NoRotation;
    Vector3 Mirror{1};  // -1 for each of its axes that the scales down to here have flipped
    std::uint64_t Version = 0;
  };
  const WorldPose& World() const {
    if (!_isWorldKnown) ComputeWorld();
    return _world;
  }
  void ComputeWorld() const;
  Vector3 InheritedScale() const;

  Vector3 _localPosition{0}, _localScale{1};
  Quaternion _localRotation = NoRotation;
  std::optional<Vector3> _writtenAngles;
  mutable WorldPose _world;
  mutable bool _isWorldKnown = false;  // if it is not, neither is any below
  static inline std::uint64_t _treeChanges = 0, _moves = 0;
};

}  // namespace Host
