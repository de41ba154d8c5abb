#pragma once
#include <optional>

#include "host/animators/MaterialProperty.h"
#include "host/scene/SceneObject.h"

namespace Host {

// The thing that a property path names below some object. Writing what it has already changes nothing,
// and neither does writing to what has been destroyed.
class AnimatedProperty {
 public:
  static std::optional<AnimatedProperty> Find(SceneObject& root, const PropertyPath& path);

  bool HasNumbers() const { return _material ? _material->HasNumbers() : _kind < Kind::Active; }
  Vector4 Numbers() const;
  void SetNumbers(Vector4 numbers) const;                       // those that the path names
  Vector4 Between(Vector4 from, Vector4 to, float part) const;  // angles go the shorter way

  void SetStep(const Channel::Step& step);

 private:
  enum class Kind { Position, Rotation, Scale, Floats, Double, Int, Active, Enabled, Other };

  bool IsGone() const { return !_object || (_component.IsSet() && !_component); }
  bool FindIn(Component& component, const std::string& field);
  bool FindInMaterial(const MaterialPath& path);
  void SetField(const Channel::Step& step);
  void Store(Vector4 numbers) const;
  template <class V>
  V& FieldAs() const {
    return *static_cast<V*>(_address);
  }

  Kind _kind = Kind::Other;
  int _first = 0, _count = 0, _floatsInField = 0;
  Ref<SceneObject> _object;
  Ref<Component> _component;
  const FieldInfo* _field = nullptr;
  void* _address = nullptr;
  std::optional<MaterialProperty> _material;
  const Channel::Step* _lastStep = nullptr;
};

}  // namespace Host
