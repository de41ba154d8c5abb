#pragma once
#include "host/container/Injected.h"
#include "legacy/game-kit/routines/GameRoutineService.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// Keeps one idle prompt alive, begins its countdown anew when the child acts, and can go back to the prompt before it.
// A prompt is a routine of a start delay, whose first step names its clean-up through `SetKillMethod`.
class IdlePromptEngine final : public Host::Object {
 public:
  using InactivitySequence = std::function<Host::Routine(Host::Duration startDelay)>;
  using KillMethod = Host::Callback<>;

  explicit IdlePromptEngine(Host::Injected<IGameRoutineService> routines) : _routines(std::move(routines)) {}

  // A prompt that starts at once waits 10 s after a restart.
  void StartInactivitySequence(InactivitySequence sequenceToRun, Host::Duration startDelay, std::string tag);
  void RestartInactivitySequence(std::optional<Host::Duration> overrideDelay = {});
  void StartPreviousInactivitySequence();
  void KillInactivitySequence();

  void SetKillMethod(KillMethod killMethod) { _currentKillMethod = std::move(killMethod); }
  const std::string& CurrentInactivityTag() const { return _current.Tag; }
  Host::Duration CurrentDelay() const { return _currentDelay; }  // the time of the last kill or restart

  // Between the plays of a prompt that is left alone: 10, 20 and then 30 s.
  static Host::Duration GetNewStartDelay(Host::Duration delay);

 private:
  struct Prompt {
    InactivitySequence Sequence;
    std::string Tag = "Nothing";
    Host::Duration StartDelay{};
  };

  void Begin(Prompt prompt);
  void Interrupt();

  Host::Injected<IGameRoutineService> _routines;
  Prompt _current, _previous;
  KillMethod _currentKillMethod;
  Host::Duration _currentDelay{};
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
