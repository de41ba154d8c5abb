#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "legacy/promises/Promise.h"
#include "legacy/sdk/ErrorReporting.h"
#include "legacy/util/update/IUpdateService.h"

namespace Ombrel {
namespace Keldra::Reading::Inactivity {

// Something that a game does when the child has done nothing for a while.
struct InactivityPrompt {
  using Action = Promises::V1::Core::SequenceStep;  // its promise settles when the prompt is over

  Host::Duration TimeAfterPreviousPrompt;
  bool ShouldRepeat;
  Action Callback;
};

// Gives a game's prompts one after the other, and counts no time while one of them is pending. A prompt may pause,
// restart or cancel the timer itself.
//
//   _inactivity->AddPrompt(10s, false, {this, &Round::Remind});
class InactivityService final : public Host::Object {
 public:
  static void Describe(Host::Description<InactivityService>& d);

  std::int64_t InactivityTimer() const;  // in a prompt: the idle milliseconds that brought it
  int InactivityLevel() const { return static_cast<int>(_nextPromptIndex) + 1; }
  bool IsCounting() const { return _isActive && _hasNextPrompt; }  // or would be, but for a pending prompt

  void AddPrompt(Host::Duration timeAfterPreviousPrompt, bool shouldRepeat, InactivityPrompt::Action callback);
  void RestartTimer();
  void CancelTimer();  // and asks the last prompt to end
  void PauseTimer(bool toPause);
  void Dispose() override;

 private:
  void OnUpdate(float deltaTime);
  void GivePrompt();
  void Stop();
  void SetListening(bool isListening);

  Host::Injected<IUpdateService> _updateService;
  Host::Injected<ILogService> _logService;
  Host::Injected<IReadingActivityService> _activityService;

  std::vector<InactivityPrompt> _prompts;
  std::size_t _nextPromptIndex = 0;
  bool _hasNextPrompt = false, _isActive = false;
  IPromise<> _currentPrompt;
  Host::Duration _timer{}, _total{};  // since the last prompt; of all gaps up to the next
  int _resets = 0;
};

using IInactivityService = InactivityService;

}  // namespace Keldra::Reading::Inactivity

using Keldra::Reading::Inactivity::IInactivityService;

}  // namespace Ombrel
