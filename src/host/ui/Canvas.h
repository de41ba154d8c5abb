#pragma once
#include <optional>

#include "host/cameras/Camera.h"
#include "host/drawing/Drawable.h"
#include "host/ui/CanvasContent.h"
#include "host/ui/RectTransform.h"

namespace Host {

enum class CanvasMode {
  Overlay,  // over everything; its world units are the screen's pixels
  Camera,   // fills its camera's view at a distance; without a camera it is an overlay
  World,    // a rectangle like any other, wherever its object is
};

// Shows the graphics on and below its object, in the order of the hierarchy. The outermost canvas decides
// mode, camera and scale; a nested one can give its part a sorting order, a raycaster, or hide it.
class Canvas final : public Drawable {
 public:
  static void Describe(Description<Canvas>& d);

  CanvasMode Mode() const { return Root()._mode; }
  void SetMode(CanvasMode mode);
  Ref<Camera> WorldCamera() const { return Root()._camera; }
  void SetWorldCamera(Ref<Camera> camera);
  Ref<Camera> ViewCamera() const;  // through which pointers reach it; none for an overlay

  int SortingOrder() const;
  void SetSortingOrder(std::optional<int> order);  // none: a nested one is drawn in its place among the others
  bool HasOwnSortingOrder() const { return _sortingOrder.has_value(); }

  // The canvas is scaled so that a rectangle of the reference size just fits on the screen; with a match,
  // so that its width (0) or its height (1) does, or in between. A reference size of 0 counts in pixels.
  Vector2 ReferenceSize() const { return _referenceSize; }
  void SetReferenceSize(Vector2 size);
  std::optional<float> Match() const { return _match; }
  void SetMatch(std::optional<float> match);
  float ScaleFactor() const;  // pixels to a unit

  Canvas& Root() const;  // the outermost: itself, unless it is nested
  RectTransform& Rectangle() const { return *Owner().Get<RectTransform>(); }
  const std::vector<CanvasContent::Entry>& Content() const;  // all of its root's
  void Fit();                                                // happens by itself once a frame

  DrawOrder Order() const override;
  void Draw(DrawList& list) override;
  void OnFieldsSet() override;

 private:
  struct Pose {
    Vector3 Position{0};
    Quaternion Rotation = NoRotation;
    float Scale = 0;
    std::uint64_t Version = 0;  // of its object, once that had taken it
    bool operator==(const Pose&) const = default;
  };

  void OnEnabled() override;
  void OnDisabled() override;
  void TellSwitched();
  bool IsOverlay() const;
  Vector2 ViewSize() const;
  Pose WantedPose() const;

  CanvasMode _mode = CanvasMode::Overlay;
  Ref<Camera> _camera;
  float _distance = 10;
  std::optional<int> _sortingOrder;
  Vector2 _referenceSize{1280, 720};
  std::optional<float> _match;

  Pose _pose;
  CanvasContent _content;
  mutable Ref<Canvas> _root;
  mutable std::uint64_t _versionOfRoot = 0;  // the canvases' when it was looked up
  RosterPlace _place;
};

}  // namespace Host
