/*
 * Runs the exercise in which a child drags a splitter over a word to divide it into two expected
 * parts. OnInit checks the data, starts the drag schema, then sets up the splitter, the word's
 * tile and the halves. During a drag the splitter's screen x goes to the word, which breaks or
 * joins itself; letting go either leaves the splitter in the broken word or sends it home. The
 * word holds the break, so IsCorrect reads the answer from its halves.
 */
#include "word-layouts/word-parts/breaker/WordBreakerWorkspaceController.h"

namespace Ombrel::WordLayouts::Widgets::WordBreaker {
using namespace Host;
using namespace Templates;

void WordBreakerWorkspaceController::Describe(Description<WordBreakerWorkspaceController>& d) {
  using Self = WordBreakerWorkspaceController;
  d.Bases<WithWidgetData>()
      .Field("_word", &Self::_word)
      .Field("_breakerImageObject", &Self::_breakerImageObject)
      .Field("_breakerLook", &Self::_breakerLook)
      .Field("_breakerParent", &Self::_breakerParent)
      .Field("_wafb3SplitTransform", &Self::_wafb3SplitTransform)
      .Field("_onlookers", &Self::_onlookers);
}

// Setting up and taking down

Task<> WordBreakerWorkspaceController::OnInit() {
  auto& parts = _data.CorrectAnswers;
  // With both parts non-empty, the joined word has a cut between them, so the pool holds both
  // halves, and the later uses of [0] and [1] are valid.
  if (parts.size() != 2 || parts[0].empty() || parts[1].empty())
    throw JsonError("A word breaker needs two words as its \"CorrectAnswers\"");

  AddRaycaster(CameraLayers::Activity3DPerspective, PhysicsRaycasterType::Raycaster3D);
  AddRaycaster(CameraLayers::Drag3DPerspective, PhysicsRaycasterType::Raycaster3D);
  // Shared with the schema; the tweens here and in the feedback take their times from it.
  _dragConfiguration = Make<WordBreakerDragAndDropSchemaConfigData>();
  UseSchema<WorkBreakerDragAndDropSchema>(CameraLayers::Drag3DPerspective, _dragConfiguration);
  WatchInput();
  co_await SetupWorkspace();
}

Task<> WordBreakerWorkspaceController::SetupWorkspace() {
  SetupSplitterDragObject();
  auto whole = Make<Reading::TileService::TileData>(_data.CorrectAnswers[0] + _data.CorrectAnswers[1]);
  whole->TileMaterialColor = _data.TileColor;
  whole->PhonemeType = _data.PhonemeType();
  co_await _word->SetupMainTile(whole, RoundToken());
  // The question tile exists only once SetupMainTile has finished.
  AddTapTarget(_word->QuestionTile()->Owner(), {this, &WordBreakerWorkspaceController::OnTileTapped});
  co_await _word->SetupTileSplitPool(RoundToken());
}

// The schema listens before these, so they find the splitter moved.
void WordBreakerWorkspaceController::SetupSplitterDragObject() {
  using Self = WordBreakerWorkspaceController;
  _breakerSplitterDragItem =
      _dragAndDropService->RegisterDragItem<Reading::DragAndDrop::DefaultDragItem>(_breakerImageObject);
  _breakerSplitterDragItem->RegisterOnDragBeginCallback({this, &Self::OnDragBegin});
  _breakerSplitterDragItem->RegisterOnDragCallback({this, &Self::OnDrag});
  _breakerSplitterDragItem->RegisterOnDragEndCallback({this, &Self::OnDragEnd});
}

Task<> WordBreakerWorkspaceController::OnDeinit() {
  using Self = WordBreakerWorkspaceController;
  // There is no drag item if OnInit threw on bad data before registering it.
  if (!_breakerSplitterDragItem) co_return;
  _breakerSplitterDragItem->UnregisterOnDragBeginCallback({this, &Self::OnDragBegin});
  _breakerSplitterDragItem->UnregisterOnDragCallback({this, &Self::OnDrag});
  _breakerSplitterDragItem->UnregisterOnDragEndCallback({this, &Self::OnDragEnd});
  _dragAndDropService->UnregisterDragAndDropSchema();
}

// What the child does

void WordBreakerWorkspaceController::OnDragBegin(Item, Ref<Pointer>) {
  // The picture may still be shifted from the last drop; 0 puts it back on the dragged object.
  ShowSplitterAside(0);
  _isDraggingBreaker = true;
  InvokeOnInputChange();
}

void WordBreakerWorkspaceController::OnDrag(Item splitter, Ref<Pointer> pointer) {
  if (_isDraggingBreaker) _word->FollowSplitter(pointer->PressCamera->WorldToScreen(splitter->Owner().Position()).x);
}

void WordBreakerWorkspaceController::OnDragEnd(Item splitter, Ref<Pointer> pointer) {
  _isDraggingBreaker = false;
  if (pointer->IsLost) OnReset().Forget();
  // Viewport coordinates run from 0 to 1 across the screen. An x of 1.2 is past the right edge, so
  // the word is joined at its start and the splitter goes home.
  Vector3 place = pointer->PressCamera->WorldToViewport(splitter->Owner().Position());
  bool isOnScreen = place.x > 0 && place.x < 1 && place.y > 0 && place.y < 1;
  if (place.x >= 1) _word->JoinAtTheStart();
  if (!isOnScreen || !_word->IsBroken()) {
    ReturnSplitterToOrigin(true);
  } else {
    // Takes height and depth from the splitter, so that only x differs. With the splitter at 120
    // in the parent's space and the middle of the gap at 135, the picture moves by 15.
    Vector3 gap = pointer->PressCamera->WorldToScreen(splitter->Owner().Position());
    gap.x = _word->MiddleOfGap();
    ShowSplitterAside(_breakerParent->ToLocal(pointer->PressCamera->ScreenToWorld(gap)).x -
                      _breakerParent->ToLocal(splitter->Owner().Position()).x);
  }
  InvokeOnInputChange();
}

// In a broken word the splitter stays where the child lets go. Only its picture moves into the gap, which a long half
// may have pushed aside.
void WordBreakerWorkspaceController::ShowSplitterAside(float distance) {
  Vector3 place = _breakerLook->LocalPosition();
  _breakerLook->SetLocalPosition({distance, place.y, place.z});
}

void WordBreakerWorkspaceController::OnTileTapped(Ref<SceneObject>) {
  _voice->Replace(_data.TileWordAudio, {.OfRound = true}).Forget();
  _word->QuestionTile()->PlayAnimation(Animation::TappedNoJump).Forget();
}

// A pause or a block that has come meanwhile holds on.
void WordBreakerWorkspaceController::ReturnSplitterToOrigin(bool restoreInteractivityAfterMove) {
  // Locked while it glides, so that a new drag can't compete with the tween.
  _breakerSplitterDragItem->SetInteractable(false);
  ShowSplitterAside(0);
  _breakerSplitterDragItem->TweenTo(
      _dragConfiguration->TweenTime, _breakerParent, [self = Ref(this), restoreInteractivityAfterMove] {
        // The tween ends later, when the controller may be gone.
        if (self)
          self->_breakerSplitterDragItem->SetInteractable(restoreInteractivityAfterMove && self->IsInteractable());
      });
}

// The answer

bool WordBreakerWorkspaceController::IsCorrect() {
  // Checking the answer has a side effect: it cancels the prompt that the feedback replays,
  // whatever the result.
  _promptVo.Cancel();
  // IsBroken comes first, because a whole word has no halves to read.
  return _word->IsBroken() && _word->LeftTile()->Text() == _data.CorrectAnswers[0] &&
         _word->RightTile()->Text() == _data.CorrectAnswers[1];
}

Task<> WordBreakerWorkspaceController::OnReset() {
  // The splitter takes TweenTime to glide home, while the word is joined without waiting for it.
  ReturnSplitterToOrigin(true);
  _word->JoinAtTheStart();
  co_return;
}

}  // namespace Ombrel::WordLayouts::Widgets::WordBreaker
