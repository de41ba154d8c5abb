/*
 * Wraps the start, cancel and end of a page feature so that the button's look and its taps follow
 * the run. The single-feature variant then starts another feature, waits, ends that one and
 * finally itself. A cancelled run skips its own end.
 */
#include "book-player/features/buttons/RepeatButtons.h"

#include "book-player/util/OwnCanvas.h"
#include "host/pointers/Pointers.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

Task<> RepeatButton::Initialize() {
  co_await InteractablePageFeature::Initialize();
  Hide(false).Forget();
  GiveOwnTappableCanvas(Owner());
}

Task<> RepeatButton::StartTask() {
  LookRunning(true);
  ToggleInteractivity(false);
  return InteractablePageFeature::StartTask();
}

Task<> RepeatButton::Cancel() {
  LookRunning(false);
  return InteractablePageFeature::Cancel();
}

Task<> RepeatButton::EndTask() {
  LookRunning(false);
  ToggleInteractivity(true);
  return InteractablePageFeature::EndTask();
}

void RepeatButton::LookRunning(bool isRunning) {
  // Acts only on a change. Otherwise cancelling a button at rest would clear a selection that
  // belongs to something else.
  if (std::exchange(_looksRunning, isRunning) == isRunning) return;
  The<Pointers>().Select(isRunning ? &_button->Owner() : nullptr);
  _button->TargetImage()->SetSprite(isRunning ? _button->Sprites().Selected : _button->Sprites().Disabled);
}

void FeatureRepeatButton::Describe(Description<FeatureRepeatButton>& d) {
  d.Bases<RepeatButton>()
      .Field("_pageFeature", &FeatureRepeatButton::_pageFeature)
      .Field("_secondsDelayAfterRepeat", &FeatureRepeatButton::_secondsDelayAfterRepeat);
}

// A replay that fails still ends, or the page would keep its buttons for good.
Task<> FeatureRepeatButton::StartTask() {
  co_await RepeatButton::StartTask();
  // Taken after the base has started and kept in a local, so both uses below refer to this same
  // run.
  CancelToken token = CancellationToken;
  if (Error error = co_await Replay(token).Outcome()) Log::Exception(error);
  if (!token.IsCancelled()) co_await EndTask();
}

Task<> FeatureRepeatButton::Replay(CancelToken token) {
  token.ThrowIfCancelled();
  co_await _pageFeature->StartTask();
  // The pause comes before the feature's end, so the feature stays in its started state for that
  // long.
  co_await Delay(_secondsDelayAfterRepeat, token);
  co_await _pageFeature->EndTask();
}

Task<> FeatureRepeatButton::Cancel() {
  // The feature isn't given this button's token, so it needs a cancel of its own.
  if (_pageFeature) _pageFeature->Cancel().Forget();
  return RepeatButton::Cancel();
}

}  // namespace Ombrel::TemplatesBookPlayer
