/*
 * Receives taps on the fixed parts of the scene, reports them and acts on two of them. Taps made
 * with more than one finger are dropped unreported. Setup connects the handlers and keeps the
 * callback that an accepted check mark calls. Both locks start closed, so neither the check mark
 * nor Tweeble reacts until SetLocked or, for the check mark alone, OfferCheckMark opens them.
 */
#include "games/word-house/gameplay/Touches.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

void Touches::Describe(Description<Touches>& d) {
  using Self = Touches;
  d.Mark(Injects<&Self::_world, &Self::_round, &Self::_stage, &Self::_slider, &Self::_idle, &Self::_reporter>());
}

// Call it once, as each call adds the handlers anew.
void Touches::Setup(Callback<> submit) {
  _submit = submit;
  _world->DoneButtonClicked.Add({this, &Touches::OnCheckMarkTapped});
  _world->ChickadeeClicked.Add({this, &Touches::OnTweebleTapped});
  _world->GroundClicked.Add({this, &Touches::OnGroundTapped});
  // Each lambda captures its own box number by value, 0 to 2 in the order of the events.
  for (int box = 0; auto clicked : {&_world->Slot1Clicked, &_world->Slot2Clicked, &_world->Slot3Clicked})
    clicked->Add([self = Ref(this), box = box++](Sender, ClickArgs args) {
      if (self) self->OnBoxTapped(box, *args);
    });
}

void Touches::OfferCheckMark(InactivityState state) {
  _isCheckMarkLocked = false;
  _stage->HoverHelpingHand(House().View()->DoneButtonLocator->Position());
  _idle->SetState(state);
}

void Touches::OnCheckMarkTapped(Sender, ClickArgs args) {
  if (!IsSingleTouch()) return;
  // While locked or blending, the tap is reported without a name or position and goes no further.
  if (_isCheckMarkLocked || _slider->IsBlending()) return _reporter->Tap({0, 0}, "", /*isInteractable=*/false, "");
  _reporter->Tap(args->PointerData->Position, "done_button", House().DoneButtonEnabled(), "");
  if (!House().DoneButtonEnabled()) return;

  _idle->SetState(InactivityState::None);
  // Switched off before submitting, so a second tap stops at the check above and the answer is not
  // handed in twice.
  House().SetButtonEnabled(false);
  _stage->HideHelpingHand();
  _stage->StopSounds({_stage->Lines().TapTheCheckmark});
  _stage->PlaySound(_stage->Sfx().ButtonClick);
  _submit();
}

void Touches::OnTweebleTapped(Sender, ClickArgs args) {
  if (!IsSingleTouch()) return;
  _reporter->Tap(args->PointerData->Position, "quill_finch", !_isTweebleLocked, "");
  if (_isTweebleLocked) return;
  // The tap counts as activity: the idle wait starts over, but in the same state.
  _idle->Restart(/*isForNewState=*/false);
  _stage->TweebleTapClosed();
  _stage->PlaySound(_stage->TweebleWord());
}

void Touches::OnGroundTapped(Sender, ClickArgs args) {
  if (IsSingleTouch()) _reporter->Tap(args->PointerData->Position, "ground", /*isInteractable=*/false);
}

void Touches::OnBoxTapped(int box, const ClickableEventArgs& args) {
  if (!IsSingleTouch()) return;
  auto name = _round->IsBuildGame() ? _reporter->GetAnswerDropZoneFromPosition(box) : "answer_box";
  _reporter->Tap(args.PointerData->Position, name, /*isInteractable=*/false);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
