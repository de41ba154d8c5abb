#include "host/scene/ComponentLoop.h"

#include "host/frame/Standstill.h"

namespace Host {

void ComponentLoop::Start() {
  while (_starting.Count() > 0) {
    _starting.Walk([this](Component& component) {
      _starting.Leave(component._startPlace);
      if (component.IsDestroyed()) return;
      component._isStarted = true;
      JoinUpdates(component);
      component.OnStart();
    });
  }
}

void ComponentLoop::Update() {
  _updating.Walk([&standstill = The<Standstill>()](Component& component) {
    if (!standstill.Holds(component)) component.OnUpdate();
  });
}

void ComponentLoop::LateUpdate() {
  _lateUpdating.Walk([&standstill = The<Standstill>()](Component& component) {
    if (!standstill.Holds(component)) component.OnLateUpdate();
  });
}

void ComponentLoop::Add(Component& component) {
  _running.Join(component, component._runningPlace);
  if (component._isStarted)
    JoinUpdates(component);
  else
    _starting.Join(component, component._startPlace);
}

void ComponentLoop::Remove(Component& component) {
  _running.Leave(component._runningPlace);
  _starting.Leave(component._startPlace);
  _updating.Leave(component._updatePlace);
  _lateUpdating.Leave(component._lateUpdatePlace);
}

void ComponentLoop::JoinUpdates(Component& component) {
  if (component._wantsUpdates) _updating.Join(component, component._updatePlace);
  if (component._wantsLateUpdates) _lateUpdating.Join(component, component._lateUpdatePlace);
}

}  // namespace Host
