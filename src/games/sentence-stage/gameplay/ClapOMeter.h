#pragma once
#include "games/sentence-stage/gameplay/RoundTiles.h"
#include "legacy/util/collections/ExhaustiveList.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// Rates a right sentence by its applause, and keeps the level's green lights: one for each that was right at once.
class ClapOMeter final : public Host::Object {
 public:
  static void Describe(Host::Description<ClapOMeter>& d);

  void ChooseLights(bool hasFive);
  void ShowEarnedLights();
  void ShowOffAllLights();
  Host::Routine UntilLightsAreShownOff();

  void Lower();  // and look at it
  void Raise();
  Host::Routine Rate(int wrongAnswers, bool isTutorial);

 private:
  IPromise<> MeasureApplause(int wrongAnswers);
  Host::Routine PlayDings(int count);
  Host::Routine EarnGreenLight();
  Host::Routine PraiseFirstTry();
  Host::Routine EncourageLaterTry(int wrongAnswers);
  Host::Routine ExplainGreenLights();

  Host::Injected<Stagecraft> _stage;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<IPlayerDataService> _playerData;
  SpawnLocator::Places _lights;
  int _earnedLights = 0;
  ExhaustiveList<std::string> _praises{Words{"narr_awesome", "narr_good_job", "narr_well_done"}};
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
