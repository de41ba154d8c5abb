/*
 * Loads clips and sound configs, starts them through the app's audio service, and can wait for
 * their end. The public overloads differ only in how the asset is found: each passes its load task
 * and its error texts to a shared helper, one for clips and one for configs. The variants that
 * wait chain such a start with the common wait. An empty sound stands for "nothing was played"
 * throughout, and the wait accepts it.
 */
#include "templates/audio/TemplatesAudioService.h"

#include "host/sound/AudioClip.h"

namespace Ombrel::Templates {
using namespace Host;
using AudioService::SoundConfig;
using Sound = TemplatesAudioService::Sound;

TemplatesAudioService::TemplatesAudioService(
    Injected<AudioService::AudioService> audioService,
    Injected<AddressableLoadingFramework::Loaders::AddressableLoader> addressableLoader)
    : _audioService(std::move(audioService)), _addressableLoader(std::move(addressableLoader)) {}

Task<> TemplatesAudioService::Initialize() { return _audioService->Initialize(AudioService::Snapshots::Activity); }

Task<Sound> TemplatesAudioService::PlayAudio(std::string key, Labels labels, MixerGroupNames group, Settings settings,
                                             CancelToken token) {
  return PlayClip(_addressableLoader->LoadAssetAsync<AudioClip>(key, labels), group, settings, token,
                  {"No AudioClip with addressable key " + key,
                   "Failed to play audioClip. Did you forget to initialize the ITemplateAudioService?\n {0}"});
}

Task<Sound> TemplatesAudioService::PlayAudio(ClipReference reference, MixerGroupNames group, Settings settings,
                                             CancelToken token) {
  return PlayClip(reference.Load(), group, settings, token,
                  {"Failed to load AudioClip Reference",
                   "Failed to play audioClipReference. Did you forget to initialize the ITemplateAudioService?\n {0}"});
}

// The load is awaited inside the `try`, so a failed load is logged and gives an empty sound, just
// like a failure to play. `group` overwrites whatever mixer group the settings carried.
Task<Sound> TemplatesAudioService::PlayClip(Task<Shared<AudioClip>> load, MixerGroupNames group, Settings settings,
                                            CancelToken token, Complaints complaints) {
  try {
    Shared<AudioClip> clip = co_await load;
    settings.MixerGroup = group;
    // The token is looked at only after the load. If it was cancelled meanwhile, even a loaded
    // clip is not played, and the call takes the path of a missing one.
    if (clip && !token.IsCancelled()) co_return _audioService->PlaySound(clip, settings);
    Log::Error(complaints.Missing);
  } catch (const OperationCancelledException&) {
    // The loader refuses because the activity is being left: no fault of the clip's.
  } catch (...) {
    Log::Error(complaints.Failed, Error::Current().Text());
  }
  co_return nullptr;
}

Task<Sound> TemplatesAudioService::PlaySoundConfig(std::string key, Labels labels, CancelToken token) {
  return PlayConfig(_addressableLoader->LoadAssetAsync<SoundConfig>(key, labels), token,
                    "No SoundConfig with addressable key " + key);
}

Task<Sound> TemplatesAudioService::PlaySoundConfig(ConfigReference reference, CancelToken token) {
  return PlayConfig(reference.Load(), token, "Failed to load SoundConfig Reference");
}

Task<Sound> TemplatesAudioService::PlayConfig(Task<Shared<SoundConfig>> load, CancelToken token, std::string missing) {
  // Awaited outside the `try`, unlike in `PlayClip`, so an error from the loader reaches the
  // caller. Only an empty result, a cancellation or a failure to play ends in an empty sound.
  Shared<SoundConfig> config = co_await load;
  try {
    if (config && !token.IsCancelled()) co_return _audioService->PlaySound(config);
    Log::Error(missing);
  } catch (...) {
    Log::Error("Failed to play soundConfig. Did you forget to initialize the ITemplateAudioService?\n {0}",
               Error::Current().Text());
  }
  co_return nullptr;
}

Task<> TemplatesAudioService::PlayAudioUntilDone(std::string key, Labels labels, MixerGroupNames group,
                                                 Settings settings, CancelToken token) {
  // The token goes to the wait alone. If it is cancelled during the load, the clip starts, the
  // wait returns at once, and the task ends without an error.
  return UntilDone(PlayAudio(key, labels, group, settings), token);
}

Task<> TemplatesAudioService::PlayAudioUntilDone(ClipReference reference, MixerGroupNames group, Settings settings,
                                                 CancelToken token) {
  return UntilDone(PlayAudio(reference, group, settings), token);
}

Task<> TemplatesAudioService::PlaySoundConfigUntilDone(std::string key, Labels labels, CancelToken token) {
  // Here the token goes to both steps. Cancelled during the load, the config is not played, the
  // empty sound needs no wait, and the task ends normally.
  return UntilDone(PlaySoundConfig(key, labels, token), token);
}

Task<> TemplatesAudioService::PlaySoundConfigUntilDone(ConfigReference reference, CancelToken token) {
  return UntilDone(PlaySoundConfig(reference, token), token);
}

Task<> TemplatesAudioService::UntilDone(Task<Sound> start, CancelToken token) {
  Sound sound = co_await start;
  co_await WaitUntilAudioIsDone(sound, token);
}

// Turns the sound's listeners into a task that can be awaited. Cancellation shows in two ways: a
// token cancelled beforehand gives a normal return and leaves the sound alone, while one cancelled
// during the wait stops the sound and throws. Callers that need an error in both cases must check
// the token themselves, as `RoundVoice::Say` does.
Task<> TemplatesAudioService::WaitUntilAudioIsDone(Sound sound, CancelToken token) {
  if (!sound || token.IsCancelled()) co_return;
  TaskSource<> ended;
  auto onEnded = [ended](Sound) { ended.Complete(); };
  // Both listeners are needed: a sound that someone stops early must release the waiter just as
  // one that plays to its end.
  sound->AddSoundCompleteListener(onEnded).AddSoundStoppedListener(onEnded);

  // Taking the outcome as a value leaves room to stop the sound before the cancellation is thrown
  // on. The ended task is only ever completed here, so an error means that the wait was cancelled.
  Error cancellation = co_await WaitFor(ended.Task(), token).Outcome();
  if (!cancellation) co_return;
  sound->Stop();
  cancellation.Throw();
}

}  // namespace Ombrel::Templates
