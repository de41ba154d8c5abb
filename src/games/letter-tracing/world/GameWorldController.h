#pragma once
#include "games/common/world/WorldSetup.h"
#include "games/letter-tracing/gameplay/BasicGameplaySettings.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

using GameWorldData = Common::WorldData;

// Creates the level's capital, small letter and animal, and gives their painters to the paint canvas.
class GameWorldController final : public Common::WorldSetup {
 public:
  GameWorldController() : WorldSetup(Failures::Logged) {}

  IPromise<> Setup(Place transform, const GameWorldData& data, Host::Ref<Sdk::IScene> scene,
                   Host::Shared<Sdk::IContentSetPayload> contentSet, std::vector<std::string> colorsBlacklist);
  const GameWorldData& Data() const { return _data; }

  void CancelHelpingHandMovement() {}
  void ShowMainArea() { ShowArea(/*isLevelEnd=*/false); }
  void ShowLevelEndArea() { ShowArea(/*isLevelEnd=*/true); }

  Host::Injected<IHelpingHandService> HelpingHand;
  Host::Shared<Gameplay::BasicGameplaySettings> Settings;

 private:
  void ValidateData();
  IPromise<> SetupUppercaseLetter();
  IPromise<> SetupLowercaseLetter();
  IPromise<> SetupAnimal();
  void CompleteSetupUppercase(const Place& entity);
  void CompleteSetupLowercase(const Place& entity);
  void CompleteSetupAnimal(const Place& entity);
  void ShowArea(bool isLevelEnd);

  GameWorldData _data;
  Host::Shared<Sdk::IContentSetPayload> _contentSet;
  std::vector<std::string> _colorsBlacklist;
  Host::Ref<PaintCanvas> _paintCanvasRef;
  Place _levelEndAreaGo;  // this game has none
};

using IGameWorldController = GameWorldController;

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
