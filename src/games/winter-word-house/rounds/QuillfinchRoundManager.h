#pragma once
#include "games/winter-word-house/data/Payloads.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// Makes the round of each entry of the lesson, and knows which is being played and in what colour.
class QuillfinchRoundManager final : public Host::Object {
 public:
  static void Describe(Host::Description<QuillfinchRoundManager>& d);
  QuillfinchRoundManager();
  ~QuillfinchRoundManager() override;
  void Dispose() override;  // the round goes no further

  void SetupTileColorsForBirdHouseConfiguration(TilesetEnum tileset);
  void StartNewRound(const RoundDataPayload& roundData);
  IPromise<> PlayRound();
  void TogglePause(bool isPaused);  // of the idle timer; one that stood still before stays so

  Host::Ref<IQuillfinchRound> GetCurrentRound() const;  // none once it has been cleaned up
  const RoundDataPayload& GetCurrentRoundData() const { return _currentRoundData; }
  const std::string& CurrentRoundTileMaterialName() const { return _currentRoundTileMaterialName; }
  const std::vector<std::string>& GetRemainingTileMaterialList() const { return _tileMaterialNames; }

  int CurrentRoundIndex = 0;

 private:
  void TakeNextColor();

  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  Host::Injected<IQuillfinchInactivityService> _inactivityService;
  Host::Injected<IQuillfinchTileAssetManager> _tileAssetManager;
  Host::Injected<ITilesetService> _tilesetService;

  Host::Shared<IQuillfinchRound> _currentRound;
  RoundDataPayload _currentRoundData;
  std::vector<std::string> _tileMaterialNames;
  std::string _currentRoundTileMaterialName;
  bool _holdsTimer = false;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
