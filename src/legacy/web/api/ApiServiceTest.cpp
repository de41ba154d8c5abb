/*
 * Drives the web layer through a test server and checks both ends of each call: what the server
 * received, and how the promise, the callbacks and the log came out. The first fixture hands
 * requests straight to the web service; the second goes through ApiService, with its profiles,
 * endpoints and reply envelopes. A test sets up a reply first, then lets Settled or FailureOf run
 * the promise to its end, and only then looks at the recorded requests. Those are read by index,
 * so the order of sending matters.
 */
#include "legacy/web/api/ApiService.h"

#include "legacy/web/api/SecretMask.h"
#include "legacy/web/api/WebService.h"
#include "legacy/web/session/AccountPayloads.h"
#include "legacy/web/session/SessionMiddlewares.h"
#include "legacy/web/testing/LegacyWebTest.h"

using namespace Host;
using namespace testing;

namespace Ombrel::ApiServices {
namespace {

struct WebServiceTest : Ombrel::Testing::LegacyWebTest {
  // Gives each request a field, a header and both callbacks whatever its method, so a test can
  // tell which of them a GET or DELETE leaves out.
  Shared<WebServices::V1::Core::WebRequest> To(const std::string& url, HttpMethod method) {
    auto request = Make<WebServices::V1::Core::WebRequest>(Host::Address(url), method);
    request->Fields()["word"] = "big cat";
    request->Headers()["X-Child"] = "Mia";
    request->SetSuccessCallback([this](auto) { Heard.push_back("success"); });
    request->SetFailureCallback([this](auto) { Heard.push_back("failure"); });
    return request;
  }
  // Finally notes "settled" on the promise itself, which lets a test compare its timing with the
  // request's own callbacks.
  auto Send(Shared<WebServices::V1::Core::WebRequest> request) {
    return Get<IApiService::IWebService>()->Request(request)->Finally([this] { Heard.push_back("settled"); });
  }

  // What was called, in order. GoogleTest builds a new fixture for each test, so it starts empty.
  Lines Heard;
};

TEST_F(WebServiceTest, OnlyAPostSendsFieldsFilesAndHeaders) {
  auto url = Web.Serve("/it", {});
  auto upload = To(url, HttpMethod::Post);
  upload->BinaryData()["drawing"] = "\1\2";
  // Each request is settled before the next one goes out, so seen[0] to seen[3] below are the
  // plain POST, the upload, the GET and the DELETE.
  for (auto& request : {To(url, HttpMethod::Post), upload, To(url, HttpMethod::Get), To(url, HttpMethod::Delete)})
    Settled(Send(request));

  auto seen = Web.Requests();
  EXPECT_EQ(seen[0].Headers.Find("Content-Type"), "application/x-www-form-urlencoded");
  EXPECT_EQ(seen[0].Form.Find("word"), "big cat");
  EXPECT_EQ(seen[0].Headers.Find("X-Child"), "Mia");
  // Only the start is compared, because a multipart type goes on with a boundary.
  EXPECT_THAT(seen[1].Headers.Find("Content-Type").value(), StartsWith("multipart/form-data"));
  EXPECT_EQ(seen[1].Form.Find("drawing"), "\1\2");
  EXPECT_EQ(seen[2].Method + " " + seen[3].Method, "GET DELETE");
  EXPECT_TRUE(seen[2].Body.empty() && !seen[2].Headers.Find("X-Child"));
}

TEST_F(WebServiceTest, AnyAnswerResolvesAndNoneFailsEachAfterItsCallback) {
  // A 500 is still an answer: the promise resolves and the status is read from the response.
  auto response = Settled(Send(To(Web.Serve("/broken", {"oops", 500}), HttpMethod::Get)));
  EXPECT_EQ(std::tuple(response->Success(), response->StatusCode(), response->GetText()),
            std::tuple(false, 500, "oops"));

  // The silent server never answers, so this timeout is what ends the request.
  Get<WebServices::V1::Core::WebServiceConfiguration>()->RequestTimeout = 1.9s;
  auto silent = To(Web.Serve("/silent", {.Fault = Server::Fault::Silence}), HttpMethod::Get);
  EXPECT_EQ(FailureOf(Send(silent)), "WebRequestTimeoutException: Request timeout");

  auto unusable = Send(To("ftp://127.0.0.1/it", HttpMethod::Get));
  // Even an address that is refused outright fails later and not within the call, which leaves the
  // caller time to attach handlers.
  EXPECT_EQ(unusable->State(), PromiseState::Pending);
  EXPECT_EQ(FailureOf(unusable), "WebRequestFailedException: Only http and https addresses can be requested");
  // Two entries for each of the three requests, the callback before the promise's Finally. The 500
  // counts as "success" here, since that callback means only that an answer came.
  EXPECT_THAT(Heard, ElementsAre("success", "settled", "failure", "settled", "failure", "settled"));
}

TEST_F(WebServiceTest, ACancelledRequestFailsOnceWithoutItsCallbacks) {
  auto answer = Send(To(Web.Serve("/silent", {.Fault = Server::Fault::Silence}), HttpMethod::Get));
  answer->RequestCancel();
  // The second cancel must change nothing: "settled" is expected once.
  answer->RequestCancel();
  // Gives a late callback the chance to show up before Heard is checked.
  Step(3);
  EXPECT_TRUE(answer->Error().Is<PromiseCanceledException>());
  EXPECT_THAT(Heard, ElementsAre("settled"));
}

TEST_F(WebServiceTest, TheMaskTakesEveryKindOfSecretValueAndNothingElse) {
  // In turn: an escaped quote and a brace inside a secret, with "token" also as a plain value,
  // which has no colon after it and stays; a number and a nested array as secrets, where blanks
  // before the colon stay and those after it go; a stray quote and a value cut short, masked to
  // the end of the text; and a longer name that merely ends in "token".
  for (auto [text, masked] : std::vector<std::pair<std::string, std::string>>{
           {R"({"token":"a\"},b","name":"token"})", R"({"token":"***","name":"token"})"},
           {R"([{"user": {"password" : 1234}}, {"password": ["x", {}]}])",
            R"([{"user": {"password" :"***"}}, {"password":"***"}])"},
           {R"(Notice: "odd {"token": "cut sho)", R"(Notice: "odd {"token":"***")"},
           {R"({"request_token": "r1"})", R"({"request_token": "r1"})"}})
    EXPECT_EQ(WebServices::V1::SecretMask::InBody(text), masked);
}

struct ApiServiceTest : Ombrel::Testing::LegacyWebTest {
  // Without an argument the call carries no "arguments" field, which the signing test relies on
  // for its empty form.
  auto Login(Shared<Object> argument = nullptr) {
    return Api->Request<IApiResponse<SessionServices::AccountLoginResponse>>(ApiRequest::Post("user_login", argument));
  }

  Injected<ApiService> Api = Get<ApiService>();
};

TEST_F(ApiServiceTest, ACallIsASignedFormPostWhoseSecretsStayOutOfTheLog) {
  // The request and response middlewares write at info level, so the logger has to keep those
  // entries for the checks below.
  Logger->KeepsInfo = true;
  Get<SessionServices::ITokenCache>()->Store({"old-secret"});
  Answer("user_login", R"({"user_uuid": "u1", "token": "inner-secret"})", "new-secret");
  auto request = ApiRequest::Post("user_login", Make<SessionServices::AccountLoginRequest>("mia", "my-secret", "web"));
  // Set to show that the service's default field wins over the caller's value: the server gets
  // "tablet-1".
  request->Fields()["device_id"] = "the caller's";

  EXPECT_EQ(Settled(Api->Request<IApiResponse<SessionServices::AccountLoginResponse>>(request))->Payload->UserUuid,
            "u1");
  auto post = Posts("user_login").at(0);
  EXPECT_THAT(post.Form.Names(), ElementsAre("device_id", "arguments", "token"));
  // The argument travels as JSON inside an array, even when there is just one.
  EXPECT_EQ(post.Form.Find("arguments"), R"([{"username":"mia","password":"my-secret","platform":"web"}])");
  EXPECT_EQ(post.Form.Find("device_id"), "tablet-1");
  EXPECT_EQ(post.Form.Find("token"), "old-secret");

  auto log = Logger->Take();
  // The stored token, the new one, the one in the payload and the password all contain the word
  // "secret", so one matcher covers them in every entry.
  EXPECT_THAT(log, AllOf(SizeIs(4), Each(Not(HasSubstr("secret")))));
  EXPECT_THAT(log[0], AllOf(HasSubstr("\nkeldra-client-version: 1.2\n"), HasSubstr("\ntoken: ***\n")));

  // With the token, the default field and the argument gone, nothing is left to fill the form.
  Get<SessionServices::ITokenCache>()->Remove();
  Api->RemoveDefaultField("device_id");
  Settled(Login());
  EXPECT_THAT(Posts("user_login").at(1).Form.Names(), IsEmpty());
}

TEST_F(ApiServiceTest, TheEnvelopeAloneDecidesHowACallEnds) {
  // Pairs a reply with the failure it leads to, where empty text means none. The HTTP status plays
  // no part: a 500 with "success": true resolves. An error that can't be read as an object counts
  // as no reason given.
  for (auto [reply, failure] : std::vector<std::pair<Server::Reply, std::string>>{
           {{R"({"success": true})", 500}, ""},
           {{"<html>", 502}, "ApiUnexpectedResponseException: Failed to Deserialize"},
           {{""}, "ApiUnexpectedResponseException: ApiResponse was null."},
           {{R"({"success": false})"}, "ApiRequestFailedException: The platform gave no reason"},
           {{R"({"success": false, "payload": {"error": "unreadable"}})"},
            "ApiRequestFailedException: The platform gave no reason"},
           {{R"({"success": false, "payload": {"error": {"code": 7, "message": "Not today"}}})"},
            "ApiRequestFailedException: Not today (7)"}}) {
    // Each round serves the same path again, so the newest reply has to replace the one before.
    Web.Serve("/api/user_login", reply);
    EXPECT_EQ(FailureOf(Login()), failure) << reply.Body;
  }

  Refuse("user_login", 500011);
  int code = 0;
  // The handler takes the typed exception, and code stays 0 unless it runs. FailureOf settles the
  // promise while code, captured by reference, is still in scope.
  FailureOf(Login()->Catch<ApiRequestFailedException>([&](auto& refusal) { code = refusal.Payload->Error->Code; }));
  EXPECT_EQ(code, ApiErrorCodes::ActivityIncomplete);
}

TEST_F(ApiServiceTest, AnUnknownProfileOrEndpointFailsAtOnceAndSendsNothing) {
  // Error() is read without a step in between, so the promise must already be rejected when
  // Request returns.
  EXPECT_EQ(Api->Request(ApiRequest::Post("fly"))->Error().Message(), "Could not find endpoint for key: fly");
  EXPECT_EQ(Api->Request(Make<ApiRequest>("maths", "user_login", HttpMethod::Post))->Error().Message(),
            "Could not find profile for key: maths");
  EXPECT_TRUE(Api->ResourceEnumerate("maths", nullptr)->Error().Is<InvalidApiRequestException>());
  Step();
  EXPECT_THAT(Web.Requests(), IsEmpty());
  // Two entries for three failures: a missing profile is logged, a missing endpoint is not.
  EXPECT_THAT(Logger->Take(), AllOf(SizeIs(2), Each("Fatal: ApiService: Cannot find ApiProfile for key: maths")));
}

TEST_F(ApiServiceTest, AnAddressKeepsAllOfTheHostButItsPath) {
  Api->SetHost(Host::Address("https://example.org:8443/old/path?v=2#top"));
  // Port, query and fragment come from the host, while /old/path gives way. A question mark in the
  // path becomes %3F, or it would start the query too early.
  EXPECT_EQ(Api->GetFullUri("api/a b?c").Escaped(), "https://example.org:8443/api/a%20b%3Fc?v=2#top");
  Api->SetHost(Host::Address("https://example.org"));
  EXPECT_EQ(Api->GetFullUri("/api").Escaped(), "https://example.org/api");
}

TEST_F(ApiServiceTest, OfTwoProfilesWithOneKeyTheFirstCounts) {
  // "default" is already loaded with /api, so its second entry is skipped with a warning, yet
  // "maths" after it is still taken.
  Api->LoadProfiles(R"({"endpoints": [{"key": "default", "target": "/other"}, {"key": "maths", "target": "/m"}]})");
  // "null" parses but holds no profiles, while "{" does not parse at all. Each has its own
  // message, and neither disturbs the profiles already loaded.
  Api->LoadProfiles("null");
  Api->LoadProfiles("{");
  EXPECT_EQ(Api->GetProfile("default")->ApiPath + Api->GetProfile("maths")->ApiPath, "/api/m");
  EXPECT_THAT(Logger->Take(),
              ElementsAre("Warning: ApiService: Loading profile failed, profile with key default already loaded: /api",
                          "Fatal: ApiService: Could not import profiles payload",
                          "Fatal: ApiService: Could not import parse local payload"));
}

TEST_F(ApiServiceTest, AnEnumerationReplacesItsProfilesTablesAndTheDefaultOneSetsTheClock) {
  Api->LoadProfiles(R"({"endpoints": [{"key": "maths", "target": "/api/maths"}]})");
  auto now = Api->GetLocalUtcTimestamp();
  auto resources = JsonText({{"api_endpoints", {{"sum", "/Sum"}}},
                             {"api_domains", {{"api_root_url", "https://example.org/"}}},
                             {"reference_timestamp", now + 120},
                             {"retry", {{"limit", 2}}}});
  Answer("maths/Resource/Enumerate/init", resources);
  Settled(Api->ResourceEnumerate("maths", Make<ResourceEnumerateArgs>()));
  EXPECT_EQ(JsonText(Arguments("maths/Resource/Enumerate/init").at(0)),
            R"({"platform":"default_platform","environment":"dev"})");
  EXPECT_EQ(Api->GetProfile("maths")->GetEndpointPath("sum"), "/api/maths/Sum");
  // "maths" brought the same reference timestamp, but only the default profile may move the clock.
  EXPECT_EQ(Api->GetTimestamp(), now);

  // Held across the calls below to show that an enumeration changes this same profile object in
  // place.
  auto profile = Api->GetProfile("default");
  Answer("Resource/Enumerate/init", "null");
  EXPECT_THAT(FailureOf(Api->ResourceEnumerate({}, nullptr)), EndsWith("ApiResponse was null."));
  Refuse("Resource/Enumerate/init");
  EXPECT_THAT(FailureOf(Api->ResourceEnumerate({}, nullptr)), StartsWith("ApiRequestFailedException"));
  // Neither the null answer nor the refusal may cost the profile its old endpoints.
  EXPECT_TRUE(profile->GetEndpointPath("user_login"));

  Answer("Resource/Enumerate/init", resources);
  Settled(Api->ResourceEnumerate({}, nullptr));
  // The new table replaces the old one instead of being merged with it, so an endpoint it doesn't
  // list is gone.
  EXPECT_FALSE(profile->GetEndpointPath("user_login"));
  EXPECT_EQ(profile->GetDomain(DomainKey::ApiRootUrl)->HostName(), "example.org");
  EXPECT_EQ(profile->GetResourceEnumerate<ReadingResourceEnumeratePayload>()->Retry.at("limit"), 2);
  StepFor(5s);
  // The clock runs on from the server's time: 120 seconds ahead plus the 5 that passed. The last
  // server timestamp stays at 120.
  EXPECT_EQ(Api->GetTimestamp(), now + 125);
  EXPECT_EQ(Api->GetLastServerTimestamp(), now + 120);
}

TEST_F(ApiServiceTest, CoalescingSetsUpEveryLoadedProfileThatTheAnswerNames) {
  Answer("Resource/Coalesce/init",
         R"({"art": {}, "default": {"api_endpoints": {"sum": "/Sum"}, "reference_timestamp": 9}})");
  Settled(Api->ResourceCoalesce({}, nullptr));
  EXPECT_EQ(Api->GetProfile("default")->GetEndpointPath("sum"), "/api/Sum");
  EXPECT_EQ(Api->GetLastServerTimestamp(), 9);
  // "art" was never loaded, so it is logged and passed over; the call still succeeds and "default"
  // is set up.
  EXPECT_THAT(Logger->Take(), ElementsAre("Fatal: ApiService: Cannot find ApiProfile for key: art"));
}

}  // namespace
}  // namespace Ombrel::ApiServices
