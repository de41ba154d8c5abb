/*
 * Buttons that speak a clip and end when it does. SpokenButton starts the sound and keeps it in
 * _soundplayInstance, and its completion listener calls the virtual EndTask, so each subclass can
 * tidy up there. StretchWordButton adds a highlight that it owns only while _isLit is set.
 * LabelButton replaces fading with a change of sprite and weight.
 */
#include "book-player/features/buttons/SpokenButtons.h"

#include "host/ui/Layout.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void SpokenButton::Describe(Description<SpokenButton>& d) {
  d.Bases<InteractablePageFeature>()
      .Field("_audioClip", &SpokenButton::_audioClip)
      .Inject(&SpokenButton::_audioService);
}

Task<> SpokenButton::Initialize() {
  co_await InteractablePageFeature::Initialize();
  Hide(false).Forget();
  ToggleInteractivity(false);
}

Task<> SpokenButton::StartTask() {
  co_await InteractablePageFeature::StartTask();
  CancelToken token = CancellationToken;
  ToggleInteractivity(false);
  _soundplayInstance = co_await StartSound(_audioService, _audioClip, token);
  // With a sound, the listener ends the button later. Without one nobody would, so it ends here,
  // unless the run was cancelled.
  if (_soundplayInstance)
    _soundplayInstance->AddSoundCompleteListener({this, &SpokenButton::OnSpoken});
  else if (!token.IsCancelled())
    co_await EndTask();
}

Task<> SpokenButton::Cancel() {
  // Stopped by hand, since the sound goes on after StartTask has returned.
  _soundplayInstance.Stop();
  return InteractablePageFeature::Cancel();
}

// StretchWordButton

void StretchWordButton::Describe(Description<StretchWordButton>& d) {
  d.Bases<SpokenButton>().Field("_word", &StretchWordButton::_word).Field("_highlight", &StretchWordButton::_highlight);
}

// The highlight may be null; the word is then spoken without light.
void StretchWordButton::SetWord(std::string word, ClipReference audioClip, Ref<ReadingHighlight> highlight) {
  _word = std::move(word);
  _audioClip = std::move(audioClip);
  _highlight = highlight;
}

// The base first: when it starts, the page puts out the highlights of all lines.
Task<> StretchWordButton::StartTask() {
  co_await SpokenButton::StartTask();
  // Without a sound the base has already ended the button or was cancelled. A highlight lit now
  // would have missed its FadeOff.
  if (!_soundplayInstance || !_highlight) co_return;
  _isLit = true;
  _highlight->FadeOn().Forget();
}

Task<> StretchWordButton::Cancel() {
  FadeHighlight();
  return SpokenButton::Cancel();
}

Task<> StretchWordButton::EndTask() {
  FadeHighlight();
  return SpokenButton::EndTask();
}

// Only what it has lit itself: it is also cancelled while its line is read.
void StretchWordButton::FadeHighlight() {
  // Clearing the flag in the same step means that a Cancel followed by EndTask fades the highlight
  // once.
  if (std::exchange(_isLit, false) && _highlight) _highlight->FadeOff().Forget();
}

// LabelButton

void LabelButton::Describe(Description<LabelButton>& d) {
  d.Bases<SpokenButton>()
      .Field("_labelId", &LabelButton::_labelId)
      .Field("_text", &LabelButton::_text)
      .Field("_pointer", &LabelButton::_pointer);
}

Task<> LabelButton::Initialize() {
  co_await SpokenButton::Initialize();
  // The base's Initialize has called Hide, which makes the text plain, so the layout is measured
  // with that weight.
  RebuildLayout();
}

Task<> LabelButton::StartTask() {
  // Looks plain while it speaks; Hide here has no fade to wait for.
  Hide(false).Forget();
  return SpokenButton::StartTask();
}

Task<> LabelButton::Show(bool fadeOn) {
  _button->TargetImage()->SetSprite(_button->Sprites().Highlighted);
  _text->SetBold(true);
  // Not awaited, so callers go on while the fade runs.
  SpokenButton::Show(fadeOn).Forget();
  return {};
}

// Leaves out the base's Hide, which is why the label stays visible, and ignores its argument.
Task<> LabelButton::Hide(bool) {
  _button->TargetImage()->SetSprite(_button->Sprites().Disabled);
  _text->SetBold(false);
  return {};
}

void LabelButton::TogglePointer(bool turnOn) {
  // Show and Hide change the text's weight without a rebuild, so the layout is brought up to date
  // before the pointer appears.
  RebuildLayout();
  _pointer->ToggleEnabled(turnOn);
}

void LabelButton::RebuildLayout() { The<Layout>().RebuildNow(*Owner().Get<RectTransform>()); }

}  // namespace Ombrel::TemplatesBookPlayer
