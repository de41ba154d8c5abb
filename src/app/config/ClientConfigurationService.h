#pragma once
#include "app/config/AppSettings.h"
#include "app/config/IClientConfigurationService.h"

namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Runtime {

// Answers from the built-in `AppSettings`, never from stored preferences. Without them its texts are empty.
class ClientConfigurationService final : public Host::Object, public virtual IClientConfigurationService {
 public:
  static void Describe(Host::Description<ClientConfigurationService>& d) { d.Bases<IClientConfigurationService>(); }
  ClientConfigurationService();

  std::string GetBaseUrl() const override { return _settingsAsset->ServerURL; }
  std::string GetCDNUrl() const override { return _settingsAsset->ContentURL; }
  std::string GetLegacyCDNUrl() const override { return _settingsAsset->LegacyContentURL; }
  std::string GetAppName() const override { return _settingsAsset->ApplicationName; }
  std::string GetVersion() const override;
  std::string GetLocale() const override { return _settingsAsset->LocaleID; }
  std::string GetPlatform() const override { return "android"; }  // to the servers, on every machine
  int GetTargetFramerate() const override { return _settingsAsset->TargetFramerate; }

 private:
  Host::Shared<Data::AppSettings> _settingsAsset;
};

}  // namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Runtime
