#pragma once
#include "host/core/Event.h"
#include "host/scene/SceneObject.h"

// Components that tell plain objects what becomes of a scene object.
namespace Ombrel::UIServices::V1 {

namespace Events {
struct ViewDestroyedEventArgs {};
}  // namespace Events

namespace Interfaces {

// Something that tells when it is switched on or off.
class IActive {
 public:
  virtual ~IActive() = default;

  Host::Event<Host::Ref<IActive>> ActiveChanged;
  virtual bool IsActive() const = 0;
};

// Something that tells when it is destroyed.
class IDestructable {
 public:
  virtual ~IDestructable() = default;

  Host::Event<Host::Ref<Host::Component>, Events::ViewDestroyedEventArgs> Destroyed;
};

}  // namespace Interfaces

namespace Events {
using ActiveChangedHandler = decltype(Interfaces::IActive::ActiveChanged)::Handler;
using ViewDestroyedHandler = decltype(Interfaces::IDestructable::Destroyed)::Handler;
}  // namespace Events

namespace Core {

// Lets plain objects hear when its scene object is switched on or off.
class ActiveDispatcher final : public Host::Component, public virtual Interfaces::IActive {
 public:
  bool IsActive() const override { return Owner().IsActiveInHierarchy(); }

 private:
  void OnEnabled() override { ActiveChanged.Raise(this); }
  void OnDisabled() override { ActiveChanged.Raise(this); }
};

// Lets plain objects hear when its scene object is destroyed.
class DestructableDispatcher final : public Host::Component, public virtual Interfaces::IDestructable {
  void OnDestroyed() override { Destroyed.Raise(this, {}); }
};

}  // namespace Core
}  // namespace Ombrel::UIServices::V1
