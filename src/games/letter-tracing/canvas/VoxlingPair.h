#pragma once
#include "games/letter-tracing/canvas/CanvasParts.h"
#include "games/letter-tracing/data/GameData.h"
#include "legacy/framework/ioc/Attributes.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// The two Voxlings of a letter: one traces it, and another joins that one in the intro and the outro.
class VoxlingPair final : public Host::Object {
 public:
  static void Describe(Host::Description<VoxlingPair>& d);

  void Choose(CanvasParts& world, const std::string& letter);
  void Show(const Place& primaryPlace, const Place& secondaryPlace, const char* trigger);
  void GoToWork();  // the first returns to the brush, and the other leaves

 private:
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  Host::Injected<GameData::IGameDataService> _gameDataService;
  Place _primary, _secondary, _brush;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
