#pragma once
#include <array>
#include <optional>

#include "host/core/Event.h"
#include "host/scene/SceneObject.h"
#include "host/ui/Anchors.h"

namespace Host {

class Camera;

// Gives its object a rectangle that hangs in the parent's. The pivot is the object's position, and moving
// either moves the other. Writing one of anchors, pivot, anchored position and size delta keeps the numbers
// of the others. Every answer is right in the same call, also on inactive objects and in templates.
// One that has been given neither anchors nor a size fills its parent; a size alone centres it.
class RectTransform final : public Component {
 public:
  static void Describe(Description<RectTransform>& d);

  Vector2 AnchorMin() const { return CurrentAnchors().Min; }
  Vector2 AnchorMax() const { return CurrentAnchors().Max; }
  Vector2 Pivot() const { return _pivot.value_or(CurrentAnchors().Pivot); }
  void SetAnchorMax(Vector2 anchor) { SetAnchors(AnchorMin(), anchor); }
  void SetAnchors(Vector2 min, Vector2 max);
  void SetPivot(Vector2 pivot);

  Vector2 AnchoredPosition() const { return _anchoredPosition; }  // of the pivot, from its place between the anchors
  Vector2 SizeDelta() const { return _sizeDelta; }                // how much larger it is than the anchors' span
  void SetAnchoredPosition(Vector2 position);
  void SetSizeDelta(Vector2 delta);

  // Its lower left and upper right corners, each from its anchor. They read back exactly as written.
  Vector2 OffsetMin() const;
  Vector2 OffsetMax() const;
  void SetOffsetMin(Vector2 offset) { SetOffsets(offset, OffsetMax()); }
  void SetOffsetMax(Vector2 offset) { SetOffsets(OffsetMin(), offset); }
  void SetOffsets(Vector2 min, Vector2 max);
  void FillParent();

  const Rect& LocalRect() const { return _rect; }  // around the pivot
  Vector2 Size() const { return _rect.Size; }
  float Width() const { return _rect.Size.x; }
  float Height() const { return _rect.Size.y; }
  void SetSize(Vector2 size);  // both keep the anchors
  void SetSize(Axis axis, float size);

  Ref<RectTransform> Parent() const;            // none if the parent object has no rectangle
  std::array<Vector3, 4> WorldCorners() const;  // bottom left, top left, top right, bottom right

  // Where a pixel lies in the rectangle's plane; none if the view misses that. The camera is that of its
  // canvas or of the press: none for an overlay.
  std::optional<Vector3> ScreenToWorld(Vector2 pixel, const Ref<Camera>& camera) const;
  std::optional<Vector2> ScreenToLocal(Vector2 pixel, const Ref<Camera>& camera) const;
  Rect PixelBounds(const Ref<Camera>& camera) const;  // the upright box around it on the screen
  bool ContainsPixel(Vector2 pixel, const Ref<Camera>& camera) const;

  Event<> Resized;  // its local rectangle has changed, and those below have followed

  void OnFieldsSet() override;

 private:
  struct Offsets {
    Vector2 Min, Max;
  };

  void OnEnabled() override;
  void OnDisabled() override;
  void OnMoved() override;
  void OnParentChanged(Keep kept) override;

  Anchors CurrentAnchors() const { return _anchors.value_or(Anchors::Stretched()); }
  Rect AnchorSpan() const;  // in the parent's local space
  void CenterUnlessAnchored();
  void TakeMargin(const Insets& margin);
  void Reshape();
  void Place();

  std::optional<Anchors> _anchors;
  std::optional<Vector2> _pivot;
  Vector2 _anchoredPosition{0}, _sizeDelta{0};
  std::optional<Insets> _margin;   // a short-hand, used up when the fields are set
  bool _hasTakenPosition = false;  // its object's, once; copies must not do so again

  std::optional<Offsets> _writtenOffsets;
  Rect _rect;
  bool _isSetUp = false, _isPlacing = false;
};

}  // namespace Host
