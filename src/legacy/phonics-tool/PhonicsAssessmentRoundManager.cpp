/*
 * Plays a list of rounds by chaining each one to the next and gives each a tile material from a
 * shuffled supply. Setup has to come before PlayNextRound. What is thrown while a round is
 * prepared reaches the caller as a failed promise.
 */
#include "legacy/phonics-tool/PhonicsAssessmentRoundManager.h"

#include "legacy/phonics-tool/PhonicsAssessmentTool.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

static Shared<IPhonicsAssessmentRound> RoundOf(RoundType type) {
  if (type == RoundType::IsolateTheLetter) return Make<PhonicsAssessmentRoundIsolateTheLetter>();
  if (type == RoundType::BuildAWord) return Make<PhonicsAssessmentRoundBuildAWord>();
  if (type == RoundType::FindTheWord) return Make<PhonicsAssessmentRoundFindTheWord>();
  throw Exception("You need to implement this round type still: " + NameOf(type));
}

void PhonicsAssessmentRoundManager::Describe(Description<PhonicsAssessmentRoundManager>& d) {
  d.Mark(Injects<&PhonicsAssessmentRoundManager::_injector>());
}

void PhonicsAssessmentRoundManager::Setup(PhonicsAssessmentTool& tool, RoundList roundsData, Names tileMaterialNames) {
  _tool = tool;
  _allRoundsData = std::move(roundsData);
  CurrentRoundIndex = 0;
  _allTileMaterialNames = std::move(tileMaterialNames);
  RefillTileMaterials();
}

IPromise<> PhonicsAssessmentRoundManager::PlayNextRound() {
  // Covers a type without a class, an empty list of rounds and an empty list of materials, which
  // all throw before there is a promise.
  try {
    return PlayRound()->Chain(this, &PhonicsAssessmentRoundManager::GoOn);
  } catch (...) {
    return Promise<>::Failed(Error::Current());
  }
}

IPromise<> PhonicsAssessmentRoundManager::GoOn() {
  // Checked before counting up, so the index never leaves the list.
  if (CurrentRoundIndex + 1 >= std::ssize(*_allRoundsData)) return Promise<>::Resolved();
  ++CurrentRoundIndex;
  return PlayNextRound();
}

IPromise<> PhonicsAssessmentRoundManager::PlayRound() {
  _currentRound = RoundOf(CurrentRoundData().RoundType);
  // With two materials, rounds one and two differ; the third draws from a new shuffle and may
  // repeat the second's.
  if (_remainingTileMaterialNames.empty()) RefillTileMaterials();
  _currentRoundTileMaterialName = _remainingTileMaterialNames.at(0);
  _remainingTileMaterialNames.erase(_remainingTileMaterialNames.begin());

  // Must precede Play, whose steps wait through an injected service.
  _injector->Inject(_currentRound);
  _currentRound->Setup(*_tool, CurrentRoundData(), _currentRoundTileMaterialName);
  return _currentRound->Play();
}

void PhonicsAssessmentRoundManager::RefillTileMaterials() {
  _remainingTileMaterialNames = _allTileMaterialNames;
  CollectionUtilities::Shuffle(_remainingTileMaterialNames);
}

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
