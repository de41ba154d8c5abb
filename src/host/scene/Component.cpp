#include "host/scene/Component.h"

#include "host/container/Container.h"
#include "host/scene/ComponentLoop.h"
#include "host/scene/SceneObject.h"
#include "host/scene/Scenes.h"
#include "host/scene/TemplateReader.h"

namespace Host {

std::string Component::Text() const {
  return Format("{0} ({1})", _owner.IsThere() ? _owner->Name() : "destroyed", _type->Name);
}

void Component::SetEnabled(bool isEnabled) {
  if (std::exchange(_isEnabled, isEnabled) != isEnabled && !_hasEnded) Refresh();
}

void Component::Inject(Container& container) {
  if (!std::exchange(_isInjected, true)) container.Inject(*this, *_type);
}

void Component::SetFields(const Json& members) {
  TemplateReader::ReadFields(*this, members);
  OnFieldsSet();
}

void Component::Destroy() {
  if (IsDestroyed()) return;
  MarkDestroyed();
  The<Scenes>()._destroyedComponents.push_back(this);
}

void Component::DestroyNow() {
  Destroy();
  End();
}

void Component::OnUpdate() {
  _wantsUpdates = false;
  The<ComponentLoop>()._updating.Leave(_updatePlace);
}

void Component::OnLateUpdate() {
  _wantsLateUpdates = false;
  The<ComponentLoop>()._lateUpdating.Leave(_lateUpdatePlace);
}

bool Component::ShouldRun() const { return _isEnabled && !_isBroken && !_hasEnded && Owner().IsActiveInHierarchy(); }

void Component::Refresh() {
  if (!_isCreated && !IsDestroyed() && Owner().IsActiveInHierarchy()) {
    _isCreated = true;
    _isBroken = true;  // and so silent, should the callback switch it off and on
    _isBroken = !Guarded([&] { OnCreated(); });
  }
  if (!ShouldRun()) return Sleep();
  if (IsRunning() || IsDestroyed()) return;
  The<ComponentLoop>().Add(*this);
  Guarded([&] { OnEnabled(); });
}

void Component::Sleep() {
  if (!IsRunning()) return;
  The<ComponentLoop>().Remove(*this);
  Guarded([&] { OnDisabled(); });
}

void Component::End() {
  if (std::exchange(_hasEnded, true)) return;
  MarkDestroyed();
  Sleep();
  _lifetime.Cancel();
  if (_isCreated || (_isInjected && !_type->Injections.empty())) Guarded([&] { OnDestroyed(); });
}

}  // namespace Host
