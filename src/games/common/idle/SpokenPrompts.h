#pragma once
#include <string>
#include <utility>

#include "games/common/idle/IdlePrompts.h"
#include "legacy/framework/ioc/Attributes.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"
#include "legacy/sdk/audio/GameAudioService.h"

namespace Ombrel::Games::Common {

// Says one line to an idle child, at the standard times: that of the state which the game has set last.
// `TState::None` stops the timer. A game derives from it, takes over its constructor and tells the lines.
template <class TState>
class SpokenPrompts : public Host::Object {
 public:
  static void Describe(Host::Description<SpokenPrompts>& d) {
    d.Mark(Injects<&SpokenPrompts::_audio, &SpokenPrompts::_analytics>());
  }
  explicit SpokenPrompts(Host::Injected<IInactivityService> timer) : _timer(std::move(timer)) {
    AddStandardPrompts(*_timer, {this, &SpokenPrompts::InactivityCallback});
  }

  int InactivityLevel() const { return _timer->InactivityLevel(); }

  void SetState(TState state) {
    _state = state;
    if (state == TState::None) return CancelTimer();
    _timer->RestartTimer();
  }
  void SetState(TState state, std::string letterOrPhoneme) {
    _variable = std::move(letterOrPhoneme);
    SetState(state);
  }

  void PauseTimer() { _timer->PauseTimer(true); }
  void ResumeTimer() { _timer->PauseTimer(false); }

  // These two cut off a line that is being said.
  void RestartTimer() {
    auto state = _state;
    CancelTimer();
    SetState(state);
  }
  void CancelTimer() {
    _state = TState::None;
    _timer->CancelTimer();
    if (auto key = std::exchange(_lastKey, ""); !key.empty()) _audio->Stop(key, /*warnIfNotPlaying=*/true);
  }

 protected:
  // The sound of a state; `variable` is the letter, sound or word that was set last.
  virtual std::string KeyOf(TState state, const std::string& variable) const = 0;
  // What the prompt is reported as, behind "IP_".
  virtual std::string PromptName(TState state, const std::string& key) const = 0;

 private:
  IPromise<> InactivityCallback() {
    if (_state != TState::None) _lastKey = KeyOf(_state, _variable);
    _analytics->LogInactivityPrompt("IP_" + PromptName(_state, _lastKey), _timer->InactivityTimer());
    return _lastKey.empty() ? Promise<>::Resolved() : _audio->Play(_lastKey);
  }

  Host::Injected<IInactivityService> _timer;
  Host::Injected<IGameAudioService> _audio;
  Host::Injected<ILearningAnalyticsService> _analytics;
  TState _state = TState::None;
  std::string _variable, _lastKey;
};

}  // namespace Ombrel::Games::Common
