#pragma once
#include "host/Host.h"
#include "templates/input/InputBlockEvents.h"

namespace Ombrel::WordLayouts::Builders {

// Blocks the child's input for the length of a step. The game block keeps no count, so this does: input comes back
// when the last such step is over, and not while a pause, a prompt or a feedback still has it blocked.
class InputHold final : public Host::Object {
 public:
  static Host::Injected<InputHold> Of(Host::Container& scene);  // all of a scene share one

  explicit InputHold(Host::Injected<Templates::GameBlockEvent> gameBlockEvent);

  Host::Task<> During(std::function<Host::Task<>()> step);  // however it ends

 private:
  void Raise(bool isBlocked);
  void OnGameBlockEvent(bool isBlocked);
  Host::Task<> BlockAgain();

  Host::Injected<Templates::GameBlockEvent> _gameBlockEvent;
  int _steps = 0;
  bool _isRaising = false, _isBlockedByOthers = false;
};

}  // namespace Ombrel::WordLayouts::Builders
