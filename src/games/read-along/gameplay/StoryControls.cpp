/*
 * Opens and shuts what the child can touch, and answers the slider's events. Both modes lead to
 * `SentenceRead`: in echo mode the end of a forward pass raises it, in choral mode `ReadAlong`
 * does once the voice is through. `_reading` keeps a second reading from starting over the first
 * and lets a press end it. Whatever gates a routine here opens again, it opens after its last
 * wait, so one that is cut off leaves them shut.
 */
#include "games/read-along/gameplay/StoryControls.h"

#include "games/read-along/data/SliderEvents.h"
#include "host/pointers/Pointers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

void StoryControls::Describe(Description<StoryControls>& d) {
  d.Mark(Injects<&StoryControls::_pimm, &StoryControls::_pages, &StoryControls::_analytics>());
}

// The gates

void StoryControls::SetEar(bool isOpen) {
  IsEarOpen = isOpen;
  _pimm->Projector().TogglePlayButton(!isOpen);
}

void StoryControls::SetNext(bool isOpen) {
  IsNextOpen = isOpen;
  _pimm->Projector().ToggleFFButton(!isOpen);
}

// Goes through the setters so that the buttons' looks follow, on restoring as well as on closing.
// The projector's `AllowTaps` is not among these gates and has to be set apart.
void StoryControls::SetAll(Gates gates) {
  SetEar(gates.Ear);
  SetNext(gates.Next);
  _pimm->Slider().AllowInputs = gates.Slider;
}

void StoryControls::ReportTap(const std::string& objectName, bool isInteractable) {
  _analytics->LogTap(The<Pointers>().Position(), isInteractable, objectName);
}

void StoryControls::AcceptPress() {
  The<Routines>().Kill(_reading);  // what follows rewinds the slider, which can then start another
  CloseAll();
  _pimm->GiveWay();
  _pimm->PlaySound("Button_Click_SFX");
  _pimm->Projector().TurnOffAllHighlights();
  // `CloseAll` leaves `AllowTaps` alone, and a rewind that is cut short never reaches the line
  // that clears `Resetting`.
  _pimm->Projector().AllowTaps = _pimm->Projector().Resetting = false;
}

// The slider

Routine StoryControls::RewindSlider() {
  _pimm->Projector().TurnOffAllHighlights();
  _pimm->Projector().Resetting = true;
  _pimm->PlaySound("Slider_Rewind_Long_SFX");
  co_yield _pimm->Slider().ResetForNewRound(true);
  _pimm->Projector().Resetting = false;
}

void StoryControls::HandBackSlider() {
  _pimm->Slider().PlaySliderAttract();
  _pimm->Slider().AllowInputs = _pimm->Projector().AllowTaps = true;
  _pimm->Projector().ToggleReadOutLoudIcon(true);
  SetEar(true);
}

void StoryControls::OnSliderStart() {
  _sliderStartTime = Now();
  auto start = Make<Analytics::Slider_Start>();
  start->SentenceWords = _pages->Words();
  _analytics->AddAnalyticsEvent(start);
  _pimm->Projector().ToggleReadOutLoudIcon(true);
}

void StoryControls::OnSliderStop() {
  auto end = Make<Analytics::Slider_End>();
  end->Duration = MillisecondsSince(_sliderStartTime);
  end->SentenceDuration = _pages->ReadingTime();
  _analytics->AddAnalyticsEvent(end);
}

// At either end of the track: after a forward pass the handle may only go back, and there it may set out again.
void StoryControls::OnSliderAtEnd() {
  _pimm->PlaySound("Slider_End_Bumper_SFX");
  _pimm->RestartTimer();
  _pimm->HideHelpingHand();
  // The flag flips at each end. On the way forward it is false, so `wasForward` is true and the
  // flag becomes true; at the end of the way back it becomes false again, and no sentence counts
  // as read.
  bool wasForward = !_pimm->Slider().ReverseSlider;
  _pimm->Slider().ReverseSlider = wasForward;
  if (!_pimm->ReadsFirst()) return;

  _pimm->Projector().TurnOffAllHighlights();
  _pimm->StopVoices();
  if (!wasForward) return;
  _pimm->Projector().AllowTaps = true;  // also if the line that would have allowed them has just been cut off
  SentenceRead.Raise();
}

Routine StoryControls::AskToReadSlower() {
  _pimm->GiveWay();
  CloseAll();
  _pimm->Projector().AllowTaps = false;
  co_yield _pimm->Say(_pimm->Lines().WhoaThatWasALittleTooFast, 0s, Storyteller::Pause);
  co_yield _pimm->Say(_pimm->Lines().TryReadingThatAgain);
  co_yield RewindSlider();
  HandBackSlider();
}

void StoryControls::OnPlayChoralSentence() {
  if (!_pimm->ReadsFirst() && !IsPimmReadingAlong()) _reading = _pimm->Run(ReadAlong());
}

Routine StoryControls::ReadAlong() {
  SetNext(false);
  SetEar(false);
  _pimm->GiveWay();
  _pimm->Projector().TurnOffAllHighlights();
  _pimm->Projector().ToggleReadOutLoudIcon(true);
  co_yield _pages->ReadAloud(/*isAlongWithChild=*/true);

  SetEar(true);
  SentenceRead.Raise();
  auto& slider = _pimm->Slider();  // which the title has just shut
  // The icon stays only while the slider is open and the child is either still short of the end or
  // holding the handle.
  if (!slider.AllowInputs || (slider.EndHit() && !slider.SliderDragging()))
    _pimm->Projector().ToggleReadOutLoudIcon(false);
  _pimm->Projector().UnloadPreviousMaterial();
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
