#pragma once
#include "host/looks/Renderer.h"
#include "host/tweens/LookTweens.h"
#include "host/tweens/Tweens.h"

// The small motions with which several word layouts answer.
namespace Ombrel::WordLayouts {

// Shakes its head: "not this one".
inline Host::Tween Wiggle(Host::Ref<Host::SceneObject> object) {
  return Host::Tweens::PunchRotation(std::move(object), {0, 0, 20}, Host::Duration(0.75), 15, 0.55f);
}

// Slides the renderer's picture through once, from one rest to the next.
inline Host::Tween Gleam(Host::Renderer& overlay, Host::Duration length) {
  auto material = overlay.OwnMaterial();
  material->MainMap().Offset = {0, 0.43f};
  return Host::Tweens::Scroll(material, {0, 1.43f}, length);
}

}  // namespace Ombrel::WordLayouts
