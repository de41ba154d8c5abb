/*
 * Turns a kind of sound and a word or sound id into the name of a recording, then plays, stops or
 * measures it. An empty word or id gives an empty name, which the methods here treat as silence:
 * playing ends at once and the length is zero. Waits around a sound can be cancelled.
 */
#include "legacy/phonics-tool/PhonicsAssessmentToolAudioManager.h"

#include "legacy/framework/ioc/Attributes.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

// In the order of the keys.
constexpr std::array PhonemePatterns{"voxling_phoneme_{0}", "voxling_phoneme_elongated_{0}",
                                     "voxling_phoneme_elongated_nasalized_{0}"};
// NameFor uses the key's number as the index here, so a new key needs its pattern at the same
// position; at() throws for a key beyond the end.
constexpr std::array WordPatterns{"tile_exclamatory_{0}", "tile_elongated_{0}", "tile_partially_blended_{0}"};

static std::string CombineSoundName(const char* pattern, const std::string& variable) {
  return variable.empty() ? "" : Format(pattern, variable);
}

void PhonicsAssessmentToolAudioManager::Describe(Description<PhonicsAssessmentToolAudioManager>& d) {
  using Self = PhonicsAssessmentToolAudioManager;
  d.Mark(Injects<&Self::_waitPromiseService, &Self::_audioManager, &Self::_soundBankLocator>());
}

std::string PhonicsAssessmentToolAudioManager::NameFor(WordSoundKeys key, const std::string& word) {
  return CombineSoundName(WordPatterns.at(static_cast<int>(key)), word);
}

std::string PhonicsAssessmentToolAudioManager::NameFor(PhonemeSoundKeys key, const std::string& soundId) {
  // Sound ids are written between slashes, recordings are not: "/a/" with the first key becomes
  // "voxling_phoneme_a".
  return CombineSoundName(PhonemePatterns.at(static_cast<int>(key)), Replace(soundId, "/", ""));
}

IPromise<> PhonicsAssessmentToolAudioManager::Play(const std::string& name) {
  if (name.empty() || _soundBankLocator->GetBankWithSound(name).empty()) return Promise<>::Resolved();
  return _audioManager->Play(name);
}

void PhonicsAssessmentToolAudioManager::Stop(const std::string& name) {
  if (!name.empty()) _audioManager->Stop(name);
}

IPromise<> PhonicsAssessmentToolAudioManager::PlayWithDelays(const std::string& name, Duration delay,
                                                             Duration waitAfter) {
  if (name.empty()) return Promise<>::Resolved();
  return PromiseUtilities::Sequence({{this, &PhonicsAssessmentToolAudioManager::Wait, delay},
                                     {this, [this, name] { return _audioManager->Play(name); }},
                                     {this, &PhonicsAssessmentToolAudioManager::Wait, waitAfter}});
}

IPromise<> PhonicsAssessmentToolAudioManager::Wait(Duration time) {
  // A delay of zero needs no timer and ends at once.
  if (time <= 0s) return Promise<>::Resolved();
  auto wait = _waitPromiseService->Create(time);
  auto waited = wait->Run();
  // The handler holds only a Ref, so it doesn't keep a finished wait alive and does nothing once
  // the wait is gone. Cancelling fails the promise, so the sequence stops there.
  waited->CancelRequested.Add([wait = Ref<IWaitPromise>(wait)](auto&&...) {
    if (wait) wait->Cancel(Promises::V1::Core::Exceptions::PromiseException("The wait around a sound was cancelled"));
  });
  return waited;
}

Duration PhonicsAssessmentToolAudioManager::GetSoundClipDuration(const std::string& name) {
  auto bankKey = name.empty() ? "" : _soundBankLocator->GetBankWithSound(name);
  // A bank can be known by its key without being loaded; the length is zero then too.
  auto bank = bankKey.empty() ? nullptr : _soundBankLocator->GetLoadedBank(bankKey);
  return bank ? bank->GetSound(name)->AudioSource()->Clip()->Length() : Duration();
}

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
