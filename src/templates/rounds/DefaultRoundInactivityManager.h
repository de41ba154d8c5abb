#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// A prompt. Its token is cancelled when the child touches the screen or the manager stops.
using InactivityAction = Host::Callback<Host::CancelToken, Host::Duration /*preDelay*/>;

// Decides when an idle child is prompted again: once it has had 10 s to think, 50 s after that, and then every minute.
// Its time to think begins with the start or the end of the last touch, or when nobody speaks to it any more.
class DefaultRoundInactivityManager final : public Host::Object {
 public:
  explicit DefaultRoundInactivityManager(InactivityAction action) : _inactivityActionCallback(std::move(action)) {}

  void Start();  // unless it is running
  void Stop();
  bool IsRunning() const { return _isManagerActive; }
  void Dispose() override;

 private:
  Host::Task<> PollInput(Host::CancelToken token);
  Host::Task<> Count(Host::CancelToken token);
  Host::Task<> TimeToThink(Host::CancelToken token);
  void StopCounting();

  InactivityAction _inactivityActionCallback;
  bool _isManagerActive = false;
  Host::CancelSource _inputPoll, _inactivityTimer;
  Host::CancelSource _prompt;  // the last one
};
using IRoundInactivityManager = DefaultRoundInactivityManager;

}  // namespace Ombrel::Templates
