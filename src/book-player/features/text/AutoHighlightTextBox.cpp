/*
 * Plays a narration clip and lights one highlight after another by comparing their time stamps
 * with the clip's clock on each frame. Initialize hides the highlights, StartTask runs the base
 * box's start and then the narration, and both Cancel and EndTask fade the highlights out.
 * SetNarration has to come before these, as they all work on the list it stores.
 */
#include "book-player/features/text/AutoHighlightTextBox.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void AutoHighlightTextBox::Describe(Description<AutoHighlightTextBox>& d) {
  using Self = AutoHighlightTextBox;
  d.Bases<TextBox>()
      .Field("_audioClip", &Self::_audioClip)
      .Field("_highlights", &Self::_highlights)
      .Inject(&Self::_audioService);
}

void AutoHighlightTextBox::SetNarration(ClipReference audioClip, Highlights highlights) {
  _audioClip = std::move(audioClip);
  _highlights = std::move(highlights);
}

Task<> AutoHighlightTextBox::Initialize() {
  for (auto& highlight : _highlights) highlight->Initialize();
  return {};
}

Task<> AutoHighlightTextBox::StartTask() {
  co_await TextBox::StartTask();
  // An error in the narration is logged and goes no further, so the task still ends normally.
  if (Error error = co_await Narrate(CancellationToken).Outcome()) Log::Exception(error);
}

// The words light up strictly in their order: one whose time stamp is too early waits for the word before it.
Task<> AutoHighlightTextBox::Narrate(CancelToken token) {
  FeatureSound narration = co_await StartSound(_audioService, _audioClip, token);
  _soundplayInstance = narration;
  for (std::size_t next = 0; !narration.IsOver();) {
    // One slow frame can pass several time stamps, so the loop catches up. With stamps 0.2, 0.5
    // and 0.9 at time 0.6, two fades start and next stops at the third. The fades aren't awaited,
    // as that would hold up the following words.
    while (next < _highlights.size() && _highlights[next]->TimeStamp() < narration->Time())
      _highlights[next++]->FadeOn().Forget();
    co_await NextFrame(token);
  }
}

Task<> AutoHighlightTextBox::Cancel() {
  _soundplayInstance.Stop();
  TextBox::Cancel().Forget();
  return HideHighlights();
}

Task<> AutoHighlightTextBox::EndTask() {
  co_await TextBox::EndTask();
  co_await HideHighlights();
}

Task<> AutoHighlightTextBox::HideHighlights() {
  std::vector<Task<>> fades;
  for (auto& highlight : _highlights) fades.push_back(highlight->FadeOff());
  return WaitFor(WhenAll(fades), _lifetime);
}

void AutoHighlightTextBox::Dispose() {
  _audioClip.Release();
  _soundplayInstance.Stop();
  _highlights.clear();
  TextBox::Dispose();
}

}  // namespace Ombrel::TemplatesBookPlayer
