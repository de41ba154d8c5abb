/*
 * Converts between world, viewport and screen points, and enters running cameras in the list of
 * `Cameras`. Nearly all of it rests on `WorldSizeAt`, which says how much is seen at a depth, so
 * points, rays and the drawing matrix agree. Nothing is cached: pose, lens and view size are read
 * in each call.
 */
#include "host/cameras/Camera.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

#include "host/cameras/Cameras.h"
#include "host/scene/SceneObject.h"
#include "host/window/Screen.h"

namespace Host {

void Lens::Describe(Description<Lens>& d) {
  d.Field("orthographic", &Lens::IsOrthographic)
      .Field("halfHeight", &Lens::HalfHeight)
      .Field("fieldOfView", &Lens::FieldOfView)
      .Field("near", &Lens::Near)
      .Field("far", &Lens::Far)
      .Field("leastAspect", &Lens::LeastAspect);
}

void Camera::Describe(Description<Camera>& d) {
  d.Field("lens", &Camera::Lens)
      .Field("overlay", &Camera::IsOverlay)
      .Field("order", &Camera::Order)
      .Field("layers", &Camera::Layers)
      .Field("background", &Camera::Background)
      .Field("ground", &Camera::Ground)
      .Field("target", &Camera::Target)
      .Field("stack", &Camera::_stack);
}

void Camera::OnEnabled() { The<Cameras>()._running.push_back(this); }

void Camera::OnDisabled() { std::erase(The<Cameras>()._running, Ref(this)); }

std::vector<Ref<Camera>> Camera::Stack() const {
  auto stack = _stack;
  // Overlays that are gone are left out of the copy only; the stack itself drops them when it is
  // next changed.
  std::erase_if(stack, [](auto& overlay) { return !overlay; });
  return stack;
}

void Camera::AddOverlay(Ref<Camera> overlay) {
  // Removing it first keeps it from standing there twice and makes it the last.
  RemoveOverlay(overlay);
  _stack.push_back(overlay);
}

void Camera::RemoveOverlay(Ref<Camera> overlay) {
  std::erase_if(_stack, [&](auto& each) { return !each || each == overlay; });
}

bool Camera::HasOverlay(Ref<Camera> overlay) const {
  return std::find(_stack.begin(), _stack.end(), overlay) != _stack.end();
}

Vector2 Camera::ViewSize() const { return Target ? Vector2(Target->Size()) : The<Screen>().Size(); }

// The lens's height is spread over `height` pixels, not always over the whole view. At 768 x 1024
// with a least aspect of 4/3 that is min(1024, 576) = 576, so a half height of 4 shows 768 * 8 /
// 576 = 10.67 by 14.22 units. A target always counts with its full height.
Vector2 Camera::WorldSizeAt(float depth) const {
  float halfHeight = Lens.IsOrthographic ? Lens.HalfHeight : depth * std::tan(glm::radians(Lens.FieldOfView / 2));
  Vector2 view = ViewSize();
  float height = Target ? view.y : std::min(view.y, view.x / Lens.LeastAspect);
  return view * (2 * halfHeight / height);
}

float Camera::DepthOf(Vector3 worldPoint) const { return glm::dot(worldPoint - Owner().Position(), Owner().Forward()); }

Vector3 Camera::WorldToViewport(Vector3 worldPoint) const {
  // The conjugate undoes a rotation of unit length. The object's scale plays no part.
  Vector3 local = glm::conjugate(Owner().Rotation()) * (worldPoint - Owner().Position());
  Vector2 seen = WorldSizeAt(local.z);
  // At depth 0 a perspective view has no size, and dividing by it would give no usable number.
  return {seen.y == 0 ? Vector2(0) : Vector2(local) / seen + 0.5f, local.z};
}

Vector3 Camera::ViewportToWorld(Vector3 viewportPoint) const {
  Vector3 local((Vector2(viewportPoint) - 0.5f) * WorldSizeAt(viewportPoint.z), viewportPoint.z);
  return Owner().Position() + Owner().Rotation() * local;
}

Vector3 Camera::WorldToScreen(Vector3 worldPoint) const { return WorldToViewport(worldPoint) * Vector3(ViewSize(), 1); }

Vector3 Camera::ScreenToWorld(Vector3 screenPoint) const {
  return ViewportToWorld(screenPoint / Vector3(ViewSize(), 1));
}

Ray Camera::RayThrough(Vector2 screenPoint) const {
  // The offset from the middle at depth 1 is the slope of the ray. Orthographic rays are parallel,
  // so theirs is 0.
  Vector2 slope = Lens.IsOrthographic ? Vector2(0) : (screenPoint / ViewSize() - 0.5f) * WorldSizeAt(1);
  return {ScreenToWorld({screenPoint, Lens.Near}), Owner().Rotation() * glm::normalize(Vector3(slope, 1))};
}

Matrix Camera::ToWorld() const {
  return glm::translate(Matrix(1), Owner().Position()) * glm::mat4_cast(Owner().Rotation());
}

Matrix Camera::Projection() const {
  Vector2 half = WorldSizeAt(Lens.Near) / 2.f;
  auto project = Lens.IsOrthographic ? glm::orthoLH_ZO<float> : glm::frustumLH_ZO<float>;
  // Moves -1..1 to 0..2 and then scales by half the view: 0.2 in a view 800 high becomes 1.2 * 400
  // = 480. The shift comes first, though it is written last.
  Matrix toPixels = glm::translate(glm::scale(Matrix(1), Vector3(ViewSize() / 2.f, 1)), Vector3(1, 1, 0));
  return toPixels * project(-half.x, half.x, -half.y, half.y, Lens.Near, Lens.Far) * glm::inverse(ToWorld());
}

}  // namespace Host
