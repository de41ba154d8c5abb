/*
 * Counts idle time from the update service and gives the prompts in the order in which they were
 * added. RestartTimer begins at the first prompt, OnUpdate adds up the frames, and GivePrompt runs
 * the callback and moves on. The service listens to updates only while it is counting.
 */
#include "legacy/sdk/activity/InactivityService.h"

#include "legacy/framework/ioc/Attributes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Inactivity {

constexpr Duration AlmostNoGap = 10ms;

void InactivityService::Describe(Description<InactivityService>& d) {
  using Self = InactivityService;
  d.Mark(Injects<&Self::_updateService, &Self::_logService, &Self::_activityService>());
}

std::int64_t InactivityService::InactivityTimer() const {
  // Rounding to microseconds first keeps a sum such as 2.9999999 seconds from being cut to 2999
  // instead of 3000.
  return std::chrono::round<std::chrono::microseconds>(_total) / 1ms;
}

void InactivityService::AddPrompt(Duration timeAfterPreviousPrompt, bool shouldRepeat,
                                  InactivityPrompt::Action callback) {
  // This only warns; the prompt is still added if it has a callback.
  if (std::chrono::abs(timeAfterPreviousPrompt) <= AlmostNoGap)
    _logService->WarnFormat(
        "Inactivity prompt added almost immediately at the same time as previous prompt, with a gap of {0}",
        timeAfterPreviousPrompt.count());
  if (!callback)
    return LogAndReport(*_logService, *_activityService, "Inactivity prompt cannot be added with a null callback.");
  _prompts.push_back({timeAfterPreviousPrompt, shouldRepeat, std::move(callback)});
}

void InactivityService::RestartTimer() {
  // Tells a GivePrompt that is still in its callback that the position has changed.
  ++_resets;
  _nextPromptIndex = 0;
  _timer = {};
  _isActive = true;
  if (_prompts.empty()) return;

  _hasNextPrompt = true;
  _total = _prompts.front().TimeAfterPreviousPrompt;
  SetListening(true);
}

void InactivityService::CancelTimer() {
  // The promise is taken out first, so a handler that cancels again finds nothing to cancel.
  if (auto prompt = std::exchange(_currentPrompt, nullptr)) prompt->RequestCancel();
  Stop();
}

void InactivityService::PauseTimer(bool toPause) {
  _isActive = !toPause;
  SetListening(IsCounting());
}

void InactivityService::Dispose() {
  CancelTimer();
  _prompts.clear();
}

void InactivityService::OnUpdate(float deltaTime) {
  // A pending prompt holds back the count even after a restart.
  if (!IsCounting() || (_currentPrompt && _currentPrompt->State() == PromiseState::Pending)) return;
  _timer += Duration(deltaTime);
  if (_timer >= _prompts[_nextPromptIndex].TimeAfterPreviousPrompt) GivePrompt();
}

void InactivityService::GivePrompt() {
  // A copy, because the callback may add prompts or dispose of the service, which would invalidate
  // a reference into the list.
  auto prompt = _prompts[_nextPromptIndex];
  int resets = _resets;
  _timer = {};
  _currentPrompt = prompt.Callback();
  if (resets != _resets) return;  // the prompt has restarted or cancelled the timer

  // A repeating prompt keeps its index, so those behind it are not reached. Gaps of 10, 20 and a
  // repeating 30 give totals of 10, 30, 60 and 90.
  if (!prompt.ShouldRepeat && ++_nextPromptIndex == _prompts.size()) return Stop();
  _total += _prompts[_nextPromptIndex].TimeAfterPreviousPrompt;
}

void InactivityService::Stop() {
  ++_resets;
  SetListening(false);
  _hasNextPrompt = _isActive = false;
  _timer = _total = {};
  _nextPromptIndex = 0;
}

void InactivityService::SetListening(bool isListening) {
  if (!_updateService) return;
  // Removing before adding keeps it to one subscription however often the timer is restarted.
  _updateService->OnUpdate().Remove({this, &InactivityService::OnUpdate});
  if (isListening) _updateService->OnUpdate().Add({this, &InactivityService::OnUpdate});
}

}  // namespace Ombrel::Keldra::Reading::Inactivity
