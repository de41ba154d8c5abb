#pragma once
#include <algorithm>
#include <map>
#include <vector>

#include "games/common/idle/IdlePrompts.h"
#include "legacy/framework/ioc/Attributes.h"

namespace Ombrel::Games::Common {

// Plays an idle child the sequence of the state that the game has set last, at the times of the game's own schedule.
// No time is counted while one plays. `TState::None` has no sequence.
template <class TState>
class SequencePrompts : public Host::Object {
 public:
  static void Describe(Host::Description<SequencePrompts>& d) {
    d.Mark(Injects<&SequencePrompts::_inactivityService>());
  }

  // Once, after injection. Nothing is counted until the first restart or change of state.
  void Setup() {
    for (std::size_t row = 0; row < _schedule.size(); ++row)
      _inactivityService->AddPrompt(_schedule[row].Gap, _schedule[row].Repeats, {this, &SequencePrompts::OnDue, row});
    _inactivityService->CancelTimer();
  }
  void Dispose() override {
    if (_inactivityService) _inactivityService->Dispose();
  }

  void SetStateSequence(TState state, PromptStep sequence) {
    if (!_sequences.emplace(state, std::move(sequence)).second)
      throw Host::ArgumentException(Host::Format("The state {0} has a sequence already", Host::NameOf(state)));
  }

  TState State() const { return _state; }
  void SetState(TState state) {
    RestartFor(state);
    if (state != TState::None && !_sequences.contains(state))
      return Host::Log::Error("No inactivity sequence for state {0}", Host::NameOf(state));
    _state = state;
  }

  // Asks the playing sequence to end, and counts from the start. Whoever tells that the child has acted passes false.
  void Restart(bool isForNewState) {
    if (auto sequence = _currentSequence) sequence->RequestCancel();
    _inactivityService->RestartTimer();
    OnRestart(isForNewState);
  }

  std::int64_t IdleTime() const { return _inactivityService->InactivityTimer(); }  // in milliseconds

 protected:
  struct Row {
    Host::Duration Gap;  // since the row before
    bool Repeats = false;
    std::vector<TState> States;  // that it serves; none means all
  };
  explicit SequencePrompts(std::vector<Row> schedule) : _schedule(std::move(schedule)) {}

  virtual void RestartFor(TState next) { Restart(/*isForNewState=*/true); }
  virtual void OnRestart(bool isForNewState) {}
  virtual void OnSequenceStarted(std::size_t row) {}
  void ReplaceState(TState state) { _state = state; }  // without a restart

  Host::Injected<IInactivityService> _inactivityService;

 private:
  IPromise<> OnDue(std::size_t row) {
    auto& served = _schedule[row].States;
    if (_state != TState::None && (served.empty() || std::ranges::count(served, _state))) {
      _currentSequence = HoldTimerDuring(*_inactivityService, _sequences.at(_state));
      OnSequenceStarted(row);
    }
    return Promise<>::Resolved();
  }

  std::vector<Row> _schedule;
  std::map<TState, PromptStep> _sequences;
  TState _state = TState::None;
  IPromise<> _currentSequence;
};

}  // namespace Ombrel::Games::Common
