#pragma once
#include <string>

#include "legacy/framework/logging/LogConfigFactory.h"
#include "legacy/framework/logging/LogDelegationService.h"
#include "legacy/framework/ui/ScreenService.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/host/app/LegacySettings.h"
#include "legacy/host/launch/FeatureInvocationFacade.h"
#include "legacy/web/analytics/AnalyticsService.h"
#include "legacy/web/api/ApiRetryRequestHelper.h"
#include "legacy/web/api/ApiService.h"
#include "legacy/web/cdn/CDNService.h"
#include "legacy/web/session/SessionMiddlewares.h"

namespace Ombrel::Keldra::Reading {

// The start-up of the legacy app: `Setup` prepares the log, the screen and physics; `Start` prepares the clients, asks
// the platform for its endpoints, and goes on to whatever a subclass wants. That also says who the app is.
class ReadingAppSetup : public Host::Object, public virtual IAppSetup {
 public:
  static void Describe(Host::Description<ReadingAppSetup>& d);
  void Dispose() override { MarkDestroyed(); }  // an answer that is on its way starts nothing

  std::string ApiHostUrl() const override { return _apiHostUrl; }
  void SetApiHostUrl(std::string value) override { _apiHostUrl = std::move(value); }
  std::string Environment() const override { return _environment; }
  void SetEnvironment(std::string value) override { _environment = std::move(value); }

  void Setup() override;
  IPromise<> Start() override;
  void Exit() override { SwitchPhysics(false); }
  void CrashToHomePage() override { SwitchPhysics(false); }

  std::string GetKeldraApplicationName() const override { return "keldra_reading"; }
  std::string GetKeldraClientVersion() const override { return _keldraAppClientVersion; }
  std::string GetPlatform() const override { return "android"; }  // to the servers, on every machine

 protected:
  virtual void LoadApiConfig();
  virtual void LoadClientConfig();
  virtual void ProceedToNextArea() {}

  static Host::Shared<LegacySettings> Settings();

  Host::Injected<ILogService> _logService;
  Host::Injected<ApiServices::IApiService> _apiService;
  Host::Injected<ApiServices::IApiServiceConfigProvider> _apiServiceConfigProvider;
  Host::Injected<CDNServices::V1::Interfaces::ICDNService> _cdnService;
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
  Host::Injected<Features::IFeatureInvocationFacade> _featureInvocationFacade;
  Host::Injected<IHelpingHandService> _helpingHandService;

 private:
  using Payload = Host::Shared<ApiServices::IResourceEnumeratePayload>;
  using Enumeration = Host::Shared<ApiServices::IApiResponse<ApiServices::IResourceEnumeratePayload>>;

  void SetupLogging();
  void SetupScreen();
  static void SwitchPhysics(bool isOn);
  void SetupApiServices();
  void SetupAnalyticsServices();

  IPromise<> EnumerateResources();
  IPromise<> OnResourcesEnumerated(const Enumeration& response);
  void OnResourcesEnumerateFailed(const Host::Error& error);
  void CompleteApiServiceSetup(const Payload& payload);
  void ApplyRetryPolicy(const Host::OrderedMap<std::string, Host::Json>& retry);

  Host::Injected<IContainer> _container;
  Host::Injected<LogServices::Configuration::Json::V1::Interfaces::ILogConfigFactory> _logConfigFactory;
  Host::Injected<LogServices::V1::Interfaces::ILogDelegationService> _logDelegationService;
  Host::Injected<UIServices::V1::Interfaces::IScreenService> _screenService;
  Host::Injected<Analytics::Interfaces::IAnalyticsService> _analyticsService;
  Host::Injected<SessionServices::ITokenCache> _tokenCache;
  Host::Injected<SessionServices::ISessionInfoService> _sessionInfoService;
  Host::Injected<IReadingActivityService> _activityService;
  Host::Injected<IApiRetryRequestHelper> _apiRetryHelper;

  std::string _apiHostUrl, _environment, _keldraAppClientVersion;
  bool _didBindLogWriter = false;
};

}  // namespace Ombrel::Keldra::Reading
