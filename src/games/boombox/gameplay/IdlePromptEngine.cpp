/*
 * Runs one idle prompt at a time under a single tag. Starting, restarting and killing go through
 * Interrupt, which silences the running prompt while _current still names it, so _current may
 * change only afterwards. Repeat then plays the prompt in an endless loop.
 */
#include "games/boombox/gameplay/IdlePromptEngine.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

void IdlePromptEngine::Describe(Description<IdlePromptEngine>& d) {
  using Self = IdlePromptEngine;
  d.Mark(Injects<&Self::_routines, &Self::_world, &Self::_stage, &Self::_reporter>());
}

void IdlePromptEngine::StartInactivitySequence(IdlePrompt prompt, Duration startDelay) {
  if (_current) _previous = _current;
  Interrupt();
  _current = Started{std::move(prompt), startDelay == 0s ? 10s : startDelay};
  _routines->Run(Repeat(_current->Prompt, startDelay), Tag);
}

void IdlePromptEngine::RestartInactivitySequence(std::optional<Duration> overrideDelay) {
  Interrupt();
  if (_current) _routines->Run(Repeat(_current->Prompt, overrideDelay.value_or(_current->StartDelay)), Tag);
}

void IdlePromptEngine::StartPreviousInactivitySequence() {
  // Clears _current first, so that the start below does not overwrite _previous with it.
  KillInactivitySequence();
  if (_previous) StartInactivitySequence(_previous->Prompt, _previous->StartDelay);
}

void IdlePromptEngine::KillInactivitySequence() {
  Interrupt();
  _current.reset();
}

void IdlePromptEngine::Interrupt() {
  // Set even without a prompt, as reports count from the last interruption and not from the last
  // repeat.
  _idleSince = The<Frames>().Time();
  if (!_current) return;
  _routines->KillAll(Tag);
  _stage->StopSounds(_current->Prompt.Lines);
  _world->BoomBox().View()->DisableAllBoxLights();
}

Routine IdlePromptEngine::Repeat(IdlePrompt prompt, Duration delay) {
  // From 0 s the waits are 0, 10, 20, 30, 30; from 15 s they are 15, 30, 30.
  for (;; delay = delay < 10s ? 10s : delay == 10s ? 20s : 30s) {
    co_yield delay;
    // A reported prompt needs at least one line, since front() is read here.
    if (delay > 0s && prompt.IsReported)
      _reporter->InactivityPrompt(prompt.Lines.front(), MillisecondsAfter(_idleSince));
    co_yield prompt.Play();
  }
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
