#pragma once
#include <vector>

#include "host/container/Injected.h"
#include "host/core/OrderedMap.h"
#include "legacy/framework/ui/CursorResolver.h"
#include "legacy/framework/ui/Dispatchers.h"

namespace Ombrel::UIServices::V1 {
namespace Core {

// The picture that an object wants for one thing that the mouse does.
struct CursorBinding {
  std::string Name;
  CursorBindingType Type = CursorBindingType::Hover;

  bool operator==(const CursorBinding&) const = default;
};

// Knows over which objects the mouse pointer changes, and shows its pictures. Missing and destroyed objects are
// ignored.
class CursorService final : public Host::Object {
 public:
  using Bound = Host::Ref<Host::SceneObject>;

  explicit CursorService(Host::Injected<Interfaces::ICursorResolver> cursorResolver)
      : _cursorResolver(std::move(cursorResolver)) {}
  void Dispose() override { SetDefaultCursor(); }

  Interfaces::ICursorResolver& CursorResolver() const { return *_cursorResolver; }
  const std::string& ActiveCursorName() const { return _activeCursorName; }  // empty for the system's own
  void SetCursor(const std::string& cursorName);                             // an unknown name changes nothing
  void SetDefaultCursor();

  bool HasActiveBinding() const { return _hasActiveBinding; }  // looked at anew when a bound object is switched off
  bool HasBinding(const Bound& sceneObject) const;
  std::optional<CursorBinding> GetCustomBinding(const Bound& sceneObject, CursorBindingType cursorBindingType) const;
  void BindCustomCursor(const Bound& sceneObject, const CursorBinding& cursorBinding);
  void UnbindCustomCursor(const Bound& sceneObject, const CursorBinding& cursorBinding);
  void Bind(const Bound& sceneObject);    // to the resolver's usual pictures
  void Unbind(const Bound& sceneObject);  // from those and from its own

 private:
  bool IsBoundPlainly(const Bound& sceneObject) const;
  void BeginTracking(Host::SceneObject& sceneObject);
  void StopTracking(Host::SceneObject& sceneObject);
  void OnActiveChanged(Host::Ref<Interfaces::IActive> sender);
  void OnDestroyed(Host::Ref<Host::Component> sender, Events::ViewDestroyedEventArgs);
  void Forget(const Bound& sceneObject);
  void Reevaluate();

  Host::Injected<Interfaces::ICursorResolver> _cursorResolver;
  Host::OrderedMap<Bound, std::vector<CursorBinding>> _customBindings;
  std::vector<Bound> _defaultBindings;
  std::string _activeCursorName;
  bool _hasActiveBinding = false;
};

}  // namespace Core

namespace Interfaces {
using ICursorService = Core::CursorService;
}

}  // namespace Ombrel::UIServices::V1
