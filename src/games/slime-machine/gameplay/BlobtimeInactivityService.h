#pragma once
#include "games/common/idle/SequencePrompts.h"
#include "games/slime-machine/Names.h"
#include "legacy/game-kit/routines/GameRoutineService.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// What the child is to do next. The number is that of its wrong answers; an immediate state prompts once right away,
// and then becomes its idle partner.
enum class InactivityState {
  None,
  DoneButton,
  TapTheCheckMark,
  Knob,
  WA0Idle,
  WA1Idle,
  WA2Idle,
  WA0Immediate,
  WA1Immediate,
  WA2Immediate
};

// Prompts an idle child: for the knob after 5 s, for the done button after 7 s, for all else after 11 s; then after 31
// s, and every 30 s.
class BlobtimeInactivityService final : public Games::Common::SequencePrompts<InactivityState> {
 public:
  static void Describe(Host::Description<BlobtimeInactivityService>& d) {
    d.Bases<SequencePrompts>().Mark(Injects<&BlobtimeInactivityService::_gameRoutineService>());
  }

  BlobtimeInactivityService()
      : SequencePrompts({{0.1s, false, {WA0Immediate, WA1Immediate, WA2Immediate}},
                         {4.9s, false, {Knob}},
                         {2s, false, {DoneButton}},
                         {4s, false, {TapTheCheckMark, WA0Idle, WA1Idle, WA2Idle}},
                         {20s, false},
                         {30s, true}}) {}

 private:
  using enum InactivityState;

  void RestartFor(InactivityState next) override { Restart(/*isForNewState=*/next >= WA0Immediate); }
  void OnRestart(bool immediate) override {
    _gameRoutineService->KillAll(Tags::AttractWiggle);
    if (!immediate) TurnIdle();
  }
  void OnSequenceStarted(std::size_t row) override { TurnIdle(); }

  void TurnIdle() {
    if (State() == WA0Immediate) ReplaceState(WA0Idle);
    if (State() == WA1Immediate) ReplaceState(WA1Idle);
    if (State() == WA2Immediate) ReplaceState(WA2Idle);
  }

  Host::Injected<IGameRoutineService> _gameRoutineService;
};

using IBlobtimeInactivityService = BlobtimeInactivityService;

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
