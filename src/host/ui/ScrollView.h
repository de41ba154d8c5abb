#pragma once
#include <optional>

#include "host/pointers/PointerHandlers.h"
#include "host/ui/RectComponent.h"

namespace Host {

// What happens at the ends of the content.
enum class ScrollEdges { Elastic, Clamped };

// Moves a content rectangle behind a viewport: by dragging, by the wheel, and on by itself after a fling.
// Content that is smaller than the viewport rests where its pivot says.
class ScrollView final : public RectComponent,
                         public virtual IPotentialDragHandler,
                         public virtual IBeginDragHandler,
                         public virtual IDragHandler,
                         public virtual IEndDragHandler,
                         public virtual IScrollHandler {
 public:
  static void Describe(Description<ScrollView>& d);

  bool ScrollsHorizontally = false, ScrollsVertically = true;
  ScrollEdges Edges = ScrollEdges::Elastic;
  bool HasInertia = true;
  float WheelStep = 80;  // units to a notch
  Vector2 Velocity{0};   // of the content, in units a second
  Event<Vector2> Moved;  // with the position, at most once a frame, whoever moved the content

  Ref<RectTransform> Content() const { return _content; }
  RectTransform& Viewport() const { return _viewport ? *_viewport : Rectangle(); }

  // (0, 0) shows the content's lower left, (1, 1) its upper right.
  Vector2 Position() const;
  void SetPosition(Axis axis, float position);

  void OnPotentialDrag(Pointer&) override { Velocity = {0, 0}; }
  void OnBeginDrag(Pointer& pointer) override;
  void OnDrag(Pointer& pointer) override;
  void OnEndDrag(Pointer& pointer) override;
  void OnScroll(Pointer& pointer) override;

 private:
  struct Grip {
    Shared<Pointer> Finger;
    Vector2 Point;     // where the finger was last, in the viewport
    Vector2 Slack{0};  // how much further it has pulled than the content has followed
  };

  void OnLateUpdate() override;
  void OnDisabled() override;
  void Coast(float seconds);
  Rect ContentBounds() const;                       // in the viewport, and at least as large as that
  Vector2 Overshoot(Vector2 shift = {0, 0}) const;  // how far beyond its ends it would be after that shift
  Vector2 FreeAxes() const { return {ScrollsHorizontally ? 1 : 0, ScrollsVertically ? 1 : 0}; }
  void Shift(Vector2 by);

  Ref<RectTransform> _content, _viewport;
  std::optional<Grip> _grip;
  Vector2 _dragged{0};  // in this frame
  std::optional<Vector2> _reportedPosition;
};

}  // namespace Host
