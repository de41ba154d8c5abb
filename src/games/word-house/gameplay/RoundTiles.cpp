/*
 * Fills ActiveTiles with the tiles of a round and later finds, locks, turns and destroys them by
 * walking that list. The colours are loaded and shuffled first, then one is chosen for the round,
 * and only then are tiles made, because MakeTile uses whatever colour is current. A tile hidden
 * from its box keeps its entry, so lookups have to ask RemovedFromGame; it is destroyed when the
 * tiles are discarded or the next round is set up.
 */
#include "games/word-house/gameplay/RoundTiles.h"

#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

constexpr int MostShuffles = 10;
constexpr Vector3 OffStage{0};

void RoundTiles::Describe(Description<RoundTiles>& d) {
  d.Mark(Injects<&RoundTiles::_world, &RoundTiles::_round, &RoundTiles::_tileFactory, &RoundTiles::_routines>());
}

// Their colours

void RoundTiles::SetupTileInfo(const Shared<TileSetupInfo>& info) {
  _tileFactory->Setup(info);
  for (auto& entry : info->MaterialsMap->Entries()) _tileMaterialNames.push_back(entry.Key());
  CollectionUtilities::Shuffle(_tileMaterialNames);
}

void RoundTiles::SetCurrentRoundMaterial() {
  int round = _round->CurrentRoundIndex();
  // With five names, rounds 0 to 4 each take their own; round 5 takes the oldest failed colour, or
  // an empty name if none waits. That colour leaves the queue, so a second call in a late round
  // would take another.
  _currentRoundMaterial = round < std::ssize(_tileMaterialNames) ? _tileMaterialNames[round] : GetFailedMaterial();
}

std::string RoundTiles::GetFailedMaterial() {
  if (_failedMaterials.empty()) return "";
  auto oldest = _failedMaterials.front();
  _failedMaterials.pop_front();
  return oldest;
}

// Making them

Ref<QuillfinchTile> RoundTiles::MakeTile(const std::string& text, TileSize size, Place home, Vector3 spawnPosition,
                                         TileOptions options) {
  // The tile is not put into ActiveTiles. The caller has to do that, or the methods that walk the
  // list will not reach it.
  auto tile = _tileFactory->Create<QuillfinchTile>(spawnPosition, size, home, _currentRoundMaterial);
  tile->Setup(text, _world->MainCamera(), *_world, options);
  tile->SetParent(home);
  tile->SetBool(TileBool::IsLarge, size != TileSize::Small);
  return tile;
}

Ref<QuillfinchTile> RoundTiles::MakeBoxedTile(const std::string& text, int box, Vector3 spawnPosition,
                                              bool updateDoneButton) {
  auto tile =
      MakeTile(text, QuillfinchTile::TileSizeFromContent(text), HouseView().GetWordTileLocator(box), spawnPosition);
  tile->OnlyAllowTapping = true;
  tile->Practice1SlotNum = box;
  House().GetSingleTargetTileDropTarget(box)->AddTile(tile, updateDoneButton, AnswerChange::None);
  return tile;
}

void RoundTiles::AddGroundTile(const std::string& text, bool hasAnimalLetters, const BoxList& targets) {
  // The number of tiles so far gives the next place, so boxed tiles must not be in the list yet.
  // When the ground is full, the tile is left out with a warning.
  auto home = HouseView().GetTileDefaultPositionTransform(std::ssize(ActiveTiles));
  if (!home) return Log::Warning("The ground has no place left for the tile {0}", text);
  auto tile = MakeTile(text, QuillfinchTile::TileSizeFromContent(text), home, OffStage,
                       {.GenerateAnimalLetters = hasAnimalLetters});
  tile->SetTargets(targets);
  ActiveTiles.push_back(tile);
}

void RoundTiles::SetupCurrentRoundTiles(const BoxList& targets) {
  for (auto& tile : std::exchange(ActiveTiles, {})) tile->Destroy();

  if (_round->IsIsolateGame()) AddGroundTile(_round->Letter(), /*hasAnimalLetters=*/true, targets);
  if (_round->IsReadGame())
    AddGroundTile(_round->CurrentCorrectWord(), _world->Settings->ShowsAnimalLetters(), targets);
  if (_round->IsBuildGame())
    for (auto& letter : _round->Letters()) AddGroundTile(letter, /*hasAnimalLetters=*/false, targets);
  for (auto& distractor : _round->Distractors()) AddGroundTile(distractor, /*hasAnimalLetters=*/false, targets);

  CollectionUtilities::Shuffle(ActiveTiles);
  if (_round->IsIsolateGame()) KeepAnswerFromItsLastSlot(_round->Letter());
  if (_round->IsReadGame()) KeepAnswerFromItsLastSlot(_round->CurrentCorrectWord());
  // The shuffle changed only the list, so each tile now gets the home that fits its new index.
  for (int slot = 0; auto& tile : ActiveTiles) tile->SetParent(HouseView().GetTileDefaultPositionTransform(slot++));

  if (_round->IsIsolateGame())
    for (int box = 0; auto& text : _round->PrefilledLetters()) {
      // Boxed tiles come after the shuffle and so stay behind the ground tiles. Empty texts still
      // count a box: with "" and "a" the one tile goes into box 1.
      if (!text.empty()) ActiveTiles.push_back(MakeBoxedTile(text, box, OffStage, /*updateDoneButton=*/true));
      ++box;
    }
  for (int slot = 0; auto& tile : ActiveTiles) tile->HomeSlot = slot++;
  LockAllTileInput();
}

// No shuffle helps where all tiles are alike.
void RoundTiles::KeepAnswerFromItsLastSlot(const std::string& answer) {
  auto slotOfAnswer = [&]() -> int {
    return std::ranges::find_if(ActiveTiles, [&](auto& tile) { return tile->SoundId == answer; }) - ActiveTiles.begin();
  };
  // The limit ends the loop when the answer cannot move: a lone tile is in slot 0 each time, and
  // after ten shuffles it stays there.
  for (int shuffles = 0; shuffles < MostShuffles && slotOfAnswer() == _lastAnswerSlot; ++shuffles)
    CollectionUtilities::Shuffle(ActiveTiles);
  _lastAnswerSlot = slotOfAnswer();
}

// Asking about them

Ref<QuillfinchTile> RoundTiles::GetQuillfinchTileByLetter(const std::string& letter, bool isForDragging) const {
  for (auto& tile : ActiveTiles)
    if (tile->SoundId == letter && !tile->RemovedFromGame() && !(isForDragging && tile->CurrentTarget)) return tile;
  Log::Info("No tile found for letter {0}", letter);
  return nullptr;
}

TileList RoundTiles::UnusedTiles() const {
  auto tiles = ActiveTiles;
  std::erase_if(tiles, [](auto& tile) { return tile->CurrentTarget || tile->RemovedFromGame() || !tile->HomeSlot; });
  return tiles;
}

Texts RoundTiles::GetPossibleChoices() const {
  std::size_t most = _round->IsBonusRound() ? 0 : _round->IsReadGame() ? 3 : 4;
  Texts choices;
  for (auto& tile : ActiveTiles)
    if (choices.size() < most) choices.push_back(tile->SoundId);
  return choices;
}

// Locking and removing them

void RoundTiles::LockAllTileInput(bool isLocked) {
  for (auto& tile : ActiveTiles) tile->InputBlocked = isLocked;
}

void RoundTiles::HideElkoninBoxTiles() {
  for (auto& box : House().AllDropTargets) {
    auto tile = box->GetTileInUse();
    if (!tile) continue;
    // A slide still running could move the tile away from where it is put next.
    tile->KillSlideRoutine();
    tile->SetRootPosition(OffStage);
    tile->RemoveFromGame();
    box->RemoveTile(AnswerChange::None, /*animateToStart=*/false, /*fireEvent=*/true);
  }
}

void RoundTiles::DiscardTilesInUse() {
  for (auto& tile : std::exchange(ActiveTiles, {})) tile->Destroy();
  House().ReleaseDropZones();
}

// Their faces

void RoundTiles::LookAtTweeble(Duration time) {
  for (auto& tile : ActiveTiles) tile->LookAtTarget(_world->Chickadee->MyTransform());
  _routines->Run(KillLookAtAfterDelay(time), RoutineTags::GroupLookAt);
}

void RoundTiles::ResetTilesLookAt() {
  for (auto& tile : ActiveTiles) tile->ResetFace();
}

Routine RoundTiles::KillLookAtAfterDelay(Duration delay) {
  co_yield delay;
  ResetTilesLookAt();
}

void RoundTiles::PlayTileLookAt(Ref<QuillfinchTile> tile, Duration soundLength, bool fromDrag) {
  // A timer left from the tile that spoke before would turn the faces back too early.
  _routines->KillAll(RoutineTags::LookAtKill);
  // Goes by text here but by tile below: a twin with the same text is not silenced, yet it turns
  // to look.
  for (auto& other : ActiveTiles)
    if (other->SoundId != tile->SoundId) other->StopSpeaking();
  tile->ResetFace();
  for (auto& other : ActiveTiles)
    if (other != tile) other->LookAtTarget(tile->CenterTransform());
  // A sound of 1.2 seconds gives a delay of 1.7. In a drag no timer is started, and the faces stay
  // turned until something else resets them.
  if (!fromDrag) _routines->Run(KillLookAtAfterDelay(soundLength + 0.5s), RoutineTags::LookAtKill);
}

Routine RoundTiles::MakeTilesGasp() {
  // Walks a copy, since the list may change during the waits. Four tiles in the game take 4 times
  // 0.15 seconds plus one, 1.6 in all.
  for (auto& tile : TileList(ActiveTiles)) {
    if (tile->RemovedFromGame()) continue;
    tile->SetTrigger(TileTrigger::Disappointed);
    co_yield 0.15s;
  }
  co_yield 1s;
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
