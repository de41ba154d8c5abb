#include "templates/rounds/DefaultRoundInactivityManager.h"

#include "host/pointers/Pointers.h"

namespace Ombrel::Templates {
using namespace Host;

constexpr std::array<Duration, 3> TriggerTimes{10s, 50s, 60s};

void DefaultRoundInactivityManager::Start() {
  if (std::exchange(_isManagerActive, true)) return;
  PollInput(_inputPoll.Renew()).Forget();
  Count(_inactivityTimer.Renew()).Forget();
}

void DefaultRoundInactivityManager::Stop() {
  _isManagerActive = false;
  _inputPoll.Cancel();
  StopCounting();
}

void DefaultRoundInactivityManager::Dispose() {
  _inactivityActionCallback = nullptr;
  Stop();
}

void DefaultRoundInactivityManager::StopCounting() {
  _inactivityTimer.Cancel();
  _prompt.Cancel();
}

Task<> DefaultRoundInactivityManager::PollInput(CancelToken token) {
  for (bool isInteracting = false;;) {
    co_await EndOfFrame(token);
    auto& pointers = The<Pointers>();
    bool isTouched = pointers.TouchCount() > 0 || pointers.IsHeld() || pointers.WentDown();
    if (std::exchange(isInteracting, isTouched) == isTouched) continue;
    if (isTouched)
      StopCounting();
    else
      Count(_inactivityTimer.Renew()).Forget();
  }
}

Task<> DefaultRoundInactivityManager::Count(CancelToken token) {
  for (std::size_t index = 0;; index = std::min(index + 1, TriggerTimes.size() - 1)) {
    co_await Delay(TriggerTimes[index], token);
    _prompt = {};  // a prompt does not cut the one before it short
    Guarded([&] { _inactivityActionCallback(_prompt, 0s); });
  }
}

}  // namespace Ombrel::Templates
