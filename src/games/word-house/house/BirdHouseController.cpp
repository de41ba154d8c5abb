/*
 * Runs the house in which the word is built: passes touches on as events, keeps the boxes, seats
 * the tiles and decides when the check mark works. OnReady connects the events and numbers the
 * boxes, and those numbers then choose seats, slots and triggers. The answer has no copy of its
 * own: the word, the list of tiles and the layout of seats are read from the boxes on each call.
 * Changes to the answer go through AnswerChanged, which makes the slider needed again and seats
 * the tiles anew.
 */
#include "games/word-house/house/BirdHouseController.h"

#include "games/common/tiles/Glide.h"
#include "games/word-house/world/GameWorldController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse {

constexpr float SeatSpeed = 15, SettleSpeed = 10, SpotlightNearEnough = 0.0005f;

// "SmlMedSml". An empty box counts as a small tile, a word as nothing.
static std::string GetTileArrangementString(const Texts& texts) {
  // Built in the order of the boxes: "c", "sh" and an empty box give "SmlMedSml".
  std::string arrangement;
  for (auto& text : texts)
    if (text.size() <= 2) arrangement += text.size() == 2 ? "Med" : "Sml";
  return arrangement;
}

void BirdHouseController::Describe(Description<BirdHouseController>& d) {
  using Self = BirdHouseController;
  d.Bases<Controller<BirdHouseModel, BirdHouseView>>().Mark(
      Injects<&Self::_clickableFactory, &Self::_draggableFactory, &Self::_sounds, &Self::_playerDataService,
              &Self::_score, &Self::_reporter, &Self::_gameRoutineService>());
}

void BirdHouseController::OnReady() {
  using Events = BirdHouseEvents;
  auto& view = *View();
  _doneButtonClickable = RaiseOnClick(view.DoneButtonClickableGo, &Events::DoneButtonClicked);
  RaiseOnClick(view.PendulumSceneObject, &Events::PendulumClicked);
  RaiseOnDrag(view.PendulumSceneObject, &Events::PendulumDragged);
  RaiseOnClick(view.GroundCollider, &Events::GroundClicked);
  std::array slotEvents{&Events::Slot1Clicked, &Events::Slot2Clicked, &Events::Slot3Clicked};
  // Two colliders in a row belong to one slot: 0 and 1 raise the first event, 2 and 3 the second,
  // 4 and 5 the third. A seventh would make at() throw.
  for (std::size_t i = 0; i < view.SlotColliders.size(); ++i) RaiseOnClick(view.SlotColliders[i], slotEvents.at(i / 2));
  RaiseOnDrag(view.SliderSceneObject, &Events::SliderDragged);

  _animalSprites = view.MyTransform->Get<AnimalSprites>();
  AllDropTargets = view.MyTransform->GetAllBelow<TileDropTarget>();
  // The number is the box's place in the order in which the boxes were found, so that order has to
  // match the seats and slots of the view.
  for (int number = 0; auto& box : AllDropTargets) {
    box->Init();
    box->BirdHouse = this;
    box->SetDropTargetNumber(number++);
  }
}

// The event is passed as a pointer to a member, so one handler serves them all. It checks that the
// house still exists before raising.
Shared<IClickableController> BirdHouseController::RaiseOnClick(Place object, ClickableEvent BirdHouseEvents::* event) {
  auto clickable = _clickableFactory->CreateDefault(object);
  clickable->ButtonClicked.Add([self = Ref(this), event](Sender, ClickArgs args) {
    if (self) ((*self).*event).Raise(self, args);
  });
  return clickable;
}

void BirdHouseController::RaiseOnDrag(Place object, DraggableEvent BirdHouseEvents::* event) {
  _draggableFactory->CreateDefault(object)->Dragged.Add([self = Ref(this), event](Sender, DragArgs args) {
    if (self) ((*self).*event).Raise(self, args);
  });
}

void BirdHouseController::Pause() {
  for (auto& animator : View()->MyTransform->GetAllBelow<Animator>()) {
    // Only animators that were running are noted, so Resume does not wake one that was already
    // off. A second Pause in a row finds nothing to add.
    if (!animator->IsEnabled()) continue;
    animator->SetEnabled(false);
    _animatorsToResume.push_back(animator);
  }
}

void BirdHouseController::Resume() {
  // The list is emptied as it is taken over, and animators that have gone in the meantime are
  // skipped.
  for (auto& animator : std::exchange(_animatorsToResume, {}))
    if (animator) animator->SetEnabled(true);
}

// The boxes

BoxList BirdHouseController::GetCurrentRoundTileTargets() const {
  // Works on a copy, so AllDropTargets stays whole; what is returned are the boxes that are still
  // empty.
  auto boxes = AllDropTargets;
  std::erase_if(boxes, [](auto& box) { return box->HasTile(); });
  return boxes;
}

// Gaps are left out, so an index here is not a box number: a lone tile in box 2 comes at index 0.
// Use CurrentTarget for the box.
TileList BirdHouseController::BoxedTiles() const {
  TileList tiles;
  for (auto& box : AllDropTargets)
    if (box->HasTile()) tiles.push_back(box->GetTileInUse());
  return tiles;
}

bool BirdHouseController::HaveNeededNumberOfTiles() const {
  return GetNumberOfTilesOnBench() == _playerDataService->NumOfTilesNeededThisRound();
}

Texts BirdHouseController::GetCombinedTileStringArray() const {
  Texts texts;
  // Unlike BoxedTiles this keeps an entry for an empty box, so the index is the box number.
  for (auto& box : AllDropTargets) texts.push_back(box->HasTile() ? box->GetTileInUse()->SoundId : "");
  return texts;
}

std::string BirdHouseController::GetCombinedTileString() const {
  std::string word;
  for (auto& tile : BoxedTiles()) word += tile->SoundId;
  return word;
}

void BirdHouseController::SetTileDropTargetColliders() {
  if (!_playerDataService->IsBuildGame()) return;
  for (auto& box : AllDropTargets) box->SetColliderType(TileDropTarget::ColliderTypes::Small);
}

void BirdHouseController::AnswerChanged(AnswerChange eventType, const std::string& tileText, bool fireEvent,
                                        int targetSlot) {
  if (fireEvent) _reporter->AnswerChanged(eventType, tileText, GetCombinedTileStringArray(), targetSlot);
  // A new answer has to be blended again before the check mark can be used. Read games leave the
  // flag alone.
  if (!_playerDataService->IsReadGame()) WorldController->SliderUsedAtLeastOnce = false;
  TweenTilesToSpecialLocators();
}

// Clears the boxes in two passes. First each of the round's letters claims one matching tile,
// which goes home. Then the tiles that are left drop out of the game. With the letters c, a, t and
// the tiles c, o, t, the c and the t return, the o is discarded and the result is true. Tiles that
// only allow tapping stay in their boxes, and a read game has no letters to match, so its other
// tiles are all discarded.
bool BirdHouseController::ExitWATiles() {
  for (auto& letter : _playerDataService->IsReadGame() ? Texts() : _playerDataService->BoxLetters()) {
    // Read anew for each letter, because a removal below changes which boxes are filled.
    auto tiles = BoxedTiles();
    auto found = std::ranges::find_if(tiles, [&](auto& tile) { return tile->SoundId == letter; });
    if (found == tiles.end()) continue;
    auto box = (*found)->CurrentTarget;
    if ((*found)->OnlyAllowTapping)
      (*found)->SetTrigger(GetWAMoveTriggerFromInt(box->DropTargetNumber()));
    else
      box->RemoveTile(AnswerChange::AutoRemove, /*animateToStart=*/true, /*fireEvent=*/true);
  }

  bool hasDiscarded = false;
  for (auto& tile : BoxedTiles()) {
    if (tile->OnlyAllowTapping) continue;
    auto box = tile->CurrentTarget;
    // A wide tile in the middle box has a trigger of its own; the rest go by box number.
    bool isWideInTheMiddle = box->DropTargetNumber() == 1 && tile->IsLarge();
    tile->SetTrigger(isWideInTheMiddle ? TileTrigger::LargeWA : GetHopHatchTriggerFromInt(box->DropTargetNumber()));
    tile->InputBlocked = true;
    tile->RemoveFromGame();
    box->RemoveTile(AnswerChange::Discard, /*animateToStart=*/false, /*fireEvent=*/true);
    hasDiscarded = true;
  }
  return hasDiscarded;
}

void BirdHouseController::ReturnElkoninBoxTilesBackToHome() {
  for (auto& box : AllDropTargets)
    if (box->HasTile() && !box->GetTileInUse()->OnlyAllowTapping)
      box->RemoveTile(AnswerChange::AutoRemove, /*animateToStart=*/true, /*fireEvent=*/true);
}

void BirdHouseController::ReleaseDropZones() {
  for (auto& box : AllDropTargets) box->Reset();
}

void BirdHouseController::MakeElkoninBoxTilesLookAt(Place toLookAt, Ref<QuillfinchTile> exceptThisTile) {
  for (auto& tile : BoxedTiles())
    if (tile != exceptThisTile) tile->LookAtTarget(toLookAt);
}

// Gives the first boxed tile other than this one, or null when there is none.
Place BirdHouseController::FindNextElkoninBoxTransform(Ref<QuillfinchTile> notThisTile) const {
  for (auto& tile : BoxedTiles())
    if (tile != notThisTile) return tile->CenterTransform();
  return nullptr;
}

// Seats

Place BirdHouseController::GetWordTileSnapTransform(int index, bool getNormalTransform) const {
  if (getNormalTransform) return View()->GetWordTileLocator(index);
  // The seat depends on the widths in all boxes, not just this one, so one changed tile can move
  // the seats of the others.
  return View()->GetWordTileSnapTransform(index, GetTileArrangementString(GetCombinedTileStringArray()));
}

// A short word leaves its last boxes empty.
Place BirdHouseController::GetWordTileSnapTransform(int index, const TileList& tiles) const {
  Texts texts;
  for (auto& tile : tiles) texts.push_back(tile->SoundId);
  // The added entries are empty and count as small: "sh" and "e" become "sh", "e", "" and give
  // "MedSmlSml".
  texts.resize(BoxCount);
  return View()->GetWordTileSnapTransform(index, GetTileArrangementString(texts));
}

// Seats every tile, not only the changed one, as the layout follows from all of them. The
// spotlights move to the same seats.
void BirdHouseController::TweenTilesToSpecialLocators() {
  for (auto& tile : BoxedTiles()) {
    auto seat = GetWordTileSnapTransform(tile->CurrentTarget->DropTargetNumber());
    tile->LerpToSpecificPosition(seat->Position(), /*playClick=*/false, SettleSpeed, /*honorYandZ=*/true);
  }
  UpdateSpotlightsToCurrentTilePositions();
}

// Takes seats by place in the list and not by CurrentTarget, so these tiles need not be in the
// boxes yet.
void BirdHouseController::TweenTilesToSpecialLocators(const TileList& tiles) {
  for (int i = 0; i < std::ssize(tiles); ++i) {
    auto seat = GetWordTileSnapTransform(i, tiles);
    tiles[i]->LerpToSpecificPosition(seat->Position(), /*playClick=*/false, SeatSpeed, /*honorYandZ=*/true);
    LerpSpotlightToSpecificPosition(i, seat);
  }
}

// The tile of the last box never slides.
void BirdHouseController::TweenElkoninTilesBackToSlots() {
  // Undoes the closing up by AutomaticTileSlidingSequence; an empty box gives no tile and is
  // passed over.
  for (int i : {0, 1})
    if (auto tile = AllDropTargets.at(i)->GetTileInUse())
      tile->LerpToSpecificPosition(GetWordTileSnapTransform(i)->Position(), /*playClick=*/false, SeatSpeed);
}

void BirdHouseController::ResetSpotLightPositions() {
  for (int i = 0; i < BoxCount; ++i) LerpSpotlightToSpecificPosition(i, View()->GetWordTileLocator(i));
}

void BirdHouseController::UpdateSpotlightsToCurrentTilePositions() {
  for (int i = 0; i < BoxCount; ++i) LerpSpotlightToSpecificPosition(i, GetWordTileSnapTransform(i));
}

void BirdHouseController::LerpSpotlightToSpecificPosition(int spotlightIndex, Place seat) {
  // Each spotlight has its own handle, so a new move stops only that light's earlier one. Killing
  // by tag would stop the others too.
  auto& running = _spotlightRoutine.at(spotlightIndex);
  _gameRoutineService->KillRoutine(running);
  auto move =
      GlideAlongX(View()->GetSpotlightTransform(spotlightIndex), seat->Position().x, SeatSpeed, SpotlightNearEnough);
  running = _gameRoutineService->Run(std::move(move), RoutineTags::SpotlightLerp);
}

// The check mark

void BirdHouseController::SetButtonEnabled(bool toEnable) {
  auto& round = *_playerDataService;
  bool isGated = !round.IsReadGame() && !round.IsBonusRound() && !round.IsTutorialRound();
  // In an ordinary round that is not led by the child, the check mark stays off until the slider
  // has been used, even when asked to turn on. The highlight is off for just as long.
  bool waitsForSlider = isGated && !WorldController->SliderUsedAtLeastOnce && !_score->IsChildLed();
  View()->SetButtonEnabled(toEnable && !waitsForSlider, /*enableHighlight=*/!waitsForSlider);
}

void BirdHouseController::UpdateDoneButton() {
  if (_playerDataService->IsTutorialRound()) return;
  bool isFull = HaveNeededNumberOfTiles();
  // With the button already off and the slider used there is nothing left to change. If the slider
  // has not been used it goes on, so that the highlight is brought up to date as well.
  if (!isFull && !DoneButtonEnabled() && WorldController->SliderUsedAtLeastOnce) return;
  SetButtonEnabled(isFull);
  // The argument is reversed: a full word passes false, anything else passes true to end what was
  // started.
  if (DoneButtonActiveFunction) DoneButtonActiveFunction(/*kill=*/!isFull);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse
