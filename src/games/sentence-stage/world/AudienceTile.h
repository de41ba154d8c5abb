#pragma once
#include "games/common/tiles/IdleBreaks.h"
#include "games/sentence-stage/Phrasefest.h"
#include "host/assets/TextAsset.h"
#include "legacy/framework/json/IJsonService.h"
#include "legacy/game-kit/characters/CharacterSetupData.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// A spectator, beside its animator. It fidgets while it rests; the controller makes it cheer.
class AudienceTile final : public Host::Component {
 public:
  using IJsonService = JsonServices::V1::Interfaces::IJsonService;
  static void Describe(Host::Description<AudienceTile>& d);

  Host::Ref<Host::Animator> Animator;

  void SetupServices(Host::Injected<IGameRoutineService> routineService, Host::Injected<IJsonService> jsonService,
                     Host::Injected<IAnimatedTextureFactory> textureFactory);
  void SetupTextureController();
  const TileSetupData& SetupData();

 private:
  void OnCreated() override { Animator = Owner().Get<Host::Animator>(); }
  void StartRandomIdleBreak();

  Host::Injected<IJsonService> _jsonService;
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  Host::Shared<Host::TextAsset> _tileSetupDataJson;
  std::optional<TileSetupData> _tileSetupData;
  Host::Shared<IdleBreaks> _idleBreaks;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
