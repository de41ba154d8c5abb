/*
 * Passes the scene's wishes for sound on to the app's audio services: loaded clips to one,
 * addresses to the other. Serve hands the player its two ways to play, and both take a turn before
 * they start a sound, which is how a narrator's line learns that a newer one has begun.
 */
#include "choice-activities/frog-and-flies/entry/ToadsnackAudio.h"

namespace Ombrel::Toadsnack {
using namespace Host;

constexpr float MusicVolume = 0.2f;

ToadsnackAudio::ToadsnackAudio(Injected<Templates::ITemplatesAudioService> templatesAudioService,
                               Injected<AudioService::AudioService> audioService)
    : _templatesAudioService(std::move(templatesAudioService)), _audioService(std::move(audioService)) {}

void ToadsnackAudio::Serve(ToadsnackSfxPlayer& player) {
  player.PlayLoadedAudio = std::bind_front(&ToadsnackAudio::PlayAudioClip, Shared(this));
  player.PlayUnloadedAudio = std::bind_front(&ToadsnackAudio::PlayAudioFromAddress, Shared(this));
}

Task<> ToadsnackAudio::PlayMusic(FrogSoundAddresses sound) {
  return Loop(sound, MixerGroupNames::BackgroundMusic, MusicVolume);
}

Task<> ToadsnackAudio::PlayAmbientSound(FrogSoundAddresses sound) {
  return Loop(sound, MixerGroupNames::AmbientSFX, 1);
}

Task<> ToadsnackAudio::Loop(FrogSoundAddresses sound, MixerGroupNames group, float volume) {
  return _templatesAudioService->PlayAudio(std::string(NameOf(sound)), {}, group,
                                           {.Loop = LoopType::SetPitch, .Volume = volume});
}

CancelToken ToadsnackAudio::TakeTurn(MixerGroupNames group) {
  // Renewing cancels the token of the line before. Other groups get a token tied to no source, so
  // nothing here cancels them.
  return group == MixerGroupNames::Narrator ? _narratorCancellation.Renew() : CancelToken();
}

Task<> ToadsnackAudio::PlayAudioClip(Shared<AudioClip> clip, MixerGroupNames group) {
  CancelToken turn = TakeTurn(group);
  return _templatesAudioService->WaitUntilAudioIsDone(_audioService->PlaySound(clip, {.MixerGroup = group}), turn);
}

Task<> ToadsnackAudio::PlayAudioFromAddress(std::string key, MixerGroupNames group) {
  // Taken before the load, so that of two lines loading at once the older one finds its turn
  // cancelled, whichever arrives first.
  CancelToken turn = TakeTurn(group);
  auto sound = co_await _templatesAudioService->PlayAudio(key, {}, group);
  if (sound && turn.IsCancelled()) sound->Stop();  // a newer line began while this one loaded
  // Ends the task as cancelled, so that the caller does not go on as if the line had been heard.
  turn.ThrowIfCancelled();
  co_await _templatesAudioService->WaitUntilAudioIsDone(sound, turn);
}

}  // namespace Ombrel::Toadsnack
