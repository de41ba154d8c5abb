#pragma once
#include "host/core/Geometry.h"
#include "host/scene/Component.h"

namespace Ombrel::Keldra::Reading::Videos {

// Scales its canvas so that a whole video is seen, with bars where the screen has another shape.
class LetterBoxHandler final : public Host::Component {
 public:
  static void Describe(Host::Description<LetterBoxHandler>& d);

  void UpdateLetterBox();  // and from then on whenever the screen's size changes
  void UpdateLetterBox(Host::Vector2 videoTextureDimensions);

 private:
  void OnCreated() override;
  void MatchScreen();

  bool _setLetterBoxOnAwake = false;
  bool _followsScreen = false;
};

}  // namespace Ombrel::Keldra::Reading::Videos
