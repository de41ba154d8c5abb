/*
 * Three maps fill one after the other: payloads by bank key, bound banks by bank key, and sound
 * names to the key of their bank. A payload has to be cached under a key before LoadBank can ask
 * the content factory for it. When that load succeeds, BindBank fills the other two maps, and the
 * lookups read only those, so they never start a load themselves.
 */
#include "legacy/sdk/audio/GameSoundBankLocator.h"

#include "legacy/framework/ioc/Attributes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::GameAudio {

void GameSoundBankLocator::Describe(Description<GameSoundBankLocator>& d) {
  using Self = GameSoundBankLocator;
  d.Mark(Injects<&Self::_logService, &Self::_contentFactory, &Self::_activityService>());
}

void GameSoundBankLocator::CacheContentItem(const std::string& soundBankKey,
                                            Shared<Sdk::IContentItemPayload> soundBankContentItem) {
  _soundBankContentItems.try_emplace(soundBankKey, std::move(soundBankContentItem));
}

// A blank key fails the promise, but a key without a payload resolves it with null, so a caller
// has to check the bank as well as handle failure.
auto GameSoundBankLocator::LoadBank(const std::string& soundBankKey) -> IPromise<Bank> {
  if (soundBankKey.empty()) {
    constexpr auto message = "Specified sound-bank key is blank in LoadBank.";
    LogAndReport(*_logService, *_activityService, message);
    return Promise<Bank>::Failed(Exception(message));
  }
  // This holds only once BindBank has run. Two calls for one key before then both go to the
  // factory, and the second binding logs the warning about rebinding.
  if (_soundBanks.contains(soundBankKey)) return Promise<Bank>::Resolved(_soundBanks[soundBankKey]);

  _logService->Info("Attempting to load SoundBank: " + soundBankKey);
  if (!_soundBankContentItems.contains(soundBankKey)) {
    _logService->Warn("Cached SoundBankPayloads does not contain key: " + soundBankKey);
    return Promise<Bank>::Resolved(nullptr);
  }
  return _contentFactory->LoadSoundBank(_soundBankContentItems[soundBankKey])
      ->Then(this, &GameSoundBankLocator::BindBank, soundBankKey)
      ->Catch(this, [this](const Error&) { _logService->Warn("SoundBank could not be loaded."); });
}

auto GameSoundBankLocator::BindBank(const Bank& bank, const std::string& soundBankKey) -> Bank {
  if (_soundBanks.contains(soundBankKey))
    _logService->Warn("GameAudioService: Rebinding a new soundbank to an existing key.");
  _soundBanks[soundBankKey] = bank;
  // A name found in two banks belongs to the one bound last: with "tap" in bank A and then in bank
  // B, GetBankWithSound("tap") answers "B".
  for (auto& config : bank->GetAllConfigs()) _soundsWithBanks[config->SoundName] = soundBankKey;
  return bank;
}

auto GameSoundBankLocator::GetLoadedBank(const std::string& soundBankKey) -> Bank {
  if (_soundBanks.contains(soundBankKey)) return _soundBanks[soundBankKey];
  auto message = soundBankKey.empty() ? "Specified sound-bank key is blank."
                                      : Format("Sound-bank '{0}' is not loaded.", soundBankKey);
  LogAndReport(*_logService, *_activityService, message, ErrorSeverity::CRITICAL);
  return nullptr;
}

bool GameSoundBankLocator::IsBankLoaded(const std::string& soundBankKey) {
  // A blank key is only reported here; the lookup below still gives the answer.
  if (soundBankKey.empty())
    LogAndReport(*_logService, *_activityService,
                 "GameAudioService: Checking for a sound-bank with a blank/null name is invalid.");
  return _soundBanks.contains(soundBankKey);
}

std::string GameSoundBankLocator::GetBankWithSound(const std::string& soundKey) {
  if (_soundsWithBanks.contains(soundKey)) return _soundsWithBanks[soundKey];
  // The number at the end is how many sound names are known so far; 0 means that no bound bank has
  // brought any.
  auto message =
      Format("Sound key {0} was not registered with any sound-bank.  {1}", soundKey, _soundsWithBanks.size());
  LogAndReport(*_logService, *_activityService, message, ErrorSeverity::CRITICAL);
  return "";
}

}  // namespace Ombrel::Keldra::Reading::GameAudio
