/*
 * Loads a clip and plays it through the audio service, handing back either a handle to the running
 * sound or a task that lasts until it is done.
 */
#include "book-player/util/BookAudio.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;
using Sound = ITemplatesAudioService::Sound;

void FeatureSound::Pause() const {
  if (_sound) _sound->Pause();
}

void FeatureSound::Resume() const {
  if (_sound) _sound->UnPause();
}

void FeatureSound::Stop() const {
  // The local copy keeps the sound for the length of the call, even if stopping it leads to this
  // handle being replaced.
  if (Sound sound = _sound) sound->Stop();
}

// The service would take a cancellation during the load for a missing clip.
static Task<Sound> LoadAndPlay(Shared<ITemplatesAudioService> audio, ClipReference clip, CancelToken token) {
  // A failed load does not throw here but goes on to the service, while a cancelled one stops at
  // the next line.
  co_await clip.Load(token).Outcome();
  if (token.IsCancelled()) co_return nullptr;
  co_return co_await audio->PlayAudio(clip, AudioService::MixerGroupNames::UiSFX, {}, token);
}

Task<FeatureSound> StartSound(Shared<ITemplatesAudioService> audio, ClipReference clip, CancelToken token) {
  Sound sound = co_await LoadAndPlay(audio, clip, token);
  co_return FeatureSound(sound);
}

Task<> PlayUntilDone(Shared<ITemplatesAudioService> audio, ClipReference clip, CancelToken token) {
  Sound sound = co_await LoadAndPlay(audio, clip, token);
  co_await audio->WaitUntilAudioIsDone(sound, token).Outcome();
}

}  // namespace Ombrel::TemplatesBookPlayer
