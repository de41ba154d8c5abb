/*
 * Runs two loops side by side: one looks for touches at the end of each frame, the other counts
 * the quiet time and calls the prompt action. A touch cancels the count and the last prompt, and
 * its release starts a new count with a fresh token. `Stop` cancels both loops.
 */
#include "templates/rounds/DefaultRoundInactivityManager.h"

#include "host/pointers/Pointers.h"
#include "host/sound/Sounds.h"

namespace Ombrel::Templates {
using namespace Host;

constexpr Duration ThinkingTime = 10s, SecondPause = 50s, LaterPauses = 60s;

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
    bool isTouched = The<Pointers>().IsTouched();
    // Acts on changes alone, so a finger that stays down keeps the count stopped.
    if (std::exchange(isInteracting, isTouched) == isTouched) continue;
    if (isTouched)
      StopCounting();
    else
      Count(_inactivityTimer.Renew()).Forget();
  }
}

Task<> DefaultRoundInactivityManager::Count(CancelToken token) {
  co_await TimeToThink(token);
  // Left alone, the child is prompted at 10, 60, 120 and 180 s, and so on.
  for (Duration pause = SecondPause;; pause = LaterPauses) {
    _prompt = {};  // a prompt does not cut the one before it short
    Guarded([&] { _inactivityActionCallback(_prompt, 0s); });
    co_await Delay(pause, token);
  }
}

Task<> DefaultRoundInactivityManager::TimeToThink(CancelToken token) {
  for (Duration quiet{}; quiet < ThinkingTime;) {
    co_await EndOfFrame(token);
    // Speech sets the count back: after 8 quiet seconds and a sentence, a full 10 s are needed
    // again.
    quiet = The<Sounds>().IsAnyoneSpeaking() ? 0s : quiet + The<Frames>().Delta();
  }
}

}  // namespace Ombrel::Templates
