#include "app/config/ClientConfigurationService.h"

#include "host/frame/Application.h"
#include "host/testing/HostTest.h"

namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Runtime {
namespace {

using namespace Host;
using ClientConfigurationServiceTest = Host::Testing::HostTest;

TEST_F(ClientConfigurationServiceTest, AnswersFromTheSettingsIfThereAreAny) {
  EXPECT_EQ(Make<ClientConfigurationService>()->GetTargetFramerate(), 60);

  AddContent("SettingsAssets/AppSettings.asset.json", R"({
    "type": "Ombrel.KeldraClientInfoConfiguration.ClientConfiguration.Data.AppSettings", "TargetFramerate": 30,
    "ServerURL": "api", "ContentURL": "cdn", "LegacyContentURL": "old", "ApplicationName": "app", "LocaleID": "en"})");
  The<Application>().Version = "7.1";
  auto client = Make<ClientConfigurationService>();
  EXPECT_EQ(client->GetTargetFramerate(), 30);
  EXPECT_EQ((Lines{client->GetBaseUrl(), client->GetCDNUrl(), client->GetLegacyCDNUrl(), client->GetAppName(),
                   client->GetLocale(), client->GetVersion()}),
            (Lines{"api", "cdn", "old", "app", "en", "7.1"}));
}

}  // namespace
}  // namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Runtime
