#include "word-layouts/builders/InputHold.h"

namespace Ombrel::WordLayouts::Builders {

using namespace Host;

Injected<InputHold> InputHold::Of(Container& scene) {
  if (!scene.Has<InputHold>()) scene.Bind<InputHold>();
  return scene.Resolve<InputHold>();
}

InputHold::InputHold(Injected<Templates::GameBlockEvent> gameBlockEvent) : _gameBlockEvent(std::move(gameBlockEvent)) {
  _gameBlockEvent->Register({this, &InputHold::OnGameBlockEvent});
}

Task<> InputHold::During(std::function<Task<>()> step) {
  ++_steps;
  Raise(true);
  Error error = co_await step().Outcome();
  if (--_steps == 0 && !_isBlockedByOthers) Raise(false);
  if (error) error.Throw();
}

void InputHold::Raise(bool isBlocked) {
  if (!_gameBlockEvent) return;  // the scene has gone
  bool wasRaising = std::exchange(_isRaising, true);
  _gameBlockEvent->RaiseEvent(isBlocked);
  _isRaising = wasRaising;
}

void InputHold::OnGameBlockEvent(bool isBlocked) {
  if (_isRaising) return;
  _isBlockedByOthers = isBlocked;
  if (!isBlocked && _steps > 0) BlockAgain().Forget();
}

// Waits until everybody has heard of the release. Otherwise the last listeners would hear of the block first, and stay
// released.
Task<> InputHold::BlockAgain() {
  co_await EndOfFrame();
  if (_steps > 0) Raise(true);
}

}  // namespace Ombrel::WordLayouts::Builders
