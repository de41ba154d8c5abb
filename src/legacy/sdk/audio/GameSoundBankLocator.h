#pragma once
#include <map>
#include <string>

#include "legacy/sdk/ErrorReporting.h"
#include "legacy/sdk/factories/ContentFactory.h"

namespace Ombrel {
namespace Keldra::Reading::GameAudio {

// Knows where a game's sound banks lie, loads them, and learns from that which of them has which sound.
// What it misses it logs and reports.
class GameSoundBankLocator final : public Host::Object {
 public:
  using Bank = Host::Shared<Sdk::IGameSoundBank>;
  static void Describe(Host::Description<GameSoundBankLocator>& d);

  // The first item for a key counts.
  void CacheContentItem(const std::string& soundBankKey, Host::Shared<Sdk::IContentItemPayload> soundBankContentItem);
  IPromise<Bank> LoadBank(const std::string& soundBankKey);  // none, for a key without an item
  Bank GetLoadedBank(const std::string& soundBankKey);
  bool IsBankLoaded(const std::string& soundBankKey);
  std::string GetBankWithSound(const std::string& soundKey);  // the last loaded that has it; empty for none

 private:
  Bank BindBank(const Bank& bank, const std::string& soundBankKey);

  std::map<std::string, Host::Shared<Sdk::IContentItemPayload>> _soundBankContentItems;
  std::map<std::string, Bank> _soundBanks;
  std::map<std::string, std::string> _soundsWithBanks;
  Host::Injected<ILogService> _logService;
  Host::Injected<Sdk::IContentFactory> _contentFactory;
  Host::Injected<IReadingActivityService> _activityService;
};

using IGameSoundBankLocator = GameSoundBankLocator;

}  // namespace Keldra::Reading::GameAudio

using Keldra::Reading::GameAudio::IGameSoundBankLocator;

}  // namespace Ombrel
