#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using Base = QuillfinchGameplayControllerBase;

void Base::OnPendulumClicked(Sender, ClickArgs args) {
  if (!IsSingleTouch()) return;
  _reporter->Tap(args->PointerData->Position, "pendulum", !_pendulumLocked);
  TryPendulum();
}

void Base::OnPendulumDragged(Sender, DragArgs args) {
  using enum DraggableEventArgs::EventType;
  if (args->DragType == End) _reporter->DragEnded(*args, "pendulum");
  if (args->DragType != Begin || !IsSingleTouch()) return;
  _reporter->DragBegan(*args, "pendulum", !_pendulumLocked);
  TryPendulum();
}

void Base::TryPendulum() {
  if (_pendulumLocked) return;
  Expect(State::None);
  _pendulumLocked = true;
  _stage->HideHelpingHand();
  HouseView().SetTrigger(BirdHouseAnimationNames::PendulumUpTrigger);
  _stage->Run(CommonIntro());
}

void Base::OnChickadeeClicked(Sender, ClickArgs args) {
  if (!IsSingleTouch()) return;
  _reporter->Tap(args->PointerData->Position, "quill_finch", !_chickadeeLocked, "");
  if (_chickadeeLocked) return;
  _idle->Restart(/*isForNewState=*/false);
  _stage->TweebleTapClosed();
  _stage->PlaySound(_stage->TweebleWord());
}

void Base::OnGroundClicked(Sender, ClickArgs args) {
  if (IsSingleTouch()) _reporter->Tap(args->PointerData->Position, "ground", /*isInteractable=*/false);
}

void Base::OnSlotClicked(int box, const ClickableEventArgs& args) {
  if (!IsSingleTouch()) return;
  auto name = Round().IsBuildGame() ? _reporter->GetAnswerDropZoneFromPosition(box) : "answer_box";
  _reporter->Tap(args.PointerData->Position, name, /*isInteractable=*/false);
}

// A prompt lights only the box that it speaks of. Once the child builds on, all are open to it again.
void Base::OnChildActed() {
  if (Round().CurrentActionType() == GameplayActionType::build && !_score->IsChildLed())
    HouseView().EnableAllBoxLights();
  if (_score->WALevel() == 1 && _gameRoutineService->KillAll(RoutineTags::WA1) > 0) WA1Reset();
}

void Base::OnDoneButtonClicked(Sender, ClickArgs args) {
  if (!IsSingleTouch()) return;
  if (_doneButtonLocked) return _reporter->Tap({0, 0}, "", /*isInteractable=*/false, "");
  _reporter->Tap(args->PointerData->Position, "done_button", House().DoneButtonEnabled(), "");
  if (!House().DoneButtonEnabled()) return;

  Expect(State::None);
  LockAllInput();
  House().SetButtonEnabled(false);
  _stage->HideHelpingHand();
  _stage->StopSounds({Narrator().TapTheCheckmark});
  HouseView().DisableAllBoxLights();
  _stage->PlaySound(Sfx().ButtonClick);
  Submit();
}

void Base::Submit() {
  using Kind = QuillfinchReporter::SubmitType;
  using Value = QuillfinchReporter::AnyValue;
  auto word = House().GetCombinedTileString();
  bool isRight = Round().IsBonusRound() || word == Round().CurrentCorrectWord();
  auto answer = Round().IsReadGame() ? Value(word) : Value(House().GetCombinedTileStringArray());
  _reporter->Submit(isRight, _score->IsChildLed() ? Kind::Hint : Kind::Normal, answer, Round().CurrentCorrectWord());
  _stage->Run(isRight ? CorrectAnswerSequence() : CommonWASequence());
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
