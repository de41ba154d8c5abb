#include "games/boombox/gameplay/IdlePromptEngine.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

Duration IdlePromptEngine::GetNewStartDelay(Duration delay) {
  if (delay < 10s) return 10s;
  return delay == 10s ? 20s : 30s;
}

void IdlePromptEngine::StartInactivitySequence(InactivitySequence sequenceToRun, Duration startDelay, std::string tag) {
  if (_currentKillMethod) _previous = _current;
  KillInactivitySequence();
  Begin({std::move(sequenceToRun), std::move(tag), startDelay});
}

void IdlePromptEngine::RestartInactivitySequence(std::optional<Duration> overrideDelay) {
  Interrupt();
  if (_current.Sequence) _routines->Run(_current.Sequence(overrideDelay.value_or(_current.StartDelay)), _current.Tag);
}

void IdlePromptEngine::StartPreviousInactivitySequence() {
  KillInactivitySequence();
  if (_previous.Sequence) Begin(_previous);
}

void IdlePromptEngine::KillInactivitySequence() {
  Interrupt();
  _current = {};
}

void IdlePromptEngine::Begin(Prompt prompt) {
  _routines->Run(prompt.Sequence(prompt.StartDelay), prompt.Tag);
  if (prompt.StartDelay == 0s) prompt.StartDelay = 10s;
  _current = std::move(prompt);
}

void IdlePromptEngine::Interrupt() {
  _currentDelay = The<Frames>().Time();
  _routines->KillAll(_current.Tag);
  if (auto cleanUp = std::exchange(_currentKillMethod, {})) cleanUp();
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
