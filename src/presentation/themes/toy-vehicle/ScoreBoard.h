#pragma once
#include <vector>

#include "presentation/themes/toy-vehicle/ScoreLight.h"

namespace Ombrel::ReadingZoomcartTheme {

// A centred row of score lights. A count or an index that it has no lights for warns, and changes nothing.
class ScoreBoard final : public Host::Component {
 public:
  static void Describe(Host::Description<ScoreBoard>& d);

  void Initialize(int numberOfLights);  // that many are shown, all off
  void DisableLights();
  void SetLightState(int index, ZoomcartConstants::LightStates state);

 private:
  void OnCreated() override { Initialize(_lightCount); }

  float _lightWidth = 1, _lightSpacing = 0.5f;
  std::vector<Host::Ref<ScoreLight>> _scoreLightsPool;
  int _lightCount = 6;
};

}  // namespace Ombrel::ReadingZoomcartTheme
