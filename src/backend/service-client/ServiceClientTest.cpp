/*
 * Drives the client against a local server with each of the three request handlers, and checks
 * what goes out, what comes back and how failures are told. Await serves the requests that should
 * succeed. FailureOf runs the others to their end and gives the failure as one line of text, so
 * that a case can name type, message and API code together.
 */
#include "backend/service-client/ServiceClient.h"

#include "backend/service-client/AssetRequestHandler.h"
#include "backend/service-client/OmbrelApiRequestHandler.h"
#include "backend/service-client/SimpleJsonRequestHandler.h"
#include "host/assets/Catalogue.h"
#include "host/looks/Texture.h"
#include "host/testing/HostTest.h"
#include "host/testing/TestServer.h"

using namespace Host;
using namespace testing;

namespace Ombrel::Core::ServiceClient {
namespace {

// Its names are in PascalCase, which shows where the snake_case rules apply: the arguments are
// sent as "first_name", a context variable keeps "FirstName".
struct Child {
  static void Describe(Description<Child>& d) { d.Field("FirstName", &Child::FirstName).Field("Age", &Child::Age); }
  std::string FirstName;
  int Age = 0;
};

// "ServiceClientException: General Api error (5, Sorry)"
std::string Told(const Error& error) {
  // Keeps the last part of a dotted name: "Host.Exception" becomes "Exception".
  auto text = Split(error.TypeName(), '.').back() + ": " + error.Message();
  // Adds the brackets for ServiceClientException and what derives from it; a
  // ServiceClientInternalException has no API code and is told without them.
  error.As<Exceptions::ServiceClientException>(
      [&](auto& api) { text += Format(" ({0}, {1})", api.ApiErrorCode, api.ApiErrorMessage); });
  return text;
}

struct ServiceClientTest : Testing::HostTest {
  ServiceClientTest() {
    Client->SetHandler("default", Api);
    Client->SetHandler("plain", Make<SimpleJsonRequestHandler>(Server.Url()));
    Server.Serve("/Child/", {R"({"success": "TRUE", "payload": {"first_name": "Mia", "age": 5}})"});
  }
  // Steps the host until the task has ended, and returns its failure as text instead of throwing
  // it.
  template <class T>
  std::string FailureOf(Task<T> task) {
    StepUntil([&] { return task.IsDone(); });
    return task.Failure() ? Told(task.Failure()) : "none";
  }
  // Notes the status at the moment of the call, where 0 means that no answer has come yet.
  ServiceMiddleware::Hook Noting(std::string name) {
    return [this, name](HostWebRequest& request, IServiceRequestHandler&) {
      Heard.push_back(Format("{0} {1}", name, request.Status()));
    };
  }

  // Members are made in the order of their declaration, and Api needs the server's address, so the
  // server comes first.
  Testing::TestServer Server;
  Shared<ServiceClient> Client = Make<ServiceClient>();
  Shared<OmbrelApiRequestHandler> Api = Make<OmbrelApiRequestHandler>(Server.Url());
  Lines Heard;
};

TEST_F(ServiceClientTest, PostsTheArgumentsAndTheContextInTheirOrder) {
  // Set again below: the key keeps this first place but is sent with the later value, Ben.
  Api->SetContextVariable("client_info", "early");
  Api->SetContextVariable("token", "a&b");
  Api->SetContextVariable("absent", nullptr);
  Api->SetContextVariable("flag", true);
  Api->SetContextVariable("rate", 2.0);
  Api->SetContextVariable("client_info", Child{"Ben", 6});

  EXPECT_THAT(Await(Client->Request<Child>("/Child/", Child{"Ada", 4})), FieldsAre("Mia", 5));
  Await(Client->Request<Child>("/Child/"));

  auto seen = Server.Requests();
  Lines fields;
  for (auto& field : seen.at(0).Form.Fields()) fields.push_back(field.Name + "=" + field.Value);
  EXPECT_THAT(fields, ElementsAre(R"(arguments={"first_name":"Ada","age":4})",
                                  R"(client_info={"FirstName":"Ben","Age":6})", "token=a&b", "flag=True", "rate=2"));
  // Arguments that are left out are still sent, as a JSON null.
  EXPECT_EQ(seen.at(1).Form.Find("arguments"), "null");
}

TEST_F(ServiceClientTest, TellsThePlatformsFailuresApart) {
  const std::string sorry = R"({"success": "FALSE", "payload": {"error": {"code": 5, "message": "Sorry"}}})";
  // The status chooses the exception, the envelope gives code and message. Status 500 outweighs a
  // "TRUE", while "true" in small letters and a JSON true are no success. A transfer that is cut
  // off ends with code 0, although the served body says 5. In the last case the keys are found in
  // spite of their capitals, and the list given as age then fails the reading.
  std::pair<Testing::TestServer::Reply, std::string> cases[] = {
      {{sorry, 200}, "ServiceClientException: General Api error (5, Sorry)"},
      {{sorry, 404}, "ServiceClientClientException: Client side Api error (5, Sorry)"},
      {{"", 503}, "ServiceClientServerException: Server side Api error (0, )"},
      {{R"({"success": "TRUE"})", 500}, "ServiceClientServerException: Server side Api error (0, )"},
      {{R"({"success": "true"})"}, "ServiceClientException: General Api error (0, )"},
      {{R"({"success": true})"}, "ServiceClientException: General Api error (0, )"},
      {{.Body = sorry, .Fault = Testing::TestServer::Fault::CutOff}, "ServiceClientException: General Api error (0, )"},
      {{"<html>", 502}, "JsonError"},
      {{R"({"SUCCESS": "TRUE", "Payload": {"age": []}})"},
       "ServiceClientDeserializationException: Unable to deserialize response"},
  };
  for (auto& [reply, told] : cases) {
    Server.Serve("/", reply);
    // Only the start is compared, as a JsonError goes on with details of its own.
    EXPECT_THAT(FailureOf(Client->Request<Child>("/")), StartsWith(told)) << reply.Body;
  }
  // Profile names are matched with their case, so "Default" is not "default".
  EXPECT_EQ(FailureOf(Client->Request<Child>("/", {}, "Default")),
            "ServiceClientInternalException: No handler configured for this profile: Default");
}

TEST_F(ServiceClientTest, TheLogShowsNeitherValuesNorSecrets) {
  Api->SetContextVariable("token", "sesame");
  auto url = Server.Serve(
      "/",
      {R"({"success": "TRUE", "payload": [{"Token": "sesame", "name": "Mia", "picture_password": 7, "picture_id": "7"}]})"});
  Await(Client->Request<Json>("/", "sesame"));
  // One reply makes four lines: address, names of the form's fields, masked body, outcome. The
  // word "sesame" was sent both as the arguments and as the token, and shows in neither.
  EXPECT_THAT(
      TakeLog(),
      ElementsAre(
          url, "arguments, token",
          R"({"success":"TRUE","payload":[{"Token":"***","name":"Mia","picture_password":"***","picture_id":"***"}]})",
          "true"));

  // The text is never closed, so the reply can't be parsed and masked by its keys. The log must
  // cut it off, and the error must not quote it.
  Server.Serve("/", {R"({"token": "sesame)"});
  EXPECT_THAT(FailureOf(Client->Request<Json>("/")), AllOf(StartsWith("JsonError"), Not(HasSubstr("sesame"))));
  EXPECT_THAT(TakeLog(), Each(Not(HasSubstr("sesame"))));
}

TEST_F(ServiceClientTest, HooksRunInTheirOrderAroundAFailedTransferToo) {
  auto middleware = Client->GetMiddleware("default");
  middleware->AddRequestHook(Noting("second"));
  // Place 0 puts this hook ahead of the one added before it.
  middleware->AddRequestHook(Noting("first"), 0);
  middleware->AddResponseHook(Noting("after"));
  // With one hook in the list, place 1 would still append; place 2 leaves a gap and is refused.
  EXPECT_THROW(middleware->AddResponseHook(Noting("beyond"), 2), OutOfRangeException);

  auto task = Client->Request<Child>("/Nowhere/");
  // Nothing has been stepped yet: the request hooks run inside the call itself, before sending,
  // and so see status 0.
  EXPECT_THAT(Heard, ElementsAre("first 0", "second 0"));
  EXPECT_NE(FailureOf(task), "none");
  EXPECT_THAT(Heard, ElementsAre("first 0", "second 0", "after 404"));
}

TEST_F(ServiceClientTest, AHookThatChangesItsOwnListFailsTheRequest) {
  auto middleware = Client->GetMiddleware("default");
  // "late" is not run for this request, since the list is checked as soon as the hook that added
  // it returns.
  middleware->AddResponseHook([&](auto&, auto&) { middleware->AddResponseHook(Noting("late")); });
  EXPECT_THAT(FailureOf(Client->Request<Child>("/Child/")), StartsWith("InvalidOperationException"));
  EXPECT_THAT(TakeLog(), IsEmpty()) << "The handler has not read the reply";
}

TEST_F(ServiceClientTest, ARequestKeepsItsHandlerAndMayEndInsideTheCall) {
  // Still waiting while the profile's handler is exchanged twice. It holds the handler it began
  // with, so it must end with Mia all the same.
  auto waiting = Client->Request<Child>("/Child/");
  Client->SetHandler("default", Make<OmbrelApiRequestHandler>("no address"));
  // Looked at without any step: the address is unusable, so the task has failed by the time the
  // call returns. There is no status, hence the exception for no answer.
  EXPECT_EQ(Told(Client->Request<Child>("/Child/").Failure()),
            "ServiceClientNoAnswerException: General Api error (0, )");

  Client->SetHandler("default", nullptr);
  EXPECT_EQ(Await(waiting).FirstName, "Mia");
}

TEST_F(ServiceClientTest, APlainServiceIsAskedWithAQuery) {
  Server.Serve("/child", {R"({"first_name": "Mia"})"});
  // An ordered map, so that a comes before b in the expected query.
  OrderedMap<std::string, AnyValue> arguments{{"a", "x y"}, {"b", 2}};
  EXPECT_EQ(Await(Client->Request<Child>("/child", arguments, "plain")).FirstName, "Mia");
  Await(Client->Request<Child>("/child?v=1", arguments, "plain"));
  Await(Client->Request<Child>("/child", {}, "plain"));

  Lines targets;
  for (auto& request : Server.Requests()) targets.push_back(request.Target);
  // The second address has a query of its own and is continued with "&"; the third has no
  // arguments and gets no "?".
  EXPECT_THAT(targets, ElementsAre("/child?a=x%20y&b=2", "/child?v=1&a=x%20y&b=2", "/child"));
  // A bare 7 has no key to send it under, and the object in the reply can't be read as an int. For
  // a plain service the API code is the HTTP status.
  EXPECT_THAT(FailureOf(Client->Request<Child>("/child", 7, "plain")), StartsWith("ArgumentException"));
  EXPECT_THAT(FailureOf(Client->Request<int>("/child", {}, "plain")), StartsWith("ServiceClientDeserialization"));
  EXPECT_EQ(FailureOf(Client->Request<Child>("/nobody", {}, "plain")),
            "ServiceClientClientException: Client side Api error (404, HTTP/1.1 404 Not Found)");
}

TEST_F(ServiceClientTest, AnAssetServerGivesPicturesAndBundlesOrAFailure) {
  Client->SetHandler("assets", Make<AssetRequestHandler>(Server.Url()));
  auto file = Folder() / "frog.svg";
  Files::Replace(file, R"(<svg xmlns="http://www.w3.org/2000/svg" width="4" height="2"></svg>)");
  // The same picture is served twice, as a bare file and packed in a bundle, to read two types of
  // asset.
  Server.Serve("/frog", {Files::Read(file)});
  Server.Serve("/pond", {Bundle::Pack({{"frog.svg", file}})});
  auto picture = [&](auto path) { return Client->Request<Shared<Texture>>(path, {}, "assets"); };

  EXPECT_EQ(Await(picture("/frog"))->Size(), PixelSize(4, 2));
  EXPECT_THAT(Await(Client->Request<Shared<Catalogue>>("/pond", {}, "assets"))->Locations(), SizeIs(1));
  EXPECT_THAT(FailureOf(picture("/toad")), StartsWith("ServiceClientClientException: Client side Api error (404"));
  // This transfer succeeds, but its JSON is no picture, so it is the reading that fails.
  EXPECT_THAT(FailureOf(picture("/Child/")), StartsWith("ServiceClientDeserializationException"));
  EXPECT_EQ(FailureOf(Client->Request<int>("/frog", {}, "assets")),
            "ServiceClientInternalException: Unsupported asset type given int");
}

}  // namespace
}  // namespace Ombrel::Core::ServiceClient
