/*
 * Deals the tiles of a round, lays out the bench, compares what it spells with the sentence, and
 * directs where tiles look. SetupBench sizes the stage first, since SetupTiles then places the
 * first slot from the stage's left edge and lines up the others from there. ActiveTiles holds the
 * tiles that exist, while the slots know which tile sits in them, and the queries walk one or the
 * other. Lists of tiles are returned as copies, so callers may keep them across waits or while
 * tiles are destroyed.
 */
#include "games/sentence-stage/gameplay/RoundTiles.h"

#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr std::array WordWidths{0.03f, 0.04436613f, 0.06289087f};  // by the tile's size
constexpr std::array TileColors{"red", "blue", "teal", "yellow", "green", "pink", "purple"};
constexpr float FirstSlotInset = 0.004f;
constexpr int MiddlePlatform = 4;

void RoundTiles::Describe(Description<RoundTiles>& d) {
  d.Mark(Injects<&RoundTiles::_stage, &RoundTiles::_playerData, &RoundTiles::_tileFactory>());
}

// The bench

void RoundTiles::FindDropTargets() {
  AllDropTargets = The<Host::Scenes>().FindAll<TileDropTarget>(Inactive::Included);
  for (auto& target : AllDropTargets) target->Init(_stage->SpawnLocations->StageLeftPosition);
}

// The distractors for which there is no platform are left out.
Words RoundTiles::DealtWords() const {
  auto words = _playerData->TileWords();
  // Taking the smaller size keeps resize from adding empty words: 5 words stay 5 on 7 platforms,
  // while 9 are cut to 7.
  words.resize(std::min(words.size(), _stage->SpawnLocations->SpawnLocationArray.size()));
  return words;
}

// It is as wide as the longest words would need, so it gives nothing away.
void RoundTiles::SetupBench() {
  auto words = DealtWords();
  std::ranges::stable_sort(words, std::greater(), LetterCount);
  CalculateStageWidth(words);
}

// Needs the longest words first and at least as many words as the sentence has, since it reads the
// first count entries. CheckRoundsFitTheStage refuses rounds with too few tiles or platforms.
void RoundTiles::CalculateStageWidth(const Words& sortedWords) {
  auto count = _playerData->CorrectAnswer().size();
  float sum = 0;
  for (std::size_t i = 0; i < count; ++i) sum += WordWidths[static_cast<int>(PhrasefestTile::SizeOf(sortedWords[i]))];
  // Half of the stage, as the edges go to plus and minus this value. Three words of the narrowest
  // size sum to 0.09, giving 0.0675, so the stage spans 0.135, which is 1.5 times the words.
  float width = sum * 1.5f * 0.5f;
  Log::Info("Calculated Stage Width = {0}", width);

  auto &left = *_stage->SpawnLocations->StageLeftPosition, &right = *_stage->SpawnLocations->StageRightPosition;
  SetLocalX(left, width);
  SetLocalX(right, -width);
  float margin = count < 6 ? 0.00085f : 0.002f;
  // Reads the edges that were just moved, so it must come after them.
  _stage->Slider().SetLimits(left.Position().x + margin, right.Position().x - margin);
  _stage->Slider().SetSliderPosition();
}

void RoundTiles::SetupBenchTargets() {
  auto first = _stage->SpawnLocations->DropTargets.begin();
  // A sentence of 4 words uses the first 4 drop targets. It must have at least one word, or
  // front() below has no slot to return.
  _stage->SpawnLocations->BenchTargets.assign(first, first + _playerData->CorrectAnswer().size());
  SetLocalX(Bench().front()->Owner(), _stage->SpawnLocations->StageLeftPosition->Position().x + FirstSlotInset);
}

void RoundTiles::RepositionColliders() {
  // Slot 0 is the fixed point. Each later centre is the previous slot's greatest x plus half its
  // own width, so the order matters: with 0.10 and 0.02 it lands at 0.12.
  for (std::size_t i = 1; i < Bench().size(); ++i) {
    auto& slot = *Bench()[i];
    SetLocalX(slot.Owner(), Bench()[i - 1]->Bounds().Max().x + slot.Bounds().Extents().x);
  }
}

void RoundTiles::ResetAllDropTargets() {
  for (auto& target : AllDropTargets) target->Reset();
}

// Making and destroying

void RoundTiles::SetupTiles() {
  // The old tiles go before new ones are dealt, because DestroyAllTiles empties ActiveTiles, and
  // the bench must be assigned before RepositionColliders walks it.
  SetupBenchTargets();
  ResetAllDropTargets();
  DestroyAllTiles();

  auto words = DealtWords();
  auto platforms = _stage->SpawnLocations->SpawnLocationArray;
  CollectionUtilities::Shuffle(words);
  CollectionUtilities::Shuffle(platforms);
  auto color = CollectionUtilities::RandomElement(TileColors);
  Log::Info("Sentence count = {0}", words.size());
  for (std::size_t i = 0; i < words.size(); ++i) SendTileToPlatform(words[i], platforms[i], color);

  // Called for the numbering; the words it returns aren't needed here.
  GetPossibleTargetsInOrder();
  RepositionColliders();
}

void RoundTiles::SendTileToPlatform(const std::string& word, Place platform, const std::string& color) {
  auto size = PhrasefestTile::SizeOf(word);
  auto tile = _tileFactory->Create<PhrasefestTile>(Vector3(0), size, platform, color);
  tile->Setup(word, size);
  tile->SetParent(platform, /*zeroLocalPosition=*/true, /*zeroLocalRotation=*/false);
  tile->InputBlocked = true;
  ActiveTiles.push_back(tile);

  // The platform's name must end in a digit from 1 up: a name ending in 3 gives digit 3 and
  // position 2.
  int digit = platform->Name().back() - '0';
  tile->TilePosition = digit - 1;
  // The animator keeps this platform index, even after GetPossibleTargetsInOrder has changed
  // TilePosition to a rank.
  for (auto name : {"toPlatformInt", "LookToStageInt", "leavePlatformInt"}) tile->SetInt(name, tile->TilePosition);
  tile->SetInt("RandomInt", MathUtilities::GetRandom(0, 2));
  tile->SetInt("IdleBreakInt", MathUtilities::GetRandom(0, 5));
  tile->SetBool(TileBool::toPlatform, true);
  if (digit == MiddlePlatform) _stage->SpawnLocations->AudienceAnimator->SetTrigger("Move");
  _stage->PlaySound(Format("DSA_Tiles_Stage_toPlatform_0{0}", digit));
}

Words RoundTiles::GetPossibleTargetsInOrder() {
  auto tiles = ActiveTiles;
  std::ranges::stable_sort(tiles, {}, [](auto& tile) { return tile->TilePosition; });
  Words choices;
  for (auto& tile : tiles) {
    // Closes the gaps left by empty platforms: positions 0, 3 and 5 become 0, 1 and 2.
    tile->TilePosition = std::ssize(choices);
    choices.push_back(tile->TileText);
  }
  return choices;
}

void RoundTiles::DestroyAllTiles() {
  Log::Info("Destroying all tiles.");
  DestroyTiles(ActiveTiles);
}

// Takes its list by value, since DestroyAllTiles passes ActiveTiles itself, which the loop erases
// from.
void RoundTiles::DestroyTiles(std::vector<Word> tiles) {
  for (auto& tile : tiles) {
    std::erase(ActiveTiles, tile);
    tile->Destroy();
  }
}

// What they spell

auto RoundTiles::BenchTiles() const -> std::vector<Word> {
  std::vector<Word> tiles;
  for (auto& slot : Bench())
    if (slot->HasTile()) tiles.push_back(slot->GetTileInUse());
  return tiles;
}

Ref<TileDropTarget> RoundTiles::FirstFreeSlot() const {
  auto slot = std::ranges::find_if(Bench(), [](auto& each) { return !each->HasTile(); });
  return slot == Bench().end() ? nullptr : *slot;
}

auto RoundTiles::TilesOffStage() const -> std::vector<Word> {
  auto tiles = ActiveTiles;
  std::erase_if(tiles, [](auto& tile) { return tile->IsOnStage(); });
  return tiles;
}

Words RoundTiles::GetCurrentAnswer() const {
  Words answer;
  for (auto& tile : BenchTiles()) answer.push_back(tile->TileText);
  return answer;
}

static bool NoteIfCorrect(bool isCorrect, const std::string& text) {
  if (isCorrect) Log::Info("Correct text found: {0}", text);
  return isCorrect;
}

bool RoundTiles::CheckAnswer() const {
  auto isSame = [](auto& text, auto& word) { return NoteIfCorrect(EqualIgnoringCase(text, word), text); };
  // Lists of different length are unequal, so a gap on the bench fails the check.
  return std::ranges::equal(GetCurrentAnswer(), _playerData->CorrectAnswer(), isSame);
}

bool RoundTiles::IsAllButFirstOrLastCorrect() const {
  auto sentence = _playerData->CorrectAnswer();
  // With 4 slots this looks at 1 and 2; with 2 or fewer there is nothing to check and the answer
  // is true.
  for (std::size_t i = 1; i + 1 < Bench().size(); ++i)
    if (auto& text = Bench()[i]->TileSlotted; !NoteIfCorrect(text == sentence[i], text)) return false;
  return true;
}

auto RoundTiles::FreeTilesWith(const std::string& word) const -> std::vector<Word> {
  auto tiles = ActiveTiles;
  std::erase_if(tiles, [&](auto& tile) { return tile->CurrentTarget || !EqualIgnoringCase(tile->TileText, word); });
  return tiles;
}

void RoundTiles::SendAllIncorrectTilesHome() {
  auto sentence = _playerData->CorrectAnswer();
  std::size_t slot = 0;
  for (; slot < Bench().size() && EqualIgnoringCase(Bench()[slot]->TileSlotted, sentence[slot]); ++slot)
    Log::Info("Tile {0} is correct.", slot);
  if (slot < Bench().size()) Log::Info("Incorrect tile found in slot: {0}", slot);
  // From here on even a fitting tile goes: for "the cat sat down" spelled as "the sat cat down",
  // slot 0 stays and 1, 2 and 3 are cleared.
  for (; slot < Bench().size(); ++slot) Bench()[slot]->RemoveTile(/*animateToStart=*/true);
  RepositionColliders();
}

void RoundTiles::ToggleTileInput(bool toggle) {
  for (auto& tile : ActiveTiles) tile->InputBlocked = !toggle;
}

// Acting together

void RoundTiles::CueBench(const std::string& trigger) {
  for (auto& tile : BenchTiles()) tile->SetTrigger(trigger);
}

void RoundTiles::TurnSpareTilesToStage(bool isLooking) {
  for (auto& tile : TilesOffStage()) {
    tile->LookingAtStage = isLooking;
    tile->SetTrigger(isLooking ? "LookToStage" : "FromLook");
  }
}

RoutineWait RoundTiles::LetTileSay(Word tile, const std::string& key) {
  tile->SetTrigger("Phonemes");
  return _stage->Say(key);
}

Routine RoundTiles::ReadBenchAloud(std::function<std::string(const PhrasefestTile&)> keyOf) {
  for (auto& tile : BenchTiles()) {
    // The tile about to speak was turned to the previous speaker, and AllTilesLookAt leaves it
    // out, so it has to be reset first.
    ResetLookAtTiles();
    AllTilesLookAt(tile);
    co_yield LetTileSay(tile, keyOf(*tile));
  }
  ResetLookAtTiles();
}

void RoundTiles::AllTilesLookAt(Word tile) {
  for (auto& other : ActiveTiles)
    if (other != tile) other->LookAtTarget(tile->Transform());
}

void RoundTiles::TileBenchedLookAt(Word tile) {
  auto row = BenchTiles();
  for (auto& each : row) {
    if (each != tile)
      each->LookAtTarget(tile->Transform());
    else if (tile != row.front())
      tile->LookAtTarget(Bench().front()->Owner());
  }
}

Routine RoundTiles::HandleLookAtBenchTiles(Word tile) {
  TileBenchedLookAt(tile);
  co_yield 2s;
  ResetLookAtTiles();
}

void RoundTiles::ResetLookAtTiles() {
  for (auto& tile : ActiveTiles) tile->ResetFace();
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
