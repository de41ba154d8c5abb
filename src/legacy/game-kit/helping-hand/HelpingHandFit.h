#pragma once
#include <vector>

#include "host/cameras/Camera.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::HelpingHand {

// Keeps the whole hand in view: it swings round its fingertip as far as its cuff needs to stay on the screen, and is
// drawn smaller where it comes so near to the camera that it would hide what it points at.
class HelpingHandFit final : public Host::Component {
 public:
  static void Describe(Host::Description<HelpingHandFit>& d);

  float HandScale = 1;  // between its pulses

 private:
  void OnCreated() override;
  void OnEnabled() override { _isPlaced = false; }
  void OnLateUpdate() override;  // so that it fits in the very frame in which it is shown
  float TurnThatFits(Host::Vector2 tip, Host::Vector2 view, float pixelsPerUnit) const;

  Host::Ref<Host::SceneObject> _drawing;  // whose origin is the fingertip
  std::vector<Host::Vector2> _cuff;       // where its corners go from there, the furthest first
  float _drawingScale = 1;
  float _turn = 0;
  bool _isPlaced = false;
};

}  // namespace Ombrel::Keldra::Reading::HelpingHand
