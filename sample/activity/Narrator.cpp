/*
 * Speaks clips in turn with a breath after each. Say begins with Hush, which cancels the speech
 * before it, and waits with a token that the next Hush cancels.
 */
#include "sample/activity/Narrator.h"

namespace Sample {

using namespace Host;
using Ombrel::AudioService::MixerGroupNames;

constexpr Duration Breath = 0.25s;

Task<> Narrator::Say(std::vector<Shared<AudioClip>> clips) {
  Hush();
  // Taken after Hush, as the token before that is the cancelled one.
  CancelToken token = _speech;
  auto isResumed = [self = Shared(this)] { return !self->_isPaused; };
  for (auto clip : clips) {
    co_await Until(isResumed, token);
    _sound = _audioService->PlaySound(clip, {.MixerGroup = MixerGroupNames::Narrator});
    co_await Until([sound = _sound] { return sound->HasEnded(); }, token);
    co_await Delay(Breath, token);
  }
  co_await Until(isResumed, token);
}

void Narrator::Hush() {
  _speech.Renew();
  if (_sound) _sound->Stop();
}

void Narrator::SetPaused(bool isPaused) {
  _isPaused = isPaused;
  if (_sound) isPaused ? _sound->Pause() : _sound->UnPause();
}

}  // namespace Sample
