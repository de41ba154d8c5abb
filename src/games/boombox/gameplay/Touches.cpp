#include "games/boombox/gameplay/Touches.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

static Vector2 FingerPosition() { return The<Pointers>().Position(); }
static const LearningEvents::AnyValue EmptyValue{std::string()};

void Touches::Describe(Description<Touches>& d) {
  d.Mark(Injects<&Touches::_world, &Touches::_stage, &Touches::_prompts, &Touches::_reporter>());
}

// The crank

void Touches::OfferCrank() {
  _isCrankLocked = false;
  _stage->HoverHelpingHand(Machine().View()->HelpingHandLeverDummy->Position());
  Machine().View()->OfferLever();
}

void Touches::OnCrankClicked(Sender, ClickArgs) {
  if (IsManyFingers()) return;
  _reporter->Tap(FingerPosition(), "crank", !_isCrankLocked, EmptyValue);
  TryCrank();
}

void Touches::OnCrankDragged(Sender, DragArgs args) {
  using Type = DraggableEventArgs::EventType;
  if (args->DragType == Type::End) _reporter->DragEnded(*args, "crank");
  if (args->DragType != Type::Begin || IsManyFingers()) return;
  _reporter->DragBegan(*args, "crank", !_isCrankLocked, "");
  TryCrank();
}

void Touches::TryCrank() {
  if (std::exchange(_isCrankLocked, true)) return _prompts->RestartInactivitySequence(0s);
  _prompts->KillInactivitySequence();
  _stage->HideHelpingHand();
  _stage->StopSounds({_stage->Lines().ToGetStartedPullTheCrank, _stage->Lines().KeepGoing});
  Machine().PullLever();
  CrankPulled.Raise();
}

// The answer

void Touches::SetAnswerLocked(bool isLocked) {
  _isCheckMarkLocked = isLocked;
  _world->WordCard().EnableClicking(!isLocked);
}

void Touches::OfferCheckMark() {
  _isCheckMarkLocked = false;
  Machine().SetButtonEnabled(true);
  _stage->HoverHelpingHand(Machine().View()->HelpingHandCheckMarkDummy->Position());
}

void Touches::OnCheckMarkClicked(Sender, ClickArgs) {
  if (IsManyFingers()) return;
  bool isOn = Machine().DoneButtonEnabled();
  _reporter->Tap(FingerPosition(), "done_button", isOn);
  if (_isCheckMarkLocked || !isOn) return _prompts->RestartInactivitySequence(0s);

  SetAnswerLocked(true);
  Machine().SetButtonEnabled(false);
  _prompts->KillInactivitySequence();
  _stage->HideHelpingHand();
  _stage->PlaySound(_stage->Sfx().GreenButton);
  Submitted.Raise();
}

void Touches::OnCardClicked(Sender, ClickArgs) {
  if (IsManyFingers()) return;
  auto& card = _world->WordCard();
  _reporter->Tap(FingerPosition(), "word_card", !card.CardLocked(), EmptyValue);
  if (card.CardLocked()) return;
  card.Wiggle();
  _prompts->RestartInactivitySequence();
  _stage->PlaySound(_stage->CardVoice());
}

void Touches::OnSlotClicked(int slot) {
  auto name = slot == CubbySlot ? "cubby" : BoomboxReporter::NameOfSlot(slot);
  if (!IsManyFingers()) _reporter->Tap(FingerPosition(), name, /*isInteractable=*/false);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
