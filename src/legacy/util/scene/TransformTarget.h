/*
 * Lets the scene helpers take an object, a reference, a component or a holder of one through a
 * single parameter type. The constructors are implicit for that reason, and a target may hold no
 * object, which its users have to check.
 */
#pragma once
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::Utilities {

// A scene object, named by itself or by one of its components.
class TransformTarget {
 public:
  TransformTarget(std::nullptr_t) {}
  TransformTarget(Host::SceneObject& object) : _object(object) {}
  TransformTarget(Host::Ref<Host::SceneObject> object) : _object(std::move(object)) {}
  TransformTarget(const Host::Component* component) : _object(component ? &component->Owner() : nullptr) {}
  template <Host::HolderOf<const Host::Component> Holder>
  TransformTarget(const Holder& component) : TransformTarget(component.Get()) {}

  const Host::Ref<Host::SceneObject>& Object() const { return _object; }

 private:
  Host::Ref<Host::SceneObject> _object;
};

}  // namespace Ombrel::Keldra::Reading::Utilities
