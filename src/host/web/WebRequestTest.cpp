#include "host/web/WebRequest.h"

#include "host/testing/FullDisk.h"
#include "host/testing/HostTest.h"
#include "host/testing/TestServer.h"
#include "host/web/Web.h"

namespace Host {
namespace {

using namespace testing;
using Fault = Testing::TestServer::Fault;

struct WebRequestTest : Testing::HostTest {
  Shared<WebRequest> Ask(Shared<WebRequest> request) {
    request->Send();
    Step();
    return request;
  }
  std::ptrdiff_t FilesInFolder() { return std::distance(std::filesystem::directory_iterator(File.parent_path()), {}); }

  Testing::TestServer Server;
  Files::Path File = Folder() / "downloads" / "book";
  std::string Book = std::string(5000, 'b');
};

TEST_F(WebRequestTest, TakesOneFrameAndBringsTheReplyAtTheEndOfItsRedirects) {
  Server.Serve("/the cat", {"meow", 200, {{"X-Kind", "cat"}}});
  auto request = WebRequest::Get(Server.Serve("/old", {"moved", 302, {{"Location", "/the%20cat"}, {"X-Old", "1"}}}));
  request->SetHeader("X-Child", "Mia");
  request->SetHeader("x-child", "Ben");
  request->Send();
  EXPECT_FALSE(request->IsDone());
  Step();

  EXPECT_EQ(request->Result(), WebResult::Success);
  EXPECT_EQ(request->Status(), 200);
  EXPECT_EQ(request->Body(), "meow");
  EXPECT_EQ(request->Headers().Find("x-kind"), "cat");
  EXPECT_EQ(request->Headers().Find("X-Old"), std::nullopt);
  EXPECT_EQ(Server.Requests().at(0).Headers.Find("X-Child"), "Ben");
  EXPECT_THROW(request->Send(), InvalidOperationException);
  EXPECT_THROW(request->SetHeader("X", "1\r\nY: 2"), ArgumentException);
}

TEST_F(WebRequestTest, SpeaksEveryMethod) {
  auto url = Server.Serve("/book", {Book});
  auto head = Ask(WebRequest::Head(url));
  EXPECT_EQ(head->Headers().Find("Content-Length"), "5000");
  EXPECT_EQ(head->Body(), "");

  for (std::string method : {"POST", "PUT", "PATCH", "DELETE"}) {
    auto request = Make<WebRequest>(method, url);
    request->SetUpload(std::string("a\0b", 3), "application/x-letters");
    EXPECT_EQ(Ask(request)->Body(), Book) << method;
    auto seen = Server.Requests().back();
    EXPECT_EQ(seen.Method, method);
    EXPECT_EQ(seen.Body, std::string("a\0b", 3));
    EXPECT_EQ(seen.Headers.Find("Content-Type"), "application/x-letters");
  }
}

TEST_F(WebRequestTest, AFormKeepsItsOrderAndIsMultipartOnlyWithAFile) {
  WebForm form;
  form.Add("z", "a b&c=ä+").Add("a", "");
  Ask(WebRequest::Post(Server.Url("/"), form));
  Ask(WebRequest::Post(Server.Url("/"), form.AddFile("voice", std::string("\0\1", 2), "me.wav", "audio/wav")));

  auto seen = Server.Requests();
  EXPECT_EQ(seen.at(0).Body, "z=a%20b%26c%3D%C3%A4%2B&a=");
  EXPECT_THAT(seen.at(1).Form.Fields(),
              ElementsAre(FieldsAre("z", "a b&c=ä+", std::nullopt, ""), FieldsAre("a", "", std::nullopt, ""),
                          FieldsAre("voice", std::string("\0\1", 2), "me.wav", "audio/wav")));
}

TEST_F(WebRequestTest, EachFailureIsToldApartAndLeavesTheOldFile) {
  Testing::TestServer gone;
  gone.Stop();
  The<Web>().Limits.Silence = 500ms;
  The<Web>().Limits.StreamedBody = 6000;
  struct {
    std::string Url;
    WebResult Result;
    std::string Error, Body;
  } cases[] = {
      {gone.Url("/"), WebResult::ConnectionError, "connect"},
      {"no address", WebResult::ConnectionError, "Malformed"},
      {"file:///etc/passwd", WebResult::ConnectionError, "Only http"},
      {Server.Serve("/out", {"", 302, {{"Location", "file:///etc/passwd"}}}), WebResult::ConnectionError, "protocol"},
      {Server.Serve("/loop", {"", 302, {{"Location", "/loop"}}}), WebResult::ConnectionError, "redirects"},
      {Server.Serve("/cut", {.Body = Book, .Fault = Fault::CutOff}), WebResult::ConnectionError, "partial"},
      {Server.Serve("/stall", {.Body = Book, .Fault = Fault::Stall}), WebResult::ConnectionError, "Request timeout"},
      {Server.Serve("/drip", {.Body = Book, .Fault = Fault::Trickle}), WebResult::ConnectionError, "Request timeout"},
      {Server.Serve("/error", {"<html>", 500}), WebResult::ProtocolError, "500", "<html>"},
      {Server.Serve("/nowhere", {"moved", 302}), WebResult::ProtocolError, "302", "moved"},
      {Server.Serve("/big", {Book + Book}), WebResult::DataProcessingError, "bigger than 6000"},
  };
  Files::Replace(File, "old");
  for (auto& each : cases) {
    SCOPED_TRACE(each.Url);
    auto request = Ask(WebRequest::Download(each.Url, File));
    EXPECT_EQ(request->Result(), each.Result);
    EXPECT_THAT(request->ErrorText(), HasSubstr(each.Error));
    EXPECT_EQ(request->Body(), each.Body);
    EXPECT_EQ(Files::Read(File), "old");
    EXPECT_EQ(FilesInFolder(), 1);
  }
}

TEST_F(WebRequestTest, AnErrorPageMayBeBiggerThanWhatWasAskedFor) {
  auto request = WebRequest::Get(Server.Serve("/small", {"<html>Closed for the night</html>", 503}));
  request->SetSizeLimit(4);
  EXPECT_EQ(Ask(request)->Result(), WebResult::ProtocolError);
}

TEST_F(WebRequestTest, ADownloadThatCannotBeStoredSaysWhere) {
  auto url = Server.Serve("/book", {Book});
  Files::Replace(File, "old");
  auto belowAFile = Ask(WebRequest::Download(url, File / "page"));
  auto withoutRoom = WebRequest::Download(url, File);
  {
    Testing::FullDisk disk(1000);
    Ask(withoutRoom);
  }
  for (auto& request : {belowAFile, withoutRoom}) {
    EXPECT_EQ(request->Result(), WebResult::DataProcessingError);
    EXPECT_THAT(request->ErrorText(), HasSubstr(File.string()));
  }
  EXPECT_EQ(Files::Read(File), "old");
}

TEST_F(WebRequestTest, ADownloadShowsProgressAndAppearsOnlyWhenWhole) {
  auto url = Server.Serve("/book", {.Body = Book, .Fault = Fault::Stall});
  auto wanted = WebRequest::Download(url, File), unwanted = WebRequest::Download(url, File);
  CancelSource cancel;
  auto fetch = wanted->Fetch(), cancelled = unwanted->Fetch(cancel);
  PollUntil([&] { return wanted->Progress() == 0.5f && unwanted->Progress() == 0.5f; });
  EXPECT_FALSE(Files::Exists(File));

  cancel.Cancel();
  EXPECT_TRUE(cancelled.Failure().Is<OperationCancelledException>());
  EXPECT_EQ(unwanted->ErrorText(), "Request aborted");
  Server.Release();
  PollUntil([&] { return fetch.IsDone(); });
  EXPECT_EQ(Files::Read(File), Book);
  EXPECT_EQ(FilesInFolder(), 1);
}

TEST_F(WebRequestTest, AReceiverGetsTheBodyAndMayRefuseIt) {
  auto url = Server.Serve("/book", {Book});
  auto bytes = std::make_shared<std::string>();
  auto taking = WebRequest::Get(url), refusing = WebRequest::Get(url);
  taking->StreamTo([bytes](std::string_view more) { *bytes += more; });
  refusing->StreamTo([](std::string_view) { throw FormatException("No picture"); });

  EXPECT_TRUE(Ask(taking)->Succeeded());
  EXPECT_EQ(*bytes, Book);
  EXPECT_EQ(Ask(refusing)->Result(), WebResult::DataProcessingError);
  EXPECT_EQ(refusing->ErrorText(), "No picture");
}

TEST_F(WebRequestTest, AnAwaitedRequestThrowsWhenItsTimeIsUp) {
  auto request = WebRequest::Get(Server.Serve("/", {.Fault = Fault::Silence}));
  request->SetTimeout(50ms);
  EXPECT_THAT([&] { Await(request->Fetch()); }, ThrowsMessage<WebException>("Request timed out"));
  EXPECT_EQ(request->ErrorText(), "Request timeout");
  EXPECT_EQ(request->Status(), 0);
}

TEST_F(WebRequestTest, TheEndOfTheRunDropsOpenDownloads) {
  WebRequest::Download(Server.Serve("/", {.Fault = Fault::Silence}), File)->Fetch().Forget();
  PollUntil([&] { return !Server.Requests().empty(); });
  Restart();
  EXPECT_EQ(FilesInFolder(), 0);
}

TEST(AddressTest, HasAnEscapedAndAnUndoneForm) {
  Address address(" HTTP://example.org:81/the cat/%23ä%0d%0a%.ogg?v=a%20b ");
  EXPECT_EQ(address.Escaped(), "http://example.org:81/the%20cat/%23%C3%A4%0d%0a%25.ogg?v=a%20b");
  EXPECT_EQ(address.Unescaped(), "http://example.org:81/the cat/#ä\r\n%.ogg?v=a b");
  EXPECT_EQ(address.Path(), "/the%20cat/%23%C3%A4%0d%0a%25.ogg");
  EXPECT_EQ(Address("lumora://sign-in?code=7").Query(), "code=7");
  for (auto text : {"", "/books/cat", "example.org/cat", "http://"})
    EXPECT_THROW(Address{text}, AddressException) << text;
}

}  // namespace
}  // namespace Host
