/*
 * Offers the recordings by kind and text, while the names of the sound files stay private. The
 * public overloads first build a name with NameFor and then pass it to a private overload that
 * takes just the name. The type of the key, word or phoneme, decides which set of patterns
 * applies. The services are injected, so the object must go through the injector before its first
 * sound.
 */
#pragma once
#include "legacy/game-kit/routines/WaitPromiseService.h"
#include "legacy/phonics-tool/RoundData.h"
#include "legacy/sdk/audio/GameAudioService.h"

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

// Finds the recordings of sounds and words by their kind. One that no loaded bank has takes no time.
class PhonicsAssessmentToolAudioManager final : public Host::Object, public ITraySounds {
 public:
  using Duration = Host::Duration;
  static void Describe(Host::Description<PhonicsAssessmentToolAudioManager>& d);

  IPromise<> Play(WordSoundKeys key, const std::string& word) override { return Play(NameFor(key, word)); }
  IPromise<> Play(PhonemeSoundKeys key, const std::string& soundId) override { return Play(NameFor(key, soundId)); }
  // Rebuilds the name that Play used, so the same key and word stop the sound; an empty word stops
  // nothing.
  void Stop(WordSoundKeys key, const std::string& word) { Stop(NameFor(key, word)); }
  void Stop(PhonemeSoundKeys key, const std::string& soundId) { Stop(NameFor(key, soundId)); }

  // A cancel request fails it, also while it waits.
  IPromise<> PlayWithDelays(WordSoundKeys key, const std::string& word, Duration delay, Duration waitAfter) {
    // Runs one after the other: the delay, the sound, then waitAfter. An empty word skips both
    // waits as well.
    return PlayWithDelays(NameFor(key, word), delay, waitAfter);
  }
  IPromise<> PlayWithDelays(PhonemeSoundKeys key, const std::string& soundId, Duration delay, Duration waitAfter) {
    return PlayWithDelays(NameFor(key, soundId), delay, waitAfter);
  }

  // Zero when there is nothing to play, so a caller that times a movement by it doesn't wait for
  // silence.
  Duration GetSoundClipDuration(WordSoundKeys key, const std::string& word) override {
    return GetSoundClipDuration(NameFor(key, word));
  }
  Duration GetSoundClipDuration(PhonemeSoundKeys key, const std::string& soundId) override {
    return GetSoundClipDuration(NameFor(key, soundId));
  }

 private:
  // Empty for an empty word or sound.
  static std::string NameFor(WordSoundKeys key, const std::string& word);
  static std::string NameFor(PhonemeSoundKeys key, const std::string& soundId);

  IPromise<> Play(const std::string& name);
  void Stop(const std::string& name);
  IPromise<> PlayWithDelays(const std::string& name, Duration delay, Duration waitAfter);
  Duration GetSoundClipDuration(const std::string& name);
  IPromise<> Wait(Duration time);

  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<IGameAudioService> _audioManager;
  Host::Injected<IGameSoundBankLocator> _soundBankLocator;
};

using IPhonicsAssessmentToolAudioManager = PhonicsAssessmentToolAudioManager;

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
