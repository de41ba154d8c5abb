#include "legacy/web/testing/LegacyWebTest.h"

#include "legacy/framework/json/JsonService.h"
#include "legacy/web/Bindings.h"
#include "legacy/web/activities/ActivityServicesBootstrap.h"
#include "legacy/web/analytics/AnalyticsService.h"
#include "legacy/web/api/ApiService.h"
#include "legacy/web/api/ReadingMiddlewares.h"
#include "legacy/web/cdn/CDNService.h"
#include "legacy/web/cdn/ManifestPathResolver.h"
#include "legacy/web/session/SessionMiddlewares.h"

using namespace Host;
using namespace Ombrel::ApiServices;
using namespace Ombrel::Keldra::Reading;
using namespace Ombrel::SessionServices;

namespace Ombrel::Testing {
namespace {

constexpr auto EndpointKeys =
    "user_start_activity user_end_activity user_cancel_activity event_error activity_start activity_finish "
    "activity_set_data checkpoint_start checkpoint_finish member_login member_logout member_resume_session user_login "
    "user_logout user_resume_session user_validate_password user_create_subaccount user_delete_subaccount "
    "user_login_subaccount user_enumerate_subaccounts user_get_my_profile";

struct Identity : Object, virtual IAppSetup {
  std::string ApiHostUrl() const override { return ""; }
  void SetApiHostUrl(std::string) override {}
  std::string Environment() const override { return ""; }
  void SetEnvironment(std::string) override {}
  void Setup() override {}
  IPromise<> Start() override { return Promise<>::Resolved(); }
  void Exit() override {}
  void CrashToHomePage() override {}

  std::string GetUserAgent() const override { return "test agent"; }
  std::string GetUserToken() const override { return ""; }
  std::string GetKeldraApplicationName() const override { return "keldra_reading"; }
  std::string GetKeldraClientVersion() const override { return "1.2"; }
  std::string GetPlatform() const override { return "android"; }
  std::string GetTrackingCookie() const override { return "cookie"; }
  std::string GetFormattedAppVersion() const override { return "v10"; }
};

std::string Envelope(bool success, const Json& payload, const std::string& token) {
  Json envelope{{"success", success}, {"payload", payload}};
  if (!token.empty()) envelope["token"] = token;
  return JsonText(envelope);
}

}  // namespace

LegacyWebTest::LegacyWebTest() {
  for (auto& key : Split(EndpointKeys, ' ')) Answer(key, "null");
  Bind();
  SetUpClients();
}

LegacyWebTest::~LegacyWebTest() { Container->Dispose(); }

void LegacyWebTest::Restart() {
  std::exchange(Container, nullptr)->Dispose();
  Logger = nullptr;
  HostTest::Restart();
  Bind();
  SetUpClients();
}

void LegacyWebTest::Bind() {
  Logger = Make<LogServices::Testing::RecordingLog>();
  Container = Make<IContainer>();
  Container->Bind<IApiService::IJsonService, JsonServices::Default::V1::Core::JsonService>().AsSingleton();
  Container->BindValue<IApiService::ILogService>(Logger);
  BindWebServices(*Container);
  BindAssetServices(*Container);
  BindSessionServices(*Container);
  Container->BindValue<IAppSetup>(Make<Identity>());
  Container->Bind<IManifestPathResolver>().AsSingleton();
  Container->Bind<Analytics::AnalyticsService>().AsSingleton();
  Container->Bootstrap<Activities::ActivityServicesBootstrap>();
}

void LegacyWebTest::SetUpClients() {
  auto api = Get<IApiService>();
  auto log = Get<IApiService::ILogService>();
  api->AddDefaultField("device_id", "tablet-1");
  api->SetHost(Address(Web.Url()));
  api->RegisterMiddleware(Make<SessionSignRequestMiddleware>(Get<ITokenCache>()));
  api->RegisterMiddleware(Make<SessionInfoResponseMiddleware>(Get<ITokenCache>(), Get<ISessionInfoService>(), log));
  api->RegisterMiddleware(Make<ReadingRequestSignMiddleware>(Get<IAppSetup>()));
  api->RegisterMiddleware(Make<LogRequestMiddleware>(log));
  api->RegisterMiddleware(Make<LogResponseMiddleware>(log));
  api->LoadProfiles(R"({"endpoints": [{"key": "default", "target": "/api"}]})");
  for (auto& key : Split(EndpointKeys, ' ')) api->GetProfile("default")->Endpoints[key] = "/" + key;

  Get<CDNServices::V1::Interfaces::ICDNService>()->SetRoot(Address(Web.Url("/cdn/")), "");
}

void LegacyWebTest::Answer(const std::string& endpointKey, std::string_view payload, const std::string& token) {
  Web.Serve("/api/" + endpointKey, {Envelope(true, ParseJson(payload), token)});
}

void LegacyWebTest::Refuse(const std::string& endpointKey, int code, const std::string& token) {
  Web.Serve("/api/" + endpointKey, {Envelope(false, {{"error", {{"code", code}, {"message", "No"}}}}, token)});
}

std::vector<LegacyWebTest::Server::Request> LegacyWebTest::Posts(const std::string& endpointKey) const {
  auto posts = Web.Requests();
  std::erase_if(posts, [&](auto& request) { return request.Path != "/api/" + endpointKey; });
  return posts;
}

std::vector<Json> LegacyWebTest::Arguments(const std::string& endpointKey) const {
  std::vector<Json> arguments;
  for (auto& post : Posts(endpointKey)) arguments.push_back(ParseJson(post.Form.Find("arguments").value()).at(0));
  return arguments;
}

LegacyWebTest::Lines LegacyWebTest::ErrorReports() {
  Step();
  Lines reports;
  for (auto& argument : Arguments("event_error")) {
    auto& line = argument.at("error_log");
    reports.push_back(Read<std::string>(line.at("severity")) + ": " + Read<std::string>(line.at("message")));
  }
  return reports;
}

void LegacyWebTest::Publish(const std::string& path, std::string bytes, Server::Fault fault) {
  Web.Serve("/cdn/" + path, {.Body = std::move(bytes), .Fault = fault});
}

LegacyWebTest::Lines LegacyWebTest::TakeDownloads() {
  constexpr std::string_view root = "/cdn/";
  Lines paths;
  for (auto requests = Web.Requests(); _takenRequests < requests.size(); ++_takenRequests) {
    auto& request = requests[_takenRequests];
    if (request.Path.starts_with(root))
      paths.push_back((request.Method == "HEAD" ? "HEAD " : "") + request.Path.substr(root.size()));
  }
  return paths;
}

std::string LegacyWebTest::FailureOf(const IPromise<>& promise) {
  StepUntil([&] { return promise->State() != PromiseState::Pending; });
  auto& error = promise->Error();
  return error ? Split(error.TypeName(), '.').back() + ": " + error.Message() : "";
}

}  // namespace Ombrel::Testing
