/*
 * Runs analytics and the asset cache against one test server, as a reader turning a page would. An
 * event goes from the analytics client through the dispatcher and the service client to the
 * request handler, which posts it. Then a page is downloaded to its cache path and entered in the
 * manifest, and a failed second download must leave that file as it was. Requests are looked at
 * after Step, which lets the pending work run.
 */
#include "backend/analytics/AnalyticsClient.h"
#include "backend/analytics/DefaultEventDispatcher.h"
#include "backend/analytics/events/ActivityEvents.h"
#include "backend/service-client/OmbrelApiRequestHandler.h"
#include "host/testing/HostTest.h"
#include "host/testing/TestServer.h"
#include "legacy/framework/Types.h"
#include "legacy/framework/assets/RemoteAssetService.h"
#include "legacy/framework/cache/CacheService.h"
#include "legacy/framework/json/JsonService.h"
#include "legacy/framework/testing/RecordingLog.h"

using namespace Host;
using namespace testing;
using namespace Ombrel::AssetServices::V1::Core;
using namespace Ombrel::Core::Analytics::Client;
using namespace Ombrel::Core::ServiceClient;
using Ombrel::CacheServices::V1::Core::CacheService;
using Ombrel::Core::Analytics::Events::Keldra::Activity::ActivityPageStartEvent;
using Ombrel::JsonServices::Default::V1::Core::JsonService;

namespace {

// The platform's client, analytics, the cache and remote assets together, against one server.
struct ReadingABookTest : Testing::HostTest {
  ReadingABookTest() { RegisterFrameworkTypes(); }
  Testing::TestServer Server;
};

TEST_F(ReadingABookTest, APageIsReportedAndItsFileIsCachedForGood) {
  Server.Serve("/Event/Log/", {R"({"success": "TRUE", "payload": {}})"});
  auto api = Make<OmbrelApiRequestHandler>(Server.Url());
  // Both context variables travel as form fields beside the arguments, as the check of the field
  // names below shows.
  api->SetContextVariable("client_info", OrderedMap<std::string, std::string>{{"application", "Lumora"}});
  api->SetContextVariable("token", "t1");
  auto client = Make<ServiceClient>();
  client->SetHandler("default", api);
  // The last argument names the handler that SetHandler registered above; the two strings must
  // match for the event to reach the server.
  auto analytics = Make<AnalyticsClient>(Make<Dispatcher::DefaultEventDispatcher>(client, "/Event/Log/", "default"));
  analytics->Start("m1", "");
  analytics->LogEvent(ActivityPageStartEvent{.PageNumber = 3});
  Step();

  ASSERT_THAT(Server.Requests(), SizeIs(1));
  auto post = Server.Requests()[0];
  EXPECT_EQ(post.Method + " " + post.Path, "POST /Event/Log/");
  EXPECT_THAT(post.Form.Names(), ElementsAre("arguments", "client_info", "token"));
  auto events = ParseJson(post.Form.Find("arguments").value())["events"];
  ASSERT_THAT(events, SizeIs(1));
  EXPECT_EQ(events[0]["type"], "activity.page.start");
  EXPECT_EQ(events[0]["data"]["page_number"], 3);

  auto log = Make<Ombrel::LogServices::Testing::RecordingLog>();
  auto cache = Make<CacheService>(Make<JsonService>(), log);
  auto assets = Make<RemoteAssetService>(nullptr, nullptr, log);
  auto entry = Make<CacheService::CacheFile>();
  entry->CacheKey = "books/page3";
  const std::string page(5000, 'p'), path = cache->GetFullCacheFilePath(entry);
  RemoteAssetRequest request(Server.Serve("/page3", {page}));
  // The manifest entry is added in Then, so a download that fails is not listed.
  assets->CacheBytes(request, path)->Then([&] { cache->AddCacheFileToManifest(entry); });
  Step();
  EXPECT_EQ(Files::Read(path), page);
  // A second cache service shares only the disk with the first, so finding the entry proves that
  // the manifest was written out.
  EXPECT_THAT(Make<CacheService>(Make<JsonService>(), nullptr)->CacheManifest().Files, SizeIs(1));

  // The error reply has a body of its own, which must not replace the 5000 bytes on disk.
  Server.Serve("/page3", {"<html>Sorry</html>", 500});
  auto again = assets->CacheBytes(request, path);
  Step();
  EXPECT_EQ(again->State(), Ombrel::PromiseState::Failed);
  EXPECT_EQ(Files::Read(path), page);
}

}  // namespace
