#include "host/tasks/Cancel.h"

#include <utility>

#include "host/core/Log.h"

namespace Host {

void CancelWatch::Start(const CancelToken& token, std::function<void()> onCancel) {
  Leave();
  if (token.IsCancelled()) return onCancel();
  if (!token._state) return;
  _onCancel = std::move(onCancel);
  JoinBefore(token._state->Watches);
}

CancelSource CancelSource::LinkedTo(std::initializer_list<CancelToken> causes) {
  CancelSource source;
  auto state = source.Token()._state;
  for (auto& cause : causes) {
    state->CauseStates.push_back(cause._state);
    state->Causes.push_back(
        std::make_unique<CancelWatch>(cause, [linked = std::weak_ptr(state)] { Cancel(linked.lock()); }));
  }
  return source;
}

CancelToken CancelSource::Token() const {
  if (!_token._state) _token._state = std::make_shared<CancelToken::State>();
  return _token;
}

CancelToken CancelSource::Renew() {
  auto running = std::exchange(_token, {})._state;
  auto next = Token();
  if (running) Cancel(running);
  return next;
}

void CancelSource::Cancel(std::shared_ptr<CancelToken::State> state) {
  state->IsCancelled = true;
  while (!state->Watches.IsAlone()) {
    auto watch = static_cast<CancelWatch*>(state->Watches.Next());
    watch->Stop();
    Guarded(std::exchange(watch->_onCancel, nullptr));  // the watch may die in the call
  }
}

}  // namespace Host
