#pragma once
#include "legacy/game-kit/characters/CharacterSetupData.h"
#include "legacy/game-kit/shadows/Shadow.h"

namespace Ombrel::Games::Common {

// Gives a figure of the scenery a blob shadow, and if asked to a face that moves. The world hands it its services.
class TileShadow final : public Host::Component {
 public:
  using IJsonService = JsonServices::V1::Interfaces::IJsonService;

  static void Describe(Host::Description<TileShadow>& d);
  void SetupServices(IShadowFactory& shadowFactory, IJsonService& jsonService, IAnimatedTextureFactory& textureFactory);

  bool UseRoundShadow = false, AnimateFaces = false;
  Host::Ref<Host::SceneObject> ShadowOwnerTransform;

 private:
  Host::Shared<Host::TextAsset> _tileSetupDataJson;
  std::optional<TileSetupData> _tileSetupData;
};

}  // namespace Ombrel::Games::Common
