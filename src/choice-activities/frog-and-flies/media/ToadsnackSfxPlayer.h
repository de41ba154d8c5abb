#pragma once
#include "app/audio/SoundConfig.h"
#include "choice-activities/frog-and-flies/media/Preloaded.h"
#include "choice-activities/frog-and-flies/model/FrogSoundAddresses.h"
#include "host/scene/Component.h"
#include "host/sound/AudioClip.h"

namespace Ombrel::Toadsnack {

using AudioService::MixerGroupNames;

// What the whole scene plays its sounds through. It hands a preloaded clip, or else the key, to one of two functions
// of the entry point's; without those it is silent. A play lasts as long as that function's task.
class ToadsnackSfxPlayer final : public Host::Component {
 public:
  using PlayLoadedAudioDelegate = std::function<Host::Task<>(Host::Shared<Host::AudioClip>, MixerGroupNames)>;
  using PlayUnloadedAudioDelegate = std::function<Host::Task<>(std::string, MixerGroupNames)>;

  void Initialize(Host::Injected<AddressableLoader> loader);
  Host::Task<> LoadFrogSounds();
  Host::Task<> LoadVoClips(std::vector<std::string> keys) { return _clips->Load(std::move(keys)); }

  Host::Task<> PlaySfx(FrogSoundAddresses sound);
  void PlaySfxWithoutAwait(FrogSoundAddresses sound) { PlaySfx(sound).Forget(); }
  Host::Task<> PlayVo(const std::string& key) { return PlayAudio(key, MixerGroupNames::Narrator); }

  PlayLoadedAudioDelegate PlayLoadedAudio;
  PlayUnloadedAudioDelegate PlayUnloadedAudio;

 private:
  Host::Task<> PlayAudio(const std::string& key, MixerGroupNames group);  // an empty key is no sound
  void OnDestroyed() override;

  Host::Shared<Preloaded<Host::AudioClip>> _clips;
};

}  // namespace Ombrel::Toadsnack
