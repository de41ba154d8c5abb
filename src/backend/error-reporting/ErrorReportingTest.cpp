#include "backend/error-reporting/ConfigureErrorReportingAsMiddleware.h"
#include "backend/error-reporting/ErrorReportingConfigTesting.h"
#include "backend/service-client/OmbrelApiRequestHandler.h"
#include "host/frame/Application.h"
#include "host/frame/Chance.h"
#include "host/testing/HostTest.h"
#include "host/testing/TestServer.h"
#include "host/web/Web.h"

using namespace Host;
using namespace testing;
using namespace Ombrel::Core::ServiceClient;

namespace Ombrel::Keldra::Reading::CrashReporting {
namespace {

struct ErrorReportingTest : Testing::HostTest {
  void ReportTo(const std::string& address) {
    Json settings{{"type", "ErrorReportOptionsConfiguration"},
                  {"options", {{"address", address}, {"traceSampleRate", 1}}}};
    AddContent("ErrorReportSettings.asset.json", JsonText(settings));
  }
  Json OnlyReport() {
    EXPECT_THAT(Reports.Requests(), SizeIs(1));
    return ParseJson(Reports.Requests().at(0).Body);
  }

  Testing::TestServer Reports;
};

TEST_F(ErrorReportingTest, RequestsOfTheDefaultProfileCarryTheirTrace) {
  ReportTo(Reports.Url());
  Testing::TestServer platform;
  platform.Serve("/Hub/Get/", {R"({"success": "TRUE"})"});
  Services().Bind<ServiceClient>();
  Services().Bind<ConfigureErrorReportingAsMiddleware>().AtStart();
  Services().Start();
  auto client = Services().Resolve<ServiceClient>();
  for (auto profile : {"default", "other"}) {
    client->SetHandler(profile, Make<OmbrelApiRequestHandler>(platform.Url()));
    Await(client->Request<Json>("/Hub/Get/?v=1", {}, profile));
  }

  auto report = OnlyReport();
  EXPECT_EQ(report["name"], "POST /Hub/Get/");
  EXPECT_EQ(report["operation"], "service client request");
  auto header = [&](int i) {
    return platform.Requests().at(i).Headers.Find(ConfigureErrorReportingAsMiddleware::TraceHeaderName);
  };
  EXPECT_THAT(header(0), Optional(AllOf(MatchesRegex("[0-9a-f]{32}-[0-9a-f]{16}-1"),
                                        StartsWith(report["trace_id"].get<std::string>()))));
  EXPECT_EQ(header(1), std::nullopt);
}

TEST_F(ErrorReportingTest, OneReportInFiveIsSentWithTheKindOfBuild) {
  ReportTo(Reports.Url());
  The<Application>().IsDevelopmentBuild = false;
  The<Chance>().Script({0.19, 0.21});
  SceneObject::Create("Probe")->Add<ErrorReportingConfigTesting>();
  Step();

  auto report = OnlyReport();
  EXPECT_EQ(report["message"], "Test event");
  EXPECT_EQ(report["level"], "info");
  EXPECT_EQ(report["environment"], "release");
}

TEST_F(ErrorReportingTest, WithoutAnAddressNothingIsSentOrDrawn) {
  ReportTo("");
  The<Chance>().Script({0.125});
  SceneObject::Create("Probe")->Add<ErrorReportingConfigTesting>();
  EXPECT_EQ(The<Web>().OpenCount(), 0u);
  EXPECT_EQ(The<Chance>().Float(0, 1), 0.125f);
}

}  // namespace
}  // namespace Ombrel::Keldra::Reading::CrashReporting
