#pragma once
#include "host/core/Roster.h"
#include "host/frame/Facility.h"
#include "host/scene/Component.h"

namespace Host {

// The running components, and the callbacks that a frame owes them.
class ComponentLoop final : public Facility {
 public:
  void Start();  // of those that have not had theirs, also those that these make
  void Update();
  void LateUpdate();
  Roster<Component>& Running() { return _running; }

 private:
  friend class Component;
  void Add(Component& component);
  void Remove(Component& component);
  void JoinUpdates(Component& component);

  Roster<Component> _running, _starting, _updating, _lateUpdating;
};

}  // namespace Host
