#include "legacy/host/app/ReadingAppSetup.h"

#include <cmath>

#include "host/assets/Resources.h"
#include "host/assets/TextAsset.h"
#include "host/device/Device.h"
#include "host/frame/Application.h"
#include "host/physics/Physics.h"
#include "legacy/framework/logging/EngineLogWriter.h"
#include "legacy/web/api/ReadingMiddlewares.h"

using namespace Host;

namespace Ombrel::Keldra::Reading {

using namespace ApiServices;

template <class T>
static Shared<T> Required(const std::string& path) {
  if (auto asset = The<Resources>().Load<T>(path)) return asset;
  throw InvalidOperationException("The legacy app lacks its built-in " + path);
}

static std::string BuiltInText(const std::string& name) { return Required<TextAsset>(name)->Text(); }

// Of a text or a number. Anything else counts as 0.
template <class Number>
static Number NumberIn(const Json& value) {
  return ParseNumber<Number>(value.is_string() ? value.get<std::string>() : JsonText(value)).value_or(0);
}

void ReadingAppSetup::Describe(Description<ReadingAppSetup>& d) {
  using Self = ReadingAppSetup;
  d.Bases<IAppSetup>().Mark(
      Injects<&Self::_container, &Self::_logConfigFactory, &Self::_logDelegationService, &Self::_screenService,
              &Self::_analyticsService, &Self::_tokenCache, &Self::_sessionInfoService, &Self::_logService,
              &Self::_apiService, &Self::_apiServiceConfigProvider, &Self::_cdnService, &Self::_jsonService,
              &Self::_featureInvocationFacade, &Self::_helpingHandService, &Self::_activityService,
              &Self::_apiRetryHelper>());
}

Shared<LegacySettings> ReadingAppSetup::Settings() { return Required<LegacySettings>(LegacySettings::Path); }

// The log, the screen, physics

void ReadingAppSetup::Setup() {
  SetupLogging();
  SetupScreen();
  SwitchPhysics(true);
}

void ReadingAppSetup::SetupLogging() {
  using namespace LogServices::Engine::V1::Core;
  auto config = BuiltInText(The<Application>().IsDevelopmentBuild ? "KeldricReading-LogConfig-Debug"
                                                                  : "KeldricReading-LogConfig-Release");
  if (!std::exchange(_didBindLogWriter, true))
    _logConfigFactory->BindLogWriter(TypeInfo::Of<EngineLogWriter>(), TypeInfo::Of<EngineLogWriterOptions>());

  for (auto& entry : _logConfigFactory->LoadConfig(config).Writers) {
    Shared writer = Cast<LogServices::V1::Interfaces::ILogWriter>(_container->Resolve(*entry.WriterType).Get());
    writer->SetOptions(entry.DeserializedOptions);
    _logDelegationService->AddLogWriter(writer);
  }
}

void ReadingAppSetup::SetupScreen() {
  namespace Names = UIServices::V1::Core::DeviceFormNames;
  The<Device>().SetKeepsScreenAwake(true);
  _screenService->AddDeviceForm({Names::Phone, 6});
  _screenService->AddDeviceForm({Names::Tablet, 13});
  _screenService->AddDeviceForm({Names::Desktop, INFINITY});
}

void ReadingAppSetup::SwitchPhysics(bool isOn) { The<Physics>().HitsTriggers = The<Physics>().Simulates = isOn; }

// The clients

IPromise<> ReadingAppSetup::Start() {
  SetupApiServices();
  SetupAnalyticsServices();
  return EnumerateResources()->Then(this, &ReadingAppSetup::ProceedToNextArea);
}

void ReadingAppSetup::SetupApiServices() {
  using namespace SessionServices;
  _apiService->AddDefaultField("device_id", The<Device>().Id());
  _apiService->SetHost(Address(_apiHostUrl));
  _apiService->RegisterMiddleware(Make<SessionSignRequestMiddleware>(_tokenCache));
  _apiService->RegisterMiddleware(Make<SessionInfoResponseMiddleware>(_tokenCache, _sessionInfoService, _logService));
  _apiService->RegisterMiddleware(Make<ReadingRequestSignMiddleware>(this));
  _apiService->RegisterMiddleware(Make<LogRequestMiddleware>(_logService));
  _apiService->RegisterMiddleware(Make<LogResponseMiddleware>(_logService));
  LoadApiConfig();
  LoadClientConfig();
}

void ReadingAppSetup::LoadApiConfig() {
  _apiService->ClearProfiles();
  _apiService->LoadProfiles(BuiltInText("KeldricReading-APIConfig"));
}

void ReadingAppSetup::LoadClientConfig() {
  auto config = _jsonService->Deserialize<ReadingAppData>(BuiltInText("KeldricReading-ClientConfig"));
  _keldraAppClientVersion = config.ClientVersion;
}

void ReadingAppSetup::SetupAnalyticsServices() {
  constexpr std::string_view www = "www.";
  auto hostName = _apiService->Host()->HostName();
  auto name = hostName.starts_with(www) ? hostName.substr(www.size()) : hostName;
  auto domains = Settings()->AnalyticsDomains;
  auto domain = domains.contains(name) ? domains[name] : name;

  Log::Warning("*** Domain name analytics Hack! Was = ({0}) changed to = ({1})", name, domain);
  _analyticsService->SetDefaultAnalyticsKeys(Make<Analytics::Payloads::AnalyticsPayload>(
      "LUMORA", "lum_research", The<Device>().Id(), domain, hostName, "en-US"));
}

// What the platform has

IPromise<> ReadingAppSetup::EnumerateResources() {
  _logService->Info("Enumerating resources...");
  auto arguments = Make<ResourceEnumerateArgs>("default_platform", _environment);
  return _apiService->ResourceEnumerate(_apiServiceConfigProvider->DefaultProfileKey, arguments)
      ->Chain(this, &ReadingAppSetup::OnResourcesEnumerated)
      ->Catch(this, &ReadingAppSetup::OnResourcesEnumerateFailed);
}

IPromise<> ReadingAppSetup::OnResourcesEnumerated(const Enumeration& response) {
  if (!response) {
    constexpr auto message = "OnResourceEnumerate: Response was null! This should not happen.";
    LogAndReport(*_logService, *_activityService, message);
    return Promise<>::Failed(Exception(message));
  }
  _logService->Info("Resources enumerated.");
  CompleteApiServiceSetup(response->Payload);
  return Promise<>::Resolved();
}

void ReadingAppSetup::OnResourcesEnumerateFailed(const Error& error) {
  LogAndReport(*_logService, *_activityService, Format("Resources Enumerate failed, with exception: {0}", error.Text()),
               ErrorSeverity::CRITICAL);
}

void ReadingAppSetup::CompleteApiServiceSetup(const Payload& payload) {
  auto root = payload->ApiDomains.find(DomainKey::ApiRootUrl);
  if (root == payload->ApiDomains.end())
    return _logService->WarnFormat(
        "AppSetup: Expected \"api_root_url\" to be returned during resource enumerate. Defaulting to the original host "
        "value: {0}",
        _apiService->Host()->Escaped());

  auto address = Address::TryParse(root->second);
  if (!address)
    return _logService->WarnFormat(
        "AppSetup: The value of \"api_root_url\" returned during resource enumerate is not a valid URI. Value: {0}",
        root->second);

  _apiService->SetHost(*address);
  if (auto reading = payload.As<ReadingResourceEnumeratePayload>()) ApplyRetryPolicy(reading->Retry);
}

void ReadingAppSetup::ApplyRetryPolicy(const OrderedMap<std::string, Json>& retry) {
  if (retry.empty()) return;
  float delay = -1;
  int limit = -1;
  for (auto& [key, value] : retry) {
    if (key == "delay") delay = NumberIn<float>(value);
    if (key == "limit") limit = NumberIn<int>(value);
  }
  _apiRetryHelper->Setup(delay, limit);
}

}  // namespace Ombrel::Keldra::Reading
