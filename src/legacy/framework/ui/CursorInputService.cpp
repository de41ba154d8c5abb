/*
 * Each frame turns the mouse's position and button into a state, finds the topmost object under it
 * and passes a cursor name to the cursor service. The flags are set first, then read, then reset,
 * so the three steps of the update must keep their order.
 */
#include "legacy/framework/ui/CursorInputService.h"

#include <algorithm>

#include "host/pointers/Pointers.h"
#include "legacy/framework/ioc/Container.h"

using namespace Host;

namespace Ombrel::UIServices::V1::Core {

using Interfaces::ICursorSortingStrategy;

std::vector<PointerHit> CursorSortingStrategy::Sort(const std::vector<PointerHit>& results) const {
  std::vector<PointerHit> sorted;
  // An object with three components yields three equal entries, and one with none drops out.
  for (auto& hit : results) sorted.insert(sorted.end(), hit.Target->GetAll().size(), hit);
  std::stable_sort(sorted.begin(), sorted.end(), [](auto& a, auto& b) {
    return std::pair(a.SortingOrder, a.Depth) > std::pair(b.SortingOrder, b.Depth);
  });
  return sorted;
}

void CursorInputService::Describe(Description<CursorInputService>& d) {
  d.Mark(Injects<&CursorInputService::_cursorService, &CursorInputService::_cursorResolver>())
      .Mark(InjectsProperty<&CursorInputService::FindSortingStrategy>());
}

void CursorInputService::FindSortingStrategy(Injected<IContainer> container) {
  // The strategy is optional: without a binding the field stays empty and the hits keep the order
  // in which they came.
  if (container->HasBindingFor<ICursorSortingStrategy>())
    _cursorSortingStrategy = container->Resolve<ICursorSortingStrategy>();
}

void CursorInputService::OnCreated() { Owner().SurviveSceneLoads(); }

void CursorInputService::OnUpdate() {
  if (!_cursorService) return;  // it may outlive its container
  CheckMouseState();
  Process();
  ResetForFrame();
}

void CursorInputService::CheckMouseState() {
  auto position = The<Pointers>().Position();
  _isMouseDown = The<Pointers>().IsHeld();
  _didMove = position != std::exchange(_lastMousePosition, position);
  // Once begun, a drag lasts until the button is released, even through frames in which the mouse
  // rests.
  _isDragging = _isMouseDown && (_isDragging || _didMove);
}

void CursorInputService::Process() {
  auto hits = The<Pointers>().HitsAt(The<Pointers>().Position());
  if (_cursorSortingStrategy) hits = _cursorSortingStrategy->Sort(hits);
  // Only the first hit counts, so an unbound object in front hides a bound one behind it.
  if (hits.empty() || !_cursorService->HasBinding(hits.front().Target)) return _cursorService->SetDefaultCursor();

  auto custom = _cursorService->GetCustomBinding(hits.front().Target, State());
  _cursorService->SetCursor(custom ? custom->Name : _cursorResolver->GetDefaultCursor(State()));
}

CursorBindingType CursorInputService::State() const {
  if (!_isMouseDown) return CursorBindingType::Hover;
  return _isDragging ? CursorBindingType::Drag : CursorBindingType::Click;
}

}  // namespace Ombrel::UIServices::V1::Core
