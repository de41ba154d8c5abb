/*
 * Lays out again only the trees that were marked as changed, once in each frame's layout phase or
 * at once through RebuildNow. A mark climbs to the topmost object reached through layout groups.
 * Each rebuild finishes the width of the whole tree before the height, and for each axis goes up
 * from the children to prepare, then down from the root to arrange.
 */
#include "host/ui/Layout.h"

#include <algorithm>

#include "host/frame/Frames.h"
#include "host/ui/LayoutGroup.h"
#include "host/ui/LayoutHints.h"

namespace Host {

// Listeners to sizes may change things again; more rounds than this wait for the next frame.
static constexpr int MostRounds = 4;

template <class T>
static std::vector<T*> Enabled(const SceneObject& object) {
  std::vector<T*> found;
  for (auto& component : object.ComponentList())
    if (auto each = dynamic_cast<T*>(component.Get()); each && component->IsEnabled() && !component->IsDestroyed())
      found.push_back(each);
  return found;
}

// Children come first, so that a parent's rules find their sizes ready.
static void PrepareTree(const SceneObject& object, Axis axis) {
  for (auto& child : object.Children())
    if (child->IsActive()) PrepareTree(*child, axis);
  auto rules = Enabled<ILayoutRule>(object);
  for (auto rule : rules) rule->Prepare(axis);
  for (auto rule : rules) rule->SizeSelf(axis);  // for a parent that goes by its children's own sizes
}

// Parents come first: an object needs its final size before it can place its children.
static void ArrangeTree(const SceneObject& object, Axis axis) {
  auto rules = Enabled<ILayoutRule>(object);
  for (auto rule : rules) rule->SizeSelf(axis);
  for (auto rule : rules) rule->Arrange(axis);
  for (auto& child : object.Children())
    if (child->IsActive()) ArrangeTree(*child, axis);
}

Layout::Layout() { The<Frames>().On(Phase::Layout).Add({this, &Layout::RebuildAllChanged}); }

LayoutSize Layout::Measure(const SceneObject& object, Axis axis) {
  LayoutSize size;
  for (auto item : Enabled<ILayoutItem>(object)) {
    auto own = item->Measure(axis);
    size = {std::max(size.Min, own.Min), std::max(size.Preferred, own.Preferred),
            std::max(size.Flexible, own.Flexible)};
  }
  // Hints come after all items, so that they have the last word over the largest wishes.
  for (auto hints : Enabled<LayoutHints>(object)) size = hints->Overrule(size, axis);
  // A negative preferred size is left as it is, not raised to the minimum.
  if (size.Preferred >= 0) size.Preferred = std::max(size.Preferred, size.Min);
  return size;
}

void Layout::MarkChanged(const SceneObject& object) {
  if (object.IsDestroyed()) return;
  Ref<SceneObject> root = const_cast<SceneObject*>(&object);
  while (root->Parent() && !Enabled<LayoutGroup>(*root->Parent()).empty()) root = root->Parent();
  if (!root->IsActiveInHierarchy() || Enabled<ILayoutRule>(*root).empty()) return;
  if (std::find(_changed.begin(), _changed.end(), root) == _changed.end()) _changed.push_back(root);
}

void Layout::MarkResized(const SceneObject& object) {
  bool isOwnDoing = _rebuilding && object.IsWithin(*_rebuilding);
  // Sizes set by the running rebuild must not mark its tree again, or it would never settle. Only
  // the root's own new size is passed on, to a parent whose group goes by it.
  if (!isOwnDoing) return MarkChanged(object);
  if (&object == _rebuilding && object.Parent() && !Enabled<LayoutGroup>(*object.Parent()).empty())
    MarkChanged(*object.Parent());
}

void Layout::RebuildNow(RectTransform& root) {
  // This rebuild covers every mark inside the tree. They are dropped beforehand, so that marks
  // made during it remain.
  std::erase_if(_changed, [&](auto& each) { return !each || each->IsWithin(root.Owner()); });
  // Rebuilds can nest; the outer root is put back afterwards.
  auto outer = std::exchange(_rebuilding, &root.Owner());
  Guarded([&] {
    for (auto axis : {Axis::Horizontal, Axis::Vertical}) {
      PrepareTree(root.Owner(), axis);
      ArrangeTree(root.Owner(), axis);
    }
  });
  _rebuilding = outer;
}

void Layout::RebuildAllChanged() {
  for (int round = 0; round < MostRounds && !_changed.empty(); ++round) {
    // Taken out as a whole, so that what listeners mark meanwhile goes into the next round.
    auto roots = std::exchange(_changed, {});
    for (auto& root : roots) {
      auto holdsIt = [&](auto& other) { return other && other != root && root->IsWithin(*other); };
      // A root may have been destroyed by an earlier rebuild of this round, and one inside another
      // marked root is laid out with that.
      if (!root || std::any_of(roots.begin(), roots.end(), holdsIt)) continue;
      if (auto rect = root->Get<RectTransform>()) RebuildNow(*rect);
    }
  }
}

}  // namespace Host
