#include "games/word-house/gameplay/RoundStage.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

constexpr int MostShuffles = 10;
constexpr Vector3 OffStage{0};

// Making them

Ref<QuillfinchTile> RoundStage::MakeTile(const std::string& text, TileSize size, Place home, Vector3 spawnPosition,
                                         TileOptions options) {
  auto tile = _tileFactory->Create<QuillfinchTile>(spawnPosition, size, home, CurrentRoundMaterial);
  tile->Setup(text, WorldController->MainCamera(), *WorldController, options);
  tile->SetParent(home);
  tile->SetInactivityService(GameInactivityService);
  tile->SetBool(TileBool::IsLarge, size != TileSize::Small);
  return tile;
}

Ref<QuillfinchTile> RoundStage::MakeBoxedTile(const std::string& text, int box, Vector3 spawnPosition,
                                              bool updateDoneButton) {
  auto tile =
      MakeTile(text, QuillfinchTile::TileSizeFromContent(text), HouseView().GetWordTileLocator(box), spawnPosition);
  tile->OnlyAllowTapping = true;
  tile->Practice1SlotNum = box;
  House().GetSingleTargetTileDropTarget(box)->AddTile(tile, updateDoneButton, AnswerChange::None);
  return tile;
}

void RoundStage::AddGroundTile(const std::string& text, bool hasAnimalLetters) {
  auto home = HouseView().GetTileDefaultPositionTransform(std::ssize(ActiveTiles));
  if (!home) return Log::Warning("The ground has no place left for the tile {0}", text);
  auto tile = MakeTile(text, QuillfinchTile::TileSizeFromContent(text), home, OffStage,
                       {.GenerateAnimalLetters = hasAnimalLetters});
  tile->SetTargets(RoundTileTargets());
  ActiveTiles.push_back(tile);
}

void RoundStage::SetupCurrentRoundTiles() {
  for (auto& tile : std::exchange(ActiveTiles, {})) tile->Destroy();

  if (Round().IsIsolateGame()) AddGroundTile(Round().Letter(), /*hasAnimalLetters=*/true);
  if (Round().IsReadGame()) AddGroundTile(Round().CurrentCorrectWord(), Settings->ShowsAnimalLetters());
  if (Round().IsBuildGame())
    for (auto& letter : Round().Letters()) AddGroundTile(letter, /*hasAnimalLetters=*/false);
  for (auto& distractor : Round().Distractors()) AddGroundTile(distractor, /*hasAnimalLetters=*/false);

  CollectionUtilities::Shuffle(ActiveTiles);
  if (Round().IsIsolateGame()) KeepAnswerFromItsLastSlot(Round().Letter());
  if (Round().IsReadGame()) KeepAnswerFromItsLastSlot(Round().CurrentCorrectWord());
  for (int slot = 0; auto& tile : ActiveTiles) tile->SetParent(HouseView().GetTileDefaultPositionTransform(slot++));

  if (Round().IsIsolateGame())
    for (auto& tile : PrePopulateHouseTiles(Round().PrefilledLetters())) ActiveTiles.push_back(tile);
  for (int slot = 0; auto& tile : ActiveTiles) tile->HomeSlot = slot++;
  LockAllTileInput();
}

// No shuffle helps where all tiles are alike.
void RoundStage::KeepAnswerFromItsLastSlot(const std::string& answer) {
  auto slotOfAnswer = [&]() -> int {
    return std::ranges::find_if(ActiveTiles, [&](auto& tile) { return tile->SoundId == answer; }) - ActiveTiles.begin();
  };
  for (int shuffles = 0; shuffles < MostShuffles && slotOfAnswer() == _lastAnswerSlot; ++shuffles)
    CollectionUtilities::Shuffle(ActiveTiles);
  _lastAnswerSlot = slotOfAnswer();
}

TileList RoundStage::PrePopulateHouseTiles(const Texts& tileContent) {
  TileList tiles;
  for (int box = 0; box < std::ssize(tileContent); ++box)
    if (!tileContent[box].empty())
      tiles.push_back(MakeBoxedTile(tileContent[box], box, OffStage, /*updateDoneButton=*/true));
  return tiles;
}

// Asking about them

Ref<QuillfinchTile> RoundStage::GetQuillfinchTileByLetter(const std::string& letter, bool isForDragging) const {
  for (auto& tile : ActiveTiles)
    if (tile->SoundId == letter && !tile->RemovedFromGame() && !(isForDragging && tile->CurrentTarget)) return tile;
  Log::Info("No tile found for letter {0}", letter);
  return nullptr;
}

TileList RoundStage::UnusedTiles() const {
  auto tiles = ActiveTiles;
  std::erase_if(tiles, [](auto& tile) { return tile->CurrentTarget || tile->RemovedFromGame() || !tile->HomeSlot; });
  return tiles;
}

Texts RoundStage::GetPossibleChoices() const {
  std::size_t most = Round().IsBonusRound() ? 0 : Round().IsReadGame() ? 3 : 4;
  Texts choices;
  for (auto& tile : ActiveTiles)
    if (choices.size() < most) choices.push_back(tile->SoundId);
  return choices;
}

std::string RoundStage::GetRoundName() const {
  if (Round().IsReadGame()) return "decode_word";
  if (Round().IsIsolateGame()) return "isolate_sound";
  return Round().IsBuildGame() ? "build_word" : "bonus";
}

bool RoundStage::IsCurrentWordSoftTHWord() const {
  return std::ranges::count(GameWorldData.SoftTHWords, Round().CurrentCorrectWord()) > 0;
}

const OversizedWordData* RoundStage::GetOversizedWordData(const std::string& wordToCheck) const {
  auto found = std::ranges::find(GameWorldData.OversizedWords, wordToCheck, &OversizedWordData::Word);
  return found == GameWorldData.OversizedWords.end() ? nullptr : &*found;
}

// Locking and removing them

void RoundStage::LockAllTileInput() {
  for (auto& tile : ActiveTiles) tile->InputBlocked = true;
}

void RoundStage::UnlockAllTileInput() {
  for (auto& tile : ActiveTiles) tile->InputBlocked = false;
}

void RoundStage::HideElkoninBoxTiles() {
  for (auto& box : House().AllDropTargets) {
    auto tile = box->GetTileInUse();
    if (!tile) continue;
    tile->KillSlideRoutine();
    tile->SetRootPosition(OffStage);
    tile->RemoveFromGame();
    box->RemoveTile(AnswerChange::None, /*animateToStart=*/false, /*fireEvent=*/true);
  }
}

void RoundStage::DiscardTilesInUse() {
  for (auto& tile : std::exchange(ActiveTiles, {})) tile->Destroy();
  House().ReleaseDropZones();
}

// Their faces

void RoundStage::MakeAllTilesLookAt(Place toLookAt, std::optional<Duration> waitDelay,
                                    std::optional<Duration> killLookAfterSeconds) {
  GameRoutineService->Run(MakeAllTilesLookAtRoutine(toLookAt, waitDelay, killLookAfterSeconds),
                          RoutineTags::GroupLookAt);
}

Routine RoundStage::MakeAllTilesLookAtRoutine(Place toLookAt, std::optional<Duration> waitDelay,
                                              std::optional<Duration> killLookAfterSeconds) {
  if (waitDelay) co_yield *waitDelay;
  for (auto& tile : ActiveTiles) tile->LookAtTarget(toLookAt);
  if (killLookAfterSeconds) co_yield KillLookAtAfterDelay(*killLookAfterSeconds);
}

void RoundStage::ResetTilesLookAt(std::optional<Duration> waitDelay) {
  GameRoutineService->Run(ResetTilesLookAtRoutine(waitDelay), RoutineTags::GroupLookAt);
}

Routine RoundStage::ResetTilesLookAtRoutine(std::optional<Duration> waitDelay) {
  if (waitDelay) co_yield *waitDelay;
  for (auto& tile : ActiveTiles) tile->ResetFace();
}

Routine RoundStage::KillLookAtAfterDelay(Duration delay) { return ResetTilesLookAtRoutine(delay); }

void RoundStage::PlayTileLookAt(Ref<QuillfinchTile> tile, Duration soundLength, bool fromDrag) {
  GameRoutineService->KillAll(RoutineTags::LookAtKill);
  MakeOtherTilesStopSpeaking(*tile);
  tile->ResetFace();
  for (auto& other : ActiveTiles)
    if (other != tile) other->LookAtTarget(tile->CenterTransform());
  if (!fromDrag) GameRoutineService->Run(KillLookAtAfterDelay(soundLength + 0.5s), RoutineTags::LookAtKill);
}

void RoundStage::MakeOtherTilesStopSpeaking(const QuillfinchTile& exceptThisTile) {
  for (auto& tile : ActiveTiles)
    if (tile->SoundId != exceptThisTile.SoundId) tile->StopSpeaking();
}

Routine RoundStage::MakeTilesGasp() {
  for (auto& tile : TileList(ActiveTiles)) {
    if (tile->RemovedFromGame()) continue;
    tile->SetTrigger(TileTrigger::Disappointed);
    co_yield 0.15s;
  }
  co_yield 1s;
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
