#pragma once
#include <vector>

#include "host/frame/Facility.h"
#include "host/ui/RectTransform.h"

namespace Host {

// The room that something asks for along one axis. A negative number says nothing.
struct LayoutSize {
  float Min = -1, Preferred = -1;
  float Flexible = -1;  // its share of what is left over
};

// A component that has a say in how large its object is laid out. Widths are settled before heights are asked.
class ILayoutItem {
 public:
  virtual ~ILayoutItem() = default;
  virtual LayoutSize Measure(Axis axis) { return {}; }
};

// A component that sizes its own rectangle or places its children.
class ILayoutRule {
 public:
  virtual ~ILayoutRule() = default;
  virtual void Prepare(Axis axis) {}   // children before parents
  virtual void SizeSelf(Axis axis) {}  // after it is prepared, and again before it arranges
  virtual void Arrange(Axis axis) {}   // parents before children
};

// Lays out, once a frame, what has changed since the last. Components that are switched off have no say.
class Layout final : public Facility {
 public:
  Layout();

  // What the object's components ask for together: the largest of each, unless its `LayoutHints` say otherwise.
  static LayoutSize Measure(const SceneObject& object, Axis axis);

  void MarkChanged(const SceneObject& object);  // its wishes, or its children, are not what they were
  void MarkResized(const SceneObject& object);  // the same, unless laying out is what resized it

  void RebuildNow(RectTransform& root);  // with everything below it, active or not
  void RebuildAllChanged();

 private:
  std::vector<Ref<SceneObject>> _changed;
  const SceneObject* _rebuilding = nullptr;
};

}  // namespace Host
