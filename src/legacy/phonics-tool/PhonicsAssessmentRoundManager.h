#pragma once
#include "legacy/phonics-tool/PhonicsAssessmentRound.h"

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

// Plays the rounds in their order, each in a colour of its own until all colours have had their turn.
class PhonicsAssessmentRoundManager final : public Host::Object {
 public:
  using Names = std::vector<std::string>;
  static void Describe(Host::Description<PhonicsAssessmentRoundManager>& d);

  void Setup(PhonicsAssessmentTool& tool, RoundList roundsData, Names tileMaterialNames);
  IPromise<> PlayNextRound();  // from the current one to the last; a round that can't begin fails it

  int CurrentRoundIndex = 0;  // stays at the last
  const Host::Shared<IPhonicsAssessmentRound>& CurrentRound() const { return _currentRound; }
  const RoundData& CurrentRoundData() const { return _allRoundsData->at(CurrentRoundIndex); }
  const std::string& CurrentRoundTileMaterialName() const { return _currentRoundTileMaterialName; }
  const Names& GetRemainingTileMaterialList() const { return _remainingTileMaterialNames; }

 private:
  IPromise<> PlayRound();
  IPromise<> GoOn();
  void RefillTileMaterials();

  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  Host::Ref<PhonicsAssessmentTool> _tool;
  RoundList _allRoundsData;
  Names _allTileMaterialNames, _remainingTileMaterialNames;
  Host::Shared<IPhonicsAssessmentRound> _currentRound;
  std::string _currentRoundTileMaterialName;
};

using IPhonicsAssessmentRoundManager = PhonicsAssessmentRoundManager;

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
