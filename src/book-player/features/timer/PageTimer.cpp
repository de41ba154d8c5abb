/*
 * Runs a countdown as a feature of the page, with a spoken prompt that can interrupt it once.
 */
#include "book-player/features/timer/PageTimer.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void PageTimer::Describe(Description<PageTimer>& d) {
  d.Bases<PageFeature>()
      .Field("_startTime", &PageTimer::_startTime)
      .Field("_audioClip", &PageTimer::_audioClip)
      .Inject(&PageTimer::_audioService);
}

Task<> PageTimer::Initialize() {
  _timer->SetTimer(_startTime);
  return {};
}

Task<> PageTimer::StartTask() {
  co_await PageFeature::StartTask();
  _isRunning = true;
  co_await _timer->StartTimer(_lifetime);
  _isRunning = false;
  co_await EndTask();
}

Task<> PageTimer::ResetTimer() {
  if (_resetActivated || CancellationToken.IsCancelled()) co_return;
  // Both flags are set before the first await, so a second call returns at once, even while the
  // prompt still speaks.
  _resetActivated = _isPrompting = true;
  _timer->PauseTimer();
  _soundplayInstance = co_await StartSound(_audioService, _audioClip, CancellationToken);
  co_await Until([this] { return _soundplayInstance.IsOver(); }, _lifetime);
  _isPrompting = false;
  _timer->ResumeTimer();
}

Task<> PageTimer::Cancel() {
  // The countdown loop then leaves at its next pass, even when paused, and `StartTask` goes on to
  // clear `_isRunning` and end the feature.
  _timer->CancelTimer();
  _soundplayInstance.Stop();
  return PageFeature::Cancel();
}

void PageTimer::Dispose() {
  _soundplayInstance.Stop();
  _timer->CancelTimer();
  PageFeature::Dispose();
}

}  // namespace Ombrel::TemplatesBookPlayer
