#pragma once
#include <vector>

#include "host/looks/Renderer.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Reading::Pieces {

// Lets the other pictures of a figure follow the one renderer that code knows: they wear its materials, and
// the objects of an effect are on while its material says so (see `BodyEffects`).
class BodyParts final : public Host::Component {
 public:
  static void Describe(Host::Description<BodyParts>& d);

 private:
  using Renderers = std::vector<Host::Ref<Host::Renderer>>;
  using Objects = std::vector<Host::Ref<Host::SceneObject>>;

  void OnLateUpdate() override;
  void ShowGleamFactor(float factor);
  void ShowOutlinePower(float power);

  Host::Ref<Host::Renderer> _body;
  Renderers _likeFace, _likeBack;  // its first material, and its second
  Objects _outline, _gleam, _glow, _pulse;
  Objects _twinkles;  // of the gleam; its factor sizes them
};

}  // namespace Ombrel::Reading::Pieces
