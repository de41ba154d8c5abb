// The app's own legacy clients against the platform, which shares no code with them.
#include "legacy/web/activities/IReadingActivityService.h"
#include "legacy/web/activities/payloads/ReadingResponses.h"
#include "legacy/web/api/ApiService.h"
#include "legacy/web/session/ISessionService.h"
#include "legacy/web/session/PreferencesTokenCache.h"
#include "legacy/web/testing/LegacyWebTest.h"
#include "sample/platform/Platform.h"

namespace Sample {
namespace {

using namespace Ombrel::ApiServices;
using namespace Ombrel::SessionServices;
using namespace Ombrel::Keldra::Reading::Activities;
using namespace Ombrel::Keldra::Reading::Activities::Payloads;
using Host::Make;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::StartsWith;

// Runs a Platform with a single legacy lesson and points the client's Api at it. The order of the
// constructor matters: the lesson's files come first, then the Lessons that read them, then the
// Platform that refers to those. The enumeration at the end asks for the endpoints and uses up the
// platform's first request number.
struct LegacyApiTest : Ombrel::Testing::LegacyWebTest {
  LegacyApiTest() {
    Host::Files::Replace(Folder() / "pond/activity.json", R"({"lessons": {"about": "Cats", "box_art": "Box"}})");
    Host::Files::Replace(Folder() / "pond/cats.lesson.json", R"({"id": 4711, "legacy": true,
      "settings": {"game_data": {"words": ["cat"]}, "activity_data": {"level": "2"}}})");
    _lessons.emplace(Folder(), std::vector<std::string>{"pond"});
    Served.emplace(Options{.Lessons = &*_lessons});

    Api->SetHost(Host::Address(Served->ServerUrl()));
    Api->ClearProfiles();
    Api->LoadProfiles(Host::Files::Read(SAMPLE_FOLDER "/../content/legacy/KeldricReading-APIConfig.json"));
    Settled(Api->ResourceEnumerate({}, Make<ResourceEnumerateArgs>()));
  }
  // The platform refers to _lessons, which is declared after it and would be destroyed first, so
  // the platform has to go here.
  ~LegacyApiTest() override { Served.reset(); }

  // Only for requests that are expected to fail, since it reads the error out of the answer.
  std::string RefusalOf(Host::Shared<ApiRequest> request) {
    return ApiErrorPayload::Of(*Settled(Api->Request(request)))->Error.value().Message;
  }

  Host::Injected<IApiService> Api = Get<IApiService>();
  std::optional<Platform> Served;

 private:
  std::optional<Lessons> _lessons;
};

TEST_F(LegacyApiTest, AGameIsStartedEndedAndReportsAnError) {
  auto activities = Get<IReadingActivityService>();
  auto play =
      Settled(activities->StartActivity<ReadingActivityStartResponse<Json>>(Make<ReadingActivityStartRequest>("4711")));
  EXPECT_EQ(play->ActivityInfo()->Id() + " " + play->ActivityInfo()->Type(), "4711 Game");
  // The words come from the lesson's settings and the type "Game" above from the platform's
  // defaults, so both halves of the merge are covered.
  EXPECT_EQ(play->GameData.dump(), R"({"words":["cat"]})");

  Json scoring = {{"activity_id", "4711"}, {"rounds", Json::array()}, {"score", "PASS"}};
  auto end =
      Settled(activities->EndActivity<ReadingActivityEndResponse>(Make<ReadingActivityEndRequest<Json>>(scoring)));
  // "PASS" is neither "CANCEL" nor "FAIL", which gives three stars.
  EXPECT_EQ(end->AdaptiveScoringResults->StarsEarned, 3);
  EXPECT_THAT(end->ForcedPlayActivityInfo, IsEmpty());
  Settled(activities->CancelActivity<ReadingActivityEndResponse>(Make<ReadingActivityEndRequest<>>()));

  Settled(activities->ReportError(ErrorSeverity::CRITICAL, "The pond is dry"));
  // Enumeration, start, end and cancel were answered as requests 1 to 4, so the report names the
  // answer just before it.
  EXPECT_EQ(Served->Requests("/legacy/Event/Error").at(0).Arguments[0]["error_log"]["request_token"], "request-4");
  EXPECT_THAT(Logger->Take(), IsEmpty());
}

TEST_F(LegacyApiTest, AMemberWithAStaleTokenSignsInAtTheSecondAttemptResumesAndSignsOut) {
  auto session = Get<ISessionService>();
  // The platform does not know this token, so the first login gets a new one along with an error,
  // and the second attempt passes.
  Get<ITokenCache>()->Store({"stale"});
  auto member = Settled(session->StartSession(Make<AccountLoginRequest>("parent@example.com", "rainbow", "android")));
  EXPECT_THAT(Logger->Take(), ElementsAre(StartsWith("Fatal: Login attempt 1")));
  EXPECT_EQ(Settled(session->ResumeSession(nullptr))->UserUuid, member->UserUuid);

  Settled(session->EndSession(nullptr));
  // The token from the sign-out is known but nobody's, hence this message and not "Invalid token".
  EXPECT_EQ(RefusalOf(ApiRequest::Post("member_resume_session")), "Not signed in");
}

TEST_F(LegacyApiTest, ARequestThatStraysFromItsFormIsRefused) {
  EXPECT_THAT(RefusalOf(ApiRequest::Post("user_end_activity")), HasSubstr("one argument"));
  // Sent directly and not through the activity service, the request lacks details that the
  // platform reads, and the JSON error becomes this message.
  EXPECT_THAT(RefusalOf(ApiRequest::Post("user_start_activity", Make<ReadingActivityStartRequest>("4711"))),
              HasSubstr("Missing or mistyped"));
  EXPECT_THAT(RefusalOf(ApiRequest::Post("member_login", Make<AccountLoginRequest>("parent@example.com", "wrong", ""))),
              HasSubstr("Wrong"));
  // Comes last, because without this field the platform refuses every later request before it
  // looks at the endpoint.
  Api->RemoveDefaultField("device_id");
  EXPECT_THAT(RefusalOf(ApiRequest::Post("member_logout")), HasSubstr("device_id"));
}

}  // namespace
}  // namespace Sample
