#pragma once
#include <vector>

#include "host/pointers/Pointer.h"
#include "legacy/framework/ioc/Contracts.h"
#include "legacy/framework/ui/CursorService.h"

namespace Ombrel::UIServices::V1 {
namespace Interfaces {

// Decides which of the things under the mouse counts as the topmost.
class ICursorSortingStrategy {
 public:
  virtual ~ICursorSortingStrategy() = default;

  virtual std::vector<Host::PointerHit> Sort(const std::vector<Host::PointerHit>& results) const = 0;
};

}  // namespace Interfaces

namespace Core {

// The highest sorting order first, then the highest depth; each hit once for every component of its object.
class CursorSortingStrategy final : public Host::Object, public virtual Interfaces::ICursorSortingStrategy {
 public:
  std::vector<Host::PointerHit> Sort(const std::vector<Host::PointerHit>& results) const override;
};

// Looks once a frame what the mouse does and what is topmost under it, and has the fitting pointer shown. It survives
// scene loads, and uses a sorting strategy if one is bound.
class CursorInputService : public Host::Component {
 public:
  static void Describe(Host::Description<CursorInputService>& d);

 protected:
  virtual void CheckMouseState();
  virtual void Process();
  virtual void ResetForFrame() { _didMove = false; }

  bool _isMouseDown = false, _isDragging = false, _didMove = false;

 private:
  void FindSortingStrategy(Host::Injected<IContainer> container);
  void OnCreated() override;
  void OnUpdate() override;
  CursorBindingType State() const;

  Host::Injected<Interfaces::ICursorService> _cursorService;
  Host::Injected<Interfaces::ICursorResolver> _cursorResolver;
  Host::Injected<Interfaces::ICursorSortingStrategy> _cursorSortingStrategy;
  Host::Vector2 _lastMousePosition{0};
};

}  // namespace Core

namespace Interfaces {
using ICursorInputService = Core::CursorInputService;
}

}  // namespace Ombrel::UIServices::V1
