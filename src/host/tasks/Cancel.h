#pragma once
#include <functional>
#include <initializer_list>
#include <memory>
#include <vector>

#include "host/core/Errors.h"
#include "host/core/Link.h"

namespace Host {

class CancelToken;

// Hears of a token's cancellation, inside the cancelling call, for as long as it lives.
class CancelWatch : private Link {
 public:
  CancelWatch() = default;
  CancelWatch(const CancelToken& token, std::function<void()> onCancel) { Start(token, std::move(onCancel)); }
  CancelWatch(const CancelWatch&) = delete;
  CancelWatch& operator=(const CancelWatch&) = delete;

  void Start(const CancelToken& token, std::function<void()> onCancel);  // calls at once if it is cancelled already
  void Stop() { Leave(); }

 private:
  friend class CancelSource;
  std::function<void()> _onCancel;
};

// Tells a piece of work whether it is still wanted.
class CancelToken {
 public:
  CancelToken() = default;  // never cancelled
  bool IsCancelled() const { return _state && _state->IsCancelled; }
  void ThrowIfCancelled() const {
    if (IsCancelled()) throw TaskCancelledException();
  }

 private:
  friend class CancelSource;
  friend class CancelWatch;
  struct State {
    bool IsCancelled = false;
    Link Watches;
    std::vector<std::unique_ptr<CancelWatch>> Causes;  // of a linked source
    std::vector<std::shared_ptr<State>> CauseStates;   // a chain of links holds although its middle is forgotten
  };
  std::shared_ptr<State> _state;
};

// Cancels whatever was started with its token: their waits end inside the call. Dropping a source
// cancels nothing.
class CancelSource {
 public:
  static CancelSource LinkedTo(std::initializer_list<CancelToken> causes);  // also cancelled with any of these

  CancelToken Token() const;
  operator CancelToken() const { return Token(); }
  bool IsCancelled() const { return _token.IsCancelled(); }

  void Cancel() { Cancel(Token()._state); }
  CancelToken Renew();  // cancels what runs, and gives the token for what comes next

 private:
  static void Cancel(std::shared_ptr<CancelToken::State> state);
  mutable CancelToken _token;
};

}  // namespace Host
