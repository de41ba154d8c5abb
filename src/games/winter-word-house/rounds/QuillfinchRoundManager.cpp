/*
 * Turns the data of each lesson entry into a round object, gives it its services and a tile
 * colour, and keeps it as the current round. StartNewRound has to come before PlayRound, which
 * calls straight through the stored pointer. The colours are a shuffled list that the rounds use
 * up from the front, filled again from the active tileset once it is empty.
 */
#include "games/winter-word-house/rounds/QuillfinchRoundManager.h"

#include "games/winter-word-house/rounds/PracticeRounds.h"
#include "games/winter-word-house/rounds/QuillfinchRoundBonusCard.h"
#include "games/winter-word-house/rounds/QuillfinchRoundBoss.h"
#include "games/winter-word-house/rounds/TutorialRounds.h"
#include "games/winter-word-house/services/QuillfinchInactivityService.h"
#include "games/winter-word-house/services/QuillfinchTileAssetManager.h"
#include "games/winter-word-house/services/TilesetService.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// An action without a case of its own ends up as a bonus card round, so a new kind of round needs
// a case here.
static Shared<IQuillfinchRound> MakeRound(GameplayActionType action) {
  // clang-format off
  switch (action) {
    case GameplayActionType::tutorial_isolate: return Make<QuillfinchRoundIsolateTutorial>();
    case GameplayActionType::tutorial_build: return Make<QuillfinchRoundBuildAWordTutorial>();
    case GameplayActionType::isolate: return Make<QuillfinchRoundIsolate>();
    case GameplayActionType::build: return Make<QuillfinchRoundBuildAWord>();
    case GameplayActionType::read: return Make<QuillfinchRoundBoss>();
    default: return Make<QuillfinchRoundBonusCard>();
  }
  // clang-format on
}

QuillfinchRoundManager::QuillfinchRoundManager() = default;
QuillfinchRoundManager::~QuillfinchRoundManager() = default;

void QuillfinchRoundManager::Describe(Description<QuillfinchRoundManager>& d) {
  using Self = QuillfinchRoundManager;
  d.Mark(Injects<&Self::_injector, &Self::_inactivityService, &Self::_tileAssetManager, &Self::_tilesetService>());
}

void QuillfinchRoundManager::Dispose() {
  // The member is emptied before the round is disposed, so a second Dispose finds nothing to do.
  if (auto round = std::exchange(_currentRound, nullptr)) round->Dispose();
}

void QuillfinchRoundManager::SetupTileColorsForBirdHouseConfiguration(TilesetEnum tileset) {
  _tileMaterialNames = _tileAssetManager->GetTileColorsForBirdHouseConfiguration(tileset);
  CollectionUtilities::Shuffle(_tileMaterialNames);
}

void QuillfinchRoundManager::StartNewRound(const RoundDataPayload& roundData) {
  _currentRound = MakeRound(roundData.Action);
  // The refill must come before TakeNextColor, which throws on an empty list. With three colours,
  // the first three rounds that take one use them up and the next start shuffles a new set. A
  // bonus card takes none and leaves the previous colour name standing.
  if (_tileMaterialNames.empty()) SetupTileColorsForBirdHouseConfiguration(_tilesetService->ActiveTileset);
  if (roundData.Action != GameplayActionType::bonus_card) TakeNextColor();
  _injector->Inject(_currentRound);
  _currentRoundData = roundData;
  _currentRound->Setup();
}

void QuillfinchRoundManager::TakeNextColor() {
  if (_tileMaterialNames.empty()) throw InvalidOperationException("The bird house has no colour for its tiles");
  _currentRoundTileMaterialName = _tileMaterialNames.front();
  _tileMaterialNames.erase(_tileMaterialNames.begin());
}

IPromise<> QuillfinchRoundManager::PlayRound() { return _currentRound->Play(); }

Ref<IQuillfinchRound> QuillfinchRoundManager::GetCurrentRound() const { return _currentRound; }

void QuillfinchRoundManager::TogglePause(bool isPaused) {
  if (!_currentRound) return;
  // The flag is only ever added to here, so a second pause can't forget that the timer was
  // counting before the first. Resuming clears it, and a resume without such a pause leaves the
  // timer alone.
  if (isPaused) _holdsTimer |= _inactivityService->IsCounting();
  if (isPaused || std::exchange(_holdsTimer, false)) _inactivityService->PauseTimer(isPaused);
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
