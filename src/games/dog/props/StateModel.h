#pragma once
#include "games/dog/Names.h"
#include "host/core/Event.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone {

template <class TState>
struct StateChangedArgs {
  TState State;
};

// Base of the models of pieces that have a state. Every assignment is told, also that of the state which it is in.
template <class TState>
class StateModel : public Host::Object {
 public:
  using StateEvent = Host::Event<Sender, StateChangedArgs<TState>>;

  StateEvent StateChanged;

  TState State() const { return _state; }
  void SetState(TState state) {
    _state = state;
    StateChanged.Raise(this, {state});
  }

 private:
  TState _state{};
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone
