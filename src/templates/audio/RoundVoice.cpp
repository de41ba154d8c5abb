/*
 * Plays the sounds of one round through the audio service and ties each call to the round's
 * lifetime token. Every playing method goes through one private helper, which refuses to start
 * after cancellation and adds the round's label where the cue asks for it. Only `Replace`
 * remembers its sound, so `Stop` has no effect on what `Say` or `Start` began.
 */
#include "templates/audio/RoundVoice.h"

namespace Ombrel::Templates {
using namespace Host;
using Sound = ITemplatesAudioService::Sound;

RoundVoice::RoundVoice(Injected<ITemplatesAudioService> audioService, Injected<IRuntimeDataService> runtimeDataService,
                       CancelToken lifetime)
    : _audioService(std::move(audioService)),
      _runtimeDataService(std::move(runtimeDataService)),
      _lifetime(std::move(lifetime)) {}

Task<> RoundVoice::Say(std::string key, Cue cue, CancelToken token) {
  auto either = CancelSource::LinkedTo({token, _lifetime});
  Sound sound = co_await Play(key, cue, either);
  if (sound && either.IsCancelled()) sound->Stop();  // cancelled while it loaded
  co_await _audioService->WaitUntilAudioIsDone(sound, either);
  // The wait returns normally for a missing sound or a token that is cancelled already, so the
  // cancellation has to be raised here to end the caller's script.
  either.Token().ThrowIfCancelled();
}

Task<Duration> RoundVoice::Start(std::string key, Cue cue) {
  Sound sound = co_await Play(key, cue, _lifetime);
  _lifetime.ThrowIfCancelled();
  co_return sound ? sound->Duration() : 0s;
}

Task<> RoundVoice::Replace(std::string key, Cue cue) {
  Stop();
  Sound sound = co_await Play(key, cue, _lifetime);
  _lifetime.ThrowIfCancelled();
  if (_currentSound != sound) Stop();  // another may have begun while this one loaded
  _currentSound = sound;
  if (!sound) Log::Exception(WordLayoutsFailedToLoadAddressableAudioException(key));
}

void RoundVoice::Stop() {
  if (Sound sound = std::exchange(_currentSound, nullptr)) sound->Stop();
}

// The token is checked only before the load and isn't passed on, so a sound may still begin after
// a cancellation; callers check again once they have it.
Task<Sound> RoundVoice::Play(std::string key, Cue cue, CancelToken token) {
  token.ThrowIfCancelled();
  Labels labels;
  if (cue.OfRound) labels.push_back(_runtimeDataService->RuntimeData()->AddressableRoundLabel());
  return _audioService->PlayAudio(key, labels, cue.Group, {.MultiPlay = cue.MultiPlay});
}

}  // namespace Ombrel::Templates
