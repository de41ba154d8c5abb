#pragma once
#include <optional>
#include <vector>

#include "host/core/Ray.h"
#include "host/looks/Texture.h"
#include "host/scene/Component.h"
#include "host/scene/Layer.h"

namespace Host {

// How a camera sees.
struct Lens {
  static void Describe(Description<Lens>& d);

  bool IsOrthographic = false;
  float HalfHeight = 5;    // of an orthographic view, in units
  float FieldOfView = 60;  // of a perspective one, from bottom to top
  float Near = 0.3f, Far = 1000;
  float LeastAspect = 4.f / 3;  // a narrower screen shows more above and below, and not less at the sides
};

// Looks along its object's forward axis. A base camera fills the screen or its target; an overlay camera
// is drawn only as part of a base camera's stack. All answers are right in the same call after any move.
// Screen points are pixels from the lower left, with the depth in units in front of the camera as z.
class Camera final : public Component {
 public:
  static void Describe(Description<Camera>& d);

  Host::Lens Lens;
  bool IsOverlay = false;
  int Order = 0;  // among base cameras, the higher on top
  LayerMask Layers = LayerMask::Everything();
  Color Background = Color::Black();  // of a base camera; a clear one leaves what lies below
  std::optional<Color> Ground;        // in the lower half, in place of the background
  Shared<Texture> Target;             // drawn into instead of the screen

  std::vector<Ref<Camera>> Stack() const;  // its overlays, the later on top
  void AddOverlay(Ref<Camera> overlay);    // as the last, also if it was there
  void RemoveOverlay(Ref<Camera> overlay);
  bool HasOverlay(Ref<Camera> overlay) const;

  Vector2 ViewSize() const;                // in pixels
  Vector2 WorldSizeAt(float depth) const;  // what it sees there, in units
  float DepthOf(Vector3 worldPoint) const;
  Vector3 WorldToScreen(Vector3 worldPoint) const;
  Vector3 ScreenToWorld(Vector3 screenPoint) const;
  Vector3 WorldToViewport(Vector3 worldPoint) const;  // as the screen, but from 0 to 1
  Vector3 ViewportToWorld(Vector3 viewportPoint) const;
  Ray RayThrough(Vector2 screenPoint) const;  // from the near plane on

  Matrix ToWorld() const;     // its pose, without scale
  Matrix Projection() const;  // from the world, as a draw list takes it

 protected:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  std::vector<Ref<Camera>> _stack;
};

}  // namespace Host
