/*
 * Runs error reporting end to end against local test servers. Reports are provoked by client
 * requests or by a component, and the tests look at what arrived or at how many web requests are
 * open. Each test adds the settings first and only then starts services or creates components.
 */
#include "backend/error-reporting/ConfigureErrorReportingAsMiddleware.h"
#include "backend/error-reporting/ErrorReportingConfigTesting.h"
#include "backend/service-client/OmbrelApiRequestHandler.h"
#include "host/frame/Application.h"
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
    // A trace rate of 1 takes chance out of the trace test, which counts on exactly one report.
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
  // Nothing in this test resolves the middleware, so AtStart has it made by Start, before the
  // first request.
  Services().Bind<ConfigureErrorReportingAsMiddleware>().AtStart();
  Services().Start();
  auto client = Services().Resolve<ServiceClient>();
  // The same request goes out under two profiles, one after the other, so that any difference
  // below is due to the profile alone. Index 0 is "default", index 1 is "other".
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
  auto probe = SceneObject::Create("Probe");
  for (int i = 0; i < 500; ++i) probe->Add<ErrorReportingConfigTesting>();  // each sends two
  // 500 components make 1000 events, of which one in five, about 200, should be open. The bounds
  // lie far enough out that chance does not fail the test.
  EXPECT_THAT(The<Web>().OpenCount(), AllOf(Gt(100u), Lt(300u)));
  Step();

  auto report = ParseJson(Reports.Requests().at(0).Body);
  // Sampling may drop either kind, so the first report to arrive can be the message or the error.
  EXPECT_THAT(report["message"], AnyOf("Test event", "Host.Exception"));
  EXPECT_EQ(report["environment"], "release");
}

TEST_F(ErrorReportingTest, WithoutAnAddressNothingIsSent) {
  ReportTo("");
  auto probe = SceneObject::Create("Probe");
  for (int i = 0; i < 100; ++i) probe->Add<ErrorReportingConfigTesting>();
  // Of 200 events about 40 would be open here if the missing address made no difference.
  EXPECT_EQ(The<Web>().OpenCount(), 0u);
}

}  // namespace
}  // namespace Ombrel::Keldra::Reading::CrashReporting
