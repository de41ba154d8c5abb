/*
 * Runs one mascot through a round: its shelf of slots, the letters on them and the whole word
 * above. `Init` comes first, then one of the set-ups copies a shelf from a template and ties each
 * slot to the sound, text and tile it expects. In a build round `CombineTiles` turns the letters
 * into the word; `SplitOutTiles` goes the other way. Both walk `_anchors` from the left, so tiles
 * and ghosts must come in that order. `Reset` destroys the word, letters and shelf, but keeps the
 * clickable for the next round.
 */
#include "games/carousel/ride/Mascot.h"

#include "host/physics/BoxCollider.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/scene/TransformExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

// Setting up

void Mascot::Describe(Description<Mascot>& d) {
  d.Field("_layoutGroups", &Mascot::_layoutGroups)
      .Field("_wordTileHolder", &Mascot::_wordTileHolder)
      .Mark(Injects<&Mascot::_clickableFactory>());
}

void Mascot::Init(GameMode mode) {
  _gameplayMode = mode;
  Collider = Owner().Get<BoxCollider>();
  _animator = Owner().GetBelow<Animator>();
  // The particles and the clickable are looked up or made once and serve the later rounds too.
  if (!_particles) _particles = _wordTileHolder->GetBelow<ParticleEffect>();
  if (!_clickable) _clickable = _clickableFactory->CreateDefault(Owner());

  bool isIdentifying = mode == GameMode::identify_word;
  PlayAnimation(isIdentifying ? AnimationState::ITW_Idle : AnimationState::Idle);
  _animator->SetBool("ITW", isIdentifying);
}

Mascot::TileLayoutGroup Mascot::GetLayoutGroup(const std::vector<std::string>& ghostPhonemes) {
  using enum TileLayoutGroup;
  // Four sounds need a name of their own: as `Default` they would get index 3 in `CreateShelf`,
  // which is `MSS`.
  if (ghostPhonemes.size() == 4) return SSSS;
  if (ghostPhonemes.size() != 3) return Default;
  // So sh-i-p gives `MSS`, f-i-sh gives `SSM` and c-a-t stays `Default`. With several letters at
  // both ends, the front decides.
  if (ghostPhonemes.front().size() > 1) return MSS;
  return ghostPhonemes.back().size() > 1 ? SSM : Default;
}

void Mascot::SetupBuildWord(Ref<ISpinnertextTile> finalWordTile, Ghosts ghosts, TileLayoutGroup layout) {
  FinalWordTile = finalWordTile;
  CreateShelf(layout, std::ssize(ghosts.Phonemes));
  // No template fitted. The word tile is already held by then, so `Reset` still destroys it.
  if (!_currentLayoutGroup) return;

  HideWordTileInHolder();
  FinalWordTile->Shrink();
  // In a build round the collider serves taps, and `AllowClickMascot` turns it on again.
  Collider->SetEnabled(false);
  if (ghosts.Texts.size() == 1) ghosts.Texts.front() = AsWritten(ghosts.Texts.front());
  InitSlots(ghosts, /*canDrop=*/true);
}

void Mascot::SetupIdentifyWord(Ref<ISpinnertextTile> finalWordTile, TileLayoutGroup layout,
                               const std::optional<Ghosts>& ghosts) {
  FinalWordTile = finalWordTile;
  Word = finalWordTile->SoundId;
  HideWordTileInHolder();
  Collider->SetEnabled(true);
  if (!ghosts) return;

  CreateShelf(layout, std::ssize(ghosts->Phonemes));
  InitSlots(*ghosts, /*canDrop=*/false);
  // It stays hidden until `SplitOutTiles` lays the letters out on it.
  _currentLayoutGroup->SetActive(false);
}

void Mascot::HideWordTileInHolder() {
  FinalWordTile->SetParent(_wordTileHolder->Child(0), Vector3(0), /*zeroLocalPosition=*/true,
                           /*zeroLocalRotation=*/true);
  FinalWordTile->Owner().SetLocalScale({0, 0, 1});  // it grows from nothing, and may be shown in this very frame
  _wordTileHolder->SetActive(false);
}

void Mascot::CreateShelf(TileLayoutGroup layout, int soundCount) {
  // Three sounds give index 2, which is `SSS`. No sounds give -1, and so no shelf.
  int index = layout == TileLayoutGroup::Default ? soundCount - 1 : static_cast<int>(layout);
  if (index < 0 || index >= std::ssize(_layoutGroups) || !_layoutGroups[index]) return;
  _currentLayoutGroup = _layoutGroups[index]->Copy(Owner());
  _anchors = _currentLayoutGroup->GetAllBelow<ShelfAnchor>();
}

void Mascot::InitSlots(const Ghosts& ghosts, bool canDrop) {
  for (std::size_t i = 0; i < _anchors.size(); ++i) {
    // Slots and ghosts are matched by position. The ghosts need an entry for each slot, or `at`
    // throws.
    _anchors[i]->Init(ghosts.Phonemes.at(i), ghosts.Texts.at(i), ghosts.Tiles.at(i));
    _anchors[i]->SetCanDrop(canDrop);
  }
}

void Mascot::Reset() {
  if (auto word = std::exchange(FinalWordTile, nullptr)) word->Destroy();
  // This finds the letters through `_anchors`, so it must run before the next line empties that.
  CleanupCombinedTiles();
  for (auto& slot : std::exchange(_anchors, {})) slot->Reset();
  if (auto shelf = std::exchange(_currentLayoutGroup, nullptr)) shelf->Destroy();
  if (_clickable) _clickable->ButtonDown.Remove({this, &Mascot::OnButtonDown});
}

void Mascot::AllowClickMascot(bool allow) {
  if (!_clickable) return;
  // Removing first means that allowing twice in a row still raises one event for a tap.
  _clickable->ButtonDown.Remove({this, &Mascot::OnButtonDown});
  if (allow) _clickable->ButtonDown.Add({this, &Mascot::OnButtonDown});
  // In an identify round the collider stays on, as the carousel needs it to notice who enters its
  // trigger box.
  if (_gameplayMode == GameMode::build_word) Collider->SetEnabled(allow);
  CanTap = allow;
}

// From letters to the word, and back

IPromise<> Mascot::ShowFinalWordTile(bool withCelebration) {
  _wordTileHolder->SetActive(true);
  if (withCelebration) _particles->Play();
  // Shrinking first lets the word grow from nothing even if it was already on view.
  return FinalWordTile->Shrink()->Chain(FinalWordTile, &SpinnertextTile::Scale);
}

// The letter in such a slot shrinks and grows; the two at the ends of a word slide.
bool Mascot::IsInnerSlot(int index) const {
  int count = std::ssize(_anchors);
  return count == 1 || (index > 0 && index < count - 1);
}

// The empty shelf goes too, lest it look like a place for the next word's letters.
IPromise<> Mascot::CombineTiles() {
  if (_anchors.empty() || _anchors.size() > MostSoundsInAWord) return Promise<>::Resolved();
  auto merged = Promise<>::Resolved();
  for (int i = 0; i < std::ssize(_anchors); ++i) {
    // Each slot must hold a tile by now, as it is used without a check.
    if (IsInnerSlot(i))
      _anchors[i]->Tile()->Shrink();
    else
      merged = _anchors[i]->Tile()->SlideToCenter();
  }
  // `merged` is the slide of the last slot. A single letter has no slide, so its word appears at
  // once.
  return merged->Chain(this, [this] {
    TransformExtensions::PopClose(_currentLayoutGroup);
    return ShowFinalWordTile(/*withCelebration=*/true);
  });
}

IPromise<> Mascot::SplitOutTiles(const TileList& tiles) {
  _currentLayoutGroup->SetActive(true);
  // There must be a tile for each slot. On a shelf with too many sounds they are placed without
  // the slide below.
  for (std::size_t i = 0; i < _anchors.size(); ++i) _anchors[i]->AddTile(tiles.at(i));
  FinalWordTile->Shrink();

  auto lastSlide = Promise<>::Resolved();
  if (_anchors.size() > MostSoundsInAWord) return lastSlide;
  for (int i = 0; i < std::ssize(_anchors); ++i) {
    auto slot = _anchors[i]->Owner().Position();
    if (IsInnerSlot(i)) tiles[i]->Scale();
    // Letters come from the middle of the shelf to their slots. A lone letter starts at its own
    // slot, and so stays put.
    lastSlide = tiles[i]->SlideToTargetFromCenter(slot, _anchors.size() == 1 ? slot : _currentLayoutGroup->Position());
  }
  return lastSlide;
}

// What is on the shelf

bool Mascot::HasCorrectAnswer() const {
  // With no slots this is true, while `HasAtLeastOneTilePlaced` is false.
  return std::ranges::all_of(_anchors, [](auto& slot) { return slot->HasCorrectAnswer(); });
}

bool Mascot::HasAtLeastOneTilePlaced() const {
  return std::ranges::any_of(_anchors, [](auto& slot) { return slot->HasTile(); });
}

IPromise<> Mascot::RemoveAllTiles() {
  std::vector<IPromise<>> returns;
  for (auto& slot : _anchors)
    if (slot->HasTile()) returns.push_back(slot->RemoveTile(/*animateToStart=*/true));
  return PromiseUtilities::All(returns);
}

IPromise<> Mascot::CleanupCombinedTiles() {
  for (auto& slot : _anchors) {
    // Taken before `RemoveTile`, since the slot gives the tile up there and it must still be
    // destroyed.
    auto tile = slot->Tile();
    if (!tile) continue;
    slot->RemoveTile(/*animateToStart=*/false);
    tile->Destroy();
  }
  return Promise<>::Resolved();
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
