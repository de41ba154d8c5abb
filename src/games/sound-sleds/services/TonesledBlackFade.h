#pragma once
#include "host/looks/Renderer.h"
#include "host/scene/SceneObject.h"
#include "host/tweens/LookTweens.h"

namespace Ombrel::Keldra::Reading::Tonesled {

// Darkens the world behind a tile or token that is shown in front of the camera.
class TonesledBlackFade final : public Host::Object {
 public:
  static constexpr float Dark = 0.7f, Clear = 0;

  void SetSceneObject(Host::SceneObject& overlay) { _material = overlay.Get<Host::Renderer>()->OwnMaterial(); }
  void FadeTo(float alpha, Host::Duration time, Host::Duration delay = {}) {
    Host::Tweens::Tint(_material, _material->MainColor().WithAlpha(alpha), time).After(delay);
  }

 private:
  Host::Shared<Host::Material> _material;
};

using ITonesledBlackFade = TonesledBlackFade;

}  // namespace Ombrel::Keldra::Reading::Tonesled
