#pragma once
#include "templates/audio/TemplatesAudioService.h"
#include "templates/settings/RuntimeDataService.h"

namespace Ombrel::Templates {

// How a line or an effect is played.
struct Cue {
  MixerGroupNames Group = MixerGroupNames::Narrator;
  MultiPlayHandlingType MultiPlay = MultiPlayHandlingType::Restart;
  bool OfRound = false;  // the clip must carry the label of the current round
};
inline constexpr Cue SoundEffect{.Group = MixerGroupNames::UiSFX};

// Logged, never thrown: a story goes on without its sound.
struct WordLayoutsFailedToLoadAddressableAudioException : Host::Exception {
  explicit WordLayoutsFailedToLoadAddressableAudioException(const std::string& key)
      : Exception(Host::Format("Failed to load addressable audio clip - <color=lime>{0}</color>.", key)) {}
};

// The voice of one round or workspace. Once that is over every call ends as cancelled, and so does the script that made
// the call. A missing clip is logged and takes no time.
//
//   co_await _voice->Start("SFXIncorrectSubmit", SoundEffect);
//   co_await _voice->Say("GlobalVo_NotQuite");
class RoundVoice final : public Host::Object {
 public:
  RoundVoice(Host::Injected<ITemplatesAudioService> audioService,
             Host::Injected<IRuntimeDataService> runtimeDataService, Host::CancelToken lifetime);

  Host::Task<> Say(std::string key, Cue cue = {}, Host::CancelToken token = {});  // to its end; cancelling stops it
  Host::Task<Host::Duration> Start(std::string key, Cue cue = {});  // until it has begun; gives its length

  // As `Start`, but it first stops the sound that the last `Replace` has started.
  Host::Task<> Replace(std::string key, Cue cue = {});
  void Stop();  // the sound of the last `Replace`

 private:
  Host::Task<ITemplatesAudioService::Sound> Play(std::string key, Cue cue, Host::CancelToken token);

  Host::Injected<ITemplatesAudioService> _audioService;
  Host::Injected<IRuntimeDataService> _runtimeDataService;
  Host::CancelToken _lifetime;
  ITemplatesAudioService::Sound _currentSound;
};

}  // namespace Ombrel::Templates
