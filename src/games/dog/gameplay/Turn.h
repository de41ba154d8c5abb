#pragma once
#include "games/dog/gameplay/Narrator.h"
#include "games/dog/gameplay/SniffletoneReporter.h"
#include "games/dog/world/GameWorldController.h"
#include "legacy/sdk/activity/InactivityService.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

// What the child is to do now. Learning analytics hears these names.
enum class GameplayPhase { None, DragBone, TapVoxlings, DragVoxling, Submit, WA3 };

// The child's turn: what it is to do, and the prompt that it hears. A touch cuts that short.
class Turn final : public Host::Object {
 public:
  using Step = Promises::V1::Core::SequenceStep;

  static void Describe(Host::Description<Turn>& d);

  std::vector<std::string> Lines;  // of all prompts of the round

  GameplayPhase Phase() const { return _phase; }
  void SetPhase(GameplayPhase phase) { _phase = phase; }
  void Await(GameplayPhase phase);  // for which the child has time from now on
  void RestartTimer() { _inactivity->RestartTimer(); }
  void StopTimer() { _inactivity->CancelTimer(); }
  void Pause();
  void Resume();

  void SetPrompt(IPromise<> prompt) { _prompt = std::move(prompt); }  // which plays already
  IPromise<> PlayIdlePrompt(const Step& prompt);
  void Interrupt();

 private:
  Host::Injected<IInactivityService> _inactivity;
  Host::Injected<IGameWorldController> _world;
  Host::Injected<Narrator> _narrator;
  Host::Injected<SniffletoneReporter> _reporter;
  GameplayPhase _phase = GameplayPhase::None;
  IPromise<> _prompt;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
