#pragma once
#include <string>

#include "host/cameras/Camera.h"
#include "host/looks/Renderer.h"
#include "host/scene/SceneObject.h"
#include "host/tweens/Curve.h"

namespace Ombrel::Keldra::Reading::HelpingHand {

// Keeps a shadow behind the hand, as if a lamp stood at the screen's upper left: the further the hand is from
// there, the larger and fainter its shadow.
class HelpingHandShadow final : public Host::Component {
 public:
  static void Describe(Host::Description<HelpingHandShadow>& d);

  void Initialize();  // finds the main camera; without one the shadow stays still

 private:
  void OnUpdate() override;
  void Follow();
  void ShiftByLight(Host::Vector2 fromCenter);
  void FallOff(float fromTopLeft);

  Host::Ref<Host::Camera> _camera;
  Host::Ref<Host::SceneObject> _handMotionTransform, _handFollowerTransform, _shadowManipulator;
  Host::Ref<Host::Renderer> _shadowRenderer;

  Host::Vector2 _shadowOffset{0};
  float _maxOffsetDistance = 0;
  Host::Curve _horizontalOffset = Host::Curve::Constant(1);  // from -1 to 1 across the screen
  Host::Curve _verticalOffset = Host::Curve::Constant(1);
  Host::Curve _scaleFalloff{
      std::vector<Host::Curve::Key>{{0, 1}, {1, 1.5f}}};  // from the upper left corner to the lower right
  Host::Vector2 _minMaxAlpha{0.25f, 0.1f};                // at these two
  std::string _alphaColorProperty = "_TintColor";
};

}  // namespace Ombrel::Keldra::Reading::HelpingHand
