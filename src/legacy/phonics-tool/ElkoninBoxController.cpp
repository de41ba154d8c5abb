#include "legacy/phonics-tool/ElkoninBoxController.h"

#include "host/tweens/Tweens.h"
#include "legacy/phonics-tool/PhonicsAssessmentTool.h"
#include "legacy/util/collections/CollectionUtilities.h"
#include "legacy/util/math/CameraVectorUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

using enum ElkoninBoxController::SliderInteractivityState;

constexpr float SweepThatArmsSubmit = 0.9f;
constexpr auto TileResetAnimTrigger = "Reset";

void ElkoninBoxController::Describe(Description<ElkoninBoxController>& d) {
  using Self = ElkoninBoxController;
  d.Bases<Controller>().Mark(Injects<&Self::_tileFactory, &Self::_draggableFactory, &Self::_clickableFactory,
                                     &Self::_routineService, &Self::_waitPromiseService>());
}

void ElkoninBoxController::Initialize(PhonicsAssessmentTool& tool, const TileSetupInfo& tileSetupInfo) {
  _tool = tool;
  _draggableFactory->CreateDefault(View()->SliderSceneObjectParent)
      ->Dragged.Add({this, &ElkoninBoxController::OnSliderDragged});
  _clickableFactory->CreateDefault(View()->SubmitButtonSceneObjectParent)
      ->ButtonClicked.Add({this, &ElkoninBoxController::OnSubmitButtonClicked});
  _tray->Initialize(tileSetupInfo);
}

// A round's tiles

void ElkoninBoxController::SetupElkoninBoxRound(const RoundData& roundData, const std::string& tileMaterialName) {
  auto choices = roundData.Choices;
  CollectionUtilities::Shuffle(choices);
  auto& anchors = View()->DraggableTileParents();
  for (int i = 0; i < std::min(std::ssize(choices), std::ssize(anchors)); ++i)
    _draggableTiles.push_back(CreateTile(choices[i], i, anchors[i], tileMaterialName, /*isChoice=*/true));

  LetterTiles given;
  for (int i = 0; auto& entry : roundData.Tray) {
    given.push_back(entry ? CreateTile(*entry, i, View()->TrayParent, tileMaterialName, /*isChoice=*/false) : nullptr);
    ++i;
  }
  _tray->Setup(View()->TrayTilePlacementTracker, given);
  _blender = Make<WordBlender>(WordBlender::Parts{_tray,
                                                  View()->SliderSceneObjectParent,
                                                  _tool->AudioManager(),
                                                  _waitPromiseService,
                                                  _routineService,
                                                  {this, &ElkoninBoxController::OnSliderDrag}},
                               roundData.Word);
  CreateCorrectAnswerList(roundData);
}

LetterTile ElkoninBoxController::CreateTile(const QuillfinchTileData& data, int index, Ref<SceneObject> parent,
                                            const std::string& material, bool isChoice) {
  auto model = Make<PhonicsAssessmentToolTileModel>();
  auto tile = _tileFactory->Create(Vector3(0), static_cast<int>(data.Size), model, parent, true, material);
  auto interaction = _tool->TileInteractionManager();
  if (isChoice)
    tile->Setup(data.Letter, data.Phoneme, index, false, "", {interaction, &ITileInteractionManager::OnDragged});
  else
    tile->Setup(data.Letter, data.Phoneme, index, false, "", {}, {},
                {interaction, &ITileInteractionManager::OnTileButtonDown});
  model->HasElongatedPhoneme = data.HasElongatedPhoneme;
  tile->View()->Text->SetText(data.Letter);
  return tile;
}

void ElkoninBoxController::CreateCorrectAnswerList(const RoundData& roundData) {
  bool isAnswerOffered = false;
  if (roundData.RoundType == RoundType::FindTheWord) {
    auto word = std::ranges::find(_draggableTiles, roundData.Word, ValueOf);
    _correctAnswerList.clear();
    if (word != _draggableTiles.end()) _correctAnswerList.push_back(*word);
    isAnswerOffered = !_correctAnswerList.empty() || _tray->Count() > 1;  // several boxes spell it together
  } else {
    _correctAnswerList = _tray->CorrectTiles(_draggableTiles, roundData.CorrectAnswer);
    isAnswerOffered = std::ranges::all_of(
        _correctAnswerList, [&](auto& tile) { return tile && std::ranges::count(_correctAnswerList, tile) == 1; });
  }

  if (isAnswerOffered && !_tray->IsFull()) return;
  ClearElkoninBoxData();
  throw ArgumentException(Format("The round of \"{0}\" needs an empty box, and a choice for each", roundData.Word));
}

void ElkoninBoxController::ClearElkoninBoxData() {
  if (auto blender = std::exchange(_blender, nullptr)) blender->Dispose();
  auto tiles = AllTiles();
  _tray->Clear();
  _draggableTiles.clear();
  _correctAnswerList.clear();
  for (auto& tile : tiles) tile->Destroy();
}

LetterTiles ElkoninBoxController::AllTiles() const {
  auto tiles = _draggableTiles;
  std::ranges::copy_if(TrayTiles(), std::back_inserter(tiles), [&](auto& tile) { return _tray->WasGiven(tile); });
  return tiles;
}

void ElkoninBoxController::ToggleAllTilesIdleBreakSequences(bool active) {
  auto interaction = _tool->TileInteractionManager();
  if (!active) return interaction->CancelTileIdleBreakSequencePromise();
  for (auto& tile : AllTiles()) {
    tile->View()->TileAnimator->SetTrigger(TileResetAnimTrigger);
    interaction->SetTileIdleBreakSequencePromise(tile, true);
  }
}

// In and out of the tray

bool ElkoninBoxController::TileWithinTrayDropZone(const LetterTile& tile) const {
  return IsSeenBefore(tile, *_tool->GameCamera(), *View()->TileDropCollider);
}

Ref<SceneObject> ElkoninBoxController::AnchorOf(const LetterTile& choice) const {
  return View()->DraggableTileParents().at(choice->Model()->Index());
}

void ElkoninBoxController::PlaceTile(const LetterTile& tile) {
  int slot = _tray->NearestFillableSlot(tile), oldSlot = _tray->IndexOf(tile);
  if (slot == oldSlot) return JumpTo(tile, _tray->PositionOf(slot));
  auto occupant = TrayTiles()[slot];
  if (oldSlot >= 0) {
    _tray->Put(oldSlot, occupant);
    if (occupant) JumpTo(occupant, _tray->PositionOf(oldSlot));
  } else if (occupant) {
    RemoveTile(occupant);
  }

  _tray->Put(slot, tile);
  RootOf(tile)->SetParent(View()->TrayParent);
  JumpTo(tile, _tray->PositionOf(slot));
  OnTrayChanged();
}

void ElkoninBoxController::RemoveTile(const LetterTile& tile) {
  _tray->Put(_tray->IndexOf(tile), nullptr);
  JumpTo(tile, AnchorOf(tile)->Position());
  RootOf(tile)->SetParent(AnchorOf(tile));
  OnTrayChanged();
}

void ElkoninBoxController::OnTrayChanged() {
  _tray->LayOut();
  TweenTilesToTrayPositions(TileRepositionDuration, /*delay=*/TileJumpDuration);
  _submitEnabled = false;
  _sliderInteractivityState = _tray->IsFull() ? DraggableWithResponse : DraggableWithoutResponse;
}

void ElkoninBoxController::EmptyTray() {
  for (auto& tile : WithoutGaps(TrayTiles())) {
    if (_tray->WasGiven(tile)) continue;
    if (std::ranges::count(_correctAnswerList, tile) > 0)
      RemoveTile(tile);
    else
      DiscardTile(tile);
  }
}

void ElkoninBoxController::DiscardTile(const LetterTile& tile) {
  _tray->Put(_tray->IndexOf(tile), nullptr);
  RootOf(tile)->SetParent(View()->DiscardedTileParent);
  JumpTo(tile, View()->DiscardedTileParent->Position());
  tile->Model()->Interactable = false;
  _waitPromiseService->Run(TileJumpDuration)->Then(RootOf(tile), [root = RootOf(tile)] {
    root->SetActive(false);
    root->SetLocalPosition(Vector3(0));
  });
}

// The slider and the button

void ElkoninBoxController::OnSubmitButtonClicked(Ref<Object>, Shared<ClickableEventArgs>) {
  auto action = _submitAction;  // the next round may replace it meanwhile
  if (_submitEnabled) action();
}

void ElkoninBoxController::OnSliderDragged(Ref<Object>, Shared<DraggableEventArgs> drag) {
  using enum DraggableEventArgs::EventType;
  bool followsFinger =
      _sliderInteractivityState == DraggableWithResponse || _sliderInteractivityState == DraggableWithoutResponse;
  if (drag->DragType == Drag && followsFinger) CalculateSliderFreeDrag(drag->DragPosition);
  if (drag->DragType == End) OnSliderDragEnd();
}

void ElkoninBoxController::CalculateSliderFreeDrag(Vector2 screenPoint) {
  auto handle = View()->SliderSceneObjectParent;
  auto place = handle->Position();
  auto hit = CameraVectorUtilities::GetScreenPointProjectionOnPlane(_tool->GameCamera(), screenPoint, {.Point = place});
  place.x = std::max(View()->SliderLeftLimit->Position().x,
                     std::min(hit.value_or(place).x, View()->SliderRightLimit->Position().x));
  handle->SetPosition(place);
  if (_tray->IsFull()) OnSliderDrag(place.x);
}

void ElkoninBoxController::OnSliderDragEnd() {
  float left = View()->SliderLeftLimit->Position().x, travel = View()->SliderRightLimit->Position().x - left;
  bool hasSwept = View()->SliderSceneObjectParent->Position().x - left > travel * SweepThatArmsSubmit;
  if (hasSwept && _sliderInteractivityState == DraggableWithResponse) _submitEnabled = true;
  ResetSliderPosition();
  if (_tray->IsFull()) TweenTilesToTrayPositions(TileRepositionDuration, 0s);
}

IPromise<> ElkoninBoxController::ResetSliderPosition() {
  auto returned = Make<Promise<>>();
  Tweens::Move(View()->SliderSceneObjectParent, Tweens::Along::X, View()->SliderLeftLimit->Position().x,
               SliderReturnDuration)
      .OnComplete([returned] { returned->Resolve(); });
  return returned;
}

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
