/*
 * Shows the first lights of a fixed pool as a row around the board's own origin. `Initialize` puts
 * out and hides the whole pool before it places the wanted number, and the count it keeps then
 * limits what `SetLightState` takes.
 */
#include "presentation/themes/toy-vehicle/ScoreBoard.h"

#include "host/core/Log.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::ReadingZoomcartTheme {

using namespace Host;

void ScoreBoard::Describe(Description<ScoreBoard>& d) {
  d.Field("_lightWidth", &ScoreBoard::_lightWidth)
      .Field("_lightSpacing", &ScoreBoard::_lightSpacing)
      .Field("_scoreLightsPool", &ScoreBoard::_scoreLightsPool)
      .Field("_lightCount", &ScoreBoard::_lightCount);
}

void ScoreBoard::Initialize(int numberOfLights) {
  if (numberOfLights > std::ssize(_scoreLightsPool))
    return Log::Warning("The score board has {0} lights, not {1}. Nothing done.", _scoreLightsPool.size(),
                        numberOfLights);
  DisableLights();
  _lightCount = numberOfLights;

  float step = _lightWidth + _lightSpacing;
  for (int i = 0; i < _lightCount; ++i) {
    auto& light = _scoreLightsPool[i]->Owner();
    // With a width of 1 and a spacing of 0.5 the step is 1.5, and three lights stand at -1.5, 0
    // and 1.5.
    light.SetLocalPosition({step * i - step * (_lightCount - 1) * 0.5f, 0, 0});
    light.SetActive(true);
  }
}

void ScoreBoard::DisableLights() {
  for (auto& light : _scoreLightsPool) {
    light->Initialize();
    light->Owner().SetActive(false);
  }
}

void ScoreBoard::SetLightState(int index, ZoomcartConstants::LightStates state) {
  // The count can exceed the pool, as it keeps its old value when `Initialize` refuses it, so both
  // are checked.
  if (index >= 0 && index < _lightCount && index < std::ssize(_scoreLightsPool))
    _scoreLightsPool[index]->SetState(state);
  else
    Log::Warning("Specified light index {0} is not currently active. Only {1} lights active. Nothing done.", index,
                 _lightCount);
}

}  // namespace Ombrel::ReadingZoomcartTheme
