/*
 * Makes a button for each word of the round and takes a tap on one as the child's answer. OnTap
 * keeps the button in _tapped and announces the change, and the answer is right when _tapped and
 * _answer are the same object. The feedback methods speak the round's audio and move these two
 * buttons. OnReset clears _tapped, so that no input counts as valid until the next tap.
 */
#include "word-layouts/tap-it/TapItWorkspace.h"

#include "host/frame/Chance.h"
#include "host/text/Label.h"
#include "word-layouts/core/views/Motions.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using Templates::SoundEffect;

static Tween Hop(Ref<SceneObject> button) { return Tweens::PunchScale(button, Vector3(0.3f), 0.6s, 3); }

void TapItWorkspace::Describe(Description<TapItWorkspace>& d) {
  d.Bases<WithWidgetData>().Field("_button", &TapItWorkspace::_button);
}

Task<> TapItWorkspace::OnInit() {
  WatchInput();
  std::vector words = _data.Others;
  words.push_back(_data.Answer);
  The<Chance>().Shuffle(words);
  for (auto& word : words) {
    Ref<SceneObject> button = _button->Copy(Owner());
    button->SetName(word);  // by which tests and journeys find it
    button->GetBelow<Label>()->SetText(word);
    AddTapTarget(button, {this, &TapItWorkspace::OnTap});
  }
  // Looked up by name, so this has to follow the loop that names the buttons.
  _answer = Owner().Find(_data.Answer);
  co_return;
}

void TapItWorkspace::OnTap(Ref<SceneObject> button) {
  // Set before the change is announced, because the controller submits on it and IsCorrect reads
  // _tapped.
  _tapped = button;
  InvokeOnInputChange();
}

Task<> TapItWorkspace::OnReset() {
  _tapped = nullptr;
  co_return;
}

// Feedback

Task<> TapItWorkspace::OnHighlightCorrectAnswer() {
  co_await _voice->Start("SFXCorrectSubmit", SoundEffect);
  co_await Hop(_answer).Done(RoundToken());
}

Task<> TapItWorkspace::OnHighlightWrongAnswer() {
  co_await _voice->Start("SFXIncorrectSubmit", SoundEffect);
  co_await Wiggle(_tapped).Done(RoundToken());
}

Task<> TapItWorkspace::CorrectAnswerFeedback() {
  co_await _voice->Say("TapIt_Right");
  co_await _voice->Say(_data.Audio);
}

Task<> TapItWorkspace::WrongAnswerFeedbackOne() { return _voice->Say("TapIt_TryAgain"); }

Task<> TapItWorkspace::WrongAnswerFeedbackTwo() {
  co_await _voice->Say("TapIt_TryAgain");
  co_await _voice->Say(_data.SlowAudio);
}

Task<> TapItWorkspace::WrongAnswerFeedbackThree() {
  // Not awaited, so the word is said while the button hops.
  Hop(_answer);
  co_await _voice->Say(_data.Audio);
}

}  // namespace Ombrel::WordLayouts
