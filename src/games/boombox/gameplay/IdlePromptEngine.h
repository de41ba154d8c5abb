#pragma once
#include "games/boombox/gameplay/BoomboxReporter.h"
#include "games/boombox/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// What a child who does nothing hears, again and again.
struct IdlePrompt {
  std::vector<std::string> Lines;  // are cut off when the child acts. The first names the prompt in its report
  std::function<Host::Routine()> Play;
  bool IsReported = true;
};

// Keeps one idle prompt alive, begins its countdown anew when the child acts, and can go back to the prompt before it.
class IdlePromptEngine final : public Host::Object {
 public:
  static constexpr auto Tag = "BoomboxIdlePrompt";  // for the level to kill

  static void Describe(Host::Description<IdlePromptEngine>& d);

  // A prompt that starts at once waits 10 s after a restart.
  void StartInactivitySequence(IdlePrompt prompt, Host::Duration startDelay = {});
  void RestartInactivitySequence(std::optional<Host::Duration> overrideDelay = {});
  void StartPreviousInactivitySequence();
  void KillInactivitySequence();

  Host::Routine Repeat(IdlePrompt prompt, Host::Duration delay);  // ever later: after 10, 20 and then 30 s

 private:
  struct Started {
    IdlePrompt Prompt;
    Host::Duration StartDelay{};
  };

  void Interrupt();

  Host::Injected<IGameRoutineService> _routines;
  Host::Injected<IGameWorldController> _world;
  Host::Injected<Storyteller> _stage;
  Host::Injected<BoomboxReporter> _reporter;
  std::optional<Started> _current, _previous;
  Host::Duration _idleSince{};
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
