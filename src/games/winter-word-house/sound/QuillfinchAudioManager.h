#pragma once
#include <map>

#include "games/common/sound/GameSounds.h"
#include "games/winter-word-house/sound/SoundKeys.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The names of sounds for the members of one family of keys. "{0}" in a name stands for the variable.
struct QuillfinchAudioMap final : Host::Asset {
  static void Describe(Host::Description<QuillfinchAudioMap>& d);

  std::vector<std::string> AudioKeys, AudioValues;
};

// Plays the game's sounds by key. A key that its map lacks is an error; one whose name is empty is silent, and so are
// a word and a phoneme without their variable.
class QuillfinchAudioManager final : public Host::Object, public virtual ITraySounds {
 public:
  static void Describe(Host::Description<QuillfinchAudioManager>& d);

  void RegisterAudioMap(const std::string& mapName, const QuillfinchAudioMap& map);

  IPromise<> Play(const SoundKey& key, const std::string& variable = "");
  IPromise<> PlayWithDelays(const SoundKey& key, const std::string& variable, Host::Duration delay,
                            Host::Duration waitAfter);
  void Stop(const SoundKey& key, const std::string& variable = "");

  Host::Duration GetSoundClipDuration(const SoundKey& key, const std::string& variable);  // 0 without a variable
  Host::Ref<Host::AudioSource> GetAudioSource(const SoundKey& key, const std::string& variable = "");
  Host::Shared<Host::AudioClip> GetClip(const SoundKey& key, const std::string& variable = "");
  Host::Ref<Host::AudioSource> FindBackgroundMusic();  // none if the content has none

  IPromise<> Play(PhonemeSoundKeys key, const std::string& soundId) override { return Play(SoundKey(key), soundId); }
  IPromise<> Play(WordSoundKeys key, const std::string& word) override { return Play(SoundKey(key), word); }
  Host::Duration GetSoundClipDuration(PhonemeSoundKeys key, const std::string& soundId) override {
    return GetSoundClipDuration(SoundKey(key), soundId);
  }
  Host::Duration GetSoundClipDuration(WordSoundKeys key, const std::string& word) override {
    return GetSoundClipDuration(SoundKey(key), word);
  }

 private:
  using Table = std::map<std::string, std::string>;

  std::string SoundName(const SoundKey& key, std::string variable);  // empty for silence

  Host::Injected<Games::Common::GameSounds> _sounds;
  Host::Injected<IGameSoundBankLocator> _soundBankLocator;
  std::map<std::string, Table> _tables;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
