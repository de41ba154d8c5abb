/*
 * Feeds a timer's standard idle prompts into one replaceable callback. The constructor has the
 * injector fill the timer before the prompts are added to it. SetupFeedbackCallback then stores
 * the callback and restarts the count, and the remaining methods pass straight through to the same
 * timer.
 */
#pragma once
#include "games/common/idle/IdlePrompts.h"
#include "games/winter-word-house/Pieces.h"
#include "legacy/framework/ioc/Injector.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The game's own idle timer, with the standard prompts. It stands still while the round's prompt plays.
class QuillfinchInactivityService final : public Host::Object {
 public:
  explicit QuillfinchInactivityService(Host::Injected<Ioc::Interfaces::IInjector> injector) {
    injector->Inject(_timer);
    Games::Common::AddStandardPrompts(*_timer, {this, &QuillfinchInactivityService::InactivityCallback});
  }
  void Dispose() override { _timer->Dispose(); }

  void SetupFeedbackCallback(Games::Common::PromptStep callback) {
    _inactivityCallback = std::move(callback);
    RestartTimer();
  }

  std::int64_t InactivityTimer() const { return _timer->InactivityTimer(); }
  int InactivityLevel() const { return _timer->InactivityLevel(); }
  bool IsCounting() const { return _timer->IsCounting(); }

  void RestartTimer() { _timer->RestartTimer(); }
  void PauseTimer(bool toPause) { _timer->PauseTimer(toPause); }
  void CancelTimer() { _timer->CancelTimer(); }

 private:
  // Reads _inactivityCallback when a prompt falls due, so a later callback takes over without the
  // prompts being added again.
  void InactivityCallback() { Games::Common::HoldTimerDuring(*_timer, _inactivityCallback); }

  Host::Shared<IInactivityService> _timer = Host::Make<IInactivityService>();
  Games::Common::PromptStep _inactivityCallback;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
