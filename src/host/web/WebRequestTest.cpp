/*
 * Tests web requests against a server that produces faults on demand, and against one that
 * imitates a strict network with few connections. A test typically sends its requests, runs a
 * frame with `Step` and compares the result, the files and what the server heard. One frame is
 * enough where `WaitsForTransfers` is on, because `Web` then stays in it until no request is open;
 * tests that watch a request under way poll instead.
 */
#include "host/web/WebRequest.h"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>
#include <zlib.h>

#include <atomic>
#include <thread>

#include "host/testing/FullDisk.h"
#include "host/testing/HostTest.h"
#include "host/testing/TestServer.h"
#include "host/web/Web.h"

namespace Host {
namespace {

using namespace testing;
using Fault = Testing::TestServer::Fault;
using Lines = Testing::HostTest::Lines;

// A server as a class meets it, behind the school's proxy. Six connections may be open, a seventh is refused. All are
// kept alive, but break when a second POST arrives. It takes a moment over each answer.
class SchoolNetwork {
 public:
  // The port is left at zero, so the system picks a free one and `getsockname` reads it back for
  // the address. The thread starts last, when the socket listens and the address is set.
  SchoolNetwork() {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    bind(_listener, reinterpret_cast<sockaddr*>(&address), size);
    getsockname(_listener, reinterpret_cast<sockaddr*>(&address), &size);
    listen(_listener, SOMAXCONN);
    _address = Format("http://127.0.0.1:{0}", ntohs(address.sin_port));
    _thread = std::thread([this] {
      while (!_isOver) Serve();
    });
  }
  // Joins before closing, because until then the thread uses the sockets. It sees the flag after
  // its current round, which a quiet poll ends within 50 ms.
  ~SchoolNetwork() {
    _isOver = true;
    _thread.join();
    for (auto& connection : _connections) close(connection.Socket);
    close(_listener);
  }
  std::string Url(std::string_view path) const { return _address + std::string(path); }
  Lines Asked() {  // "GET /book"
    std::lock_guard lock(_mutex);
    return _asked;
  }

 private:
  struct Connection {
    int Socket, Requests = 0;
    bool AwaitsAnswer = false;
  };

  // One round. Answers go out only when 50 ms pass without any news, so requests that come close
  // together are all heard before the first of them is answered.
  void Serve() {
    std::vector<pollfd> sockets{{_listener, POLLIN, 0}};
    for (auto& connection : _connections) sockets.push_back({connection.Socket, POLLIN, 0});
    if (poll(sockets.data(), sockets.size(), 50) == 0) return Answer();
    // Entry 0 is the listener, so connection `i` has entry `i + 1`. `Hear` only marks a closed
    // connection with -1; removing it within the loop would shift the others away from their
    // entries.
    for (std::size_t i = 0; i < _connections.size(); ++i)
      if (sockets[i + 1].revents) Hear(_connections[i]);
    std::erase_if(_connections, [](auto& connection) { return connection.Socket < 0; });
    if (!sockets[0].revents) return;
    int caller = accept(_listener, nullptr, nullptr);
    _connections.size() < 6 ? _connections.push_back({caller}) : void(close(caller));
  }

  void Hear(Connection& connection) {
    std::array<char, 4096> bytes;
    auto size = recv(connection.Socket, bytes.data(), bytes.size(), 0);
    std::string request(bytes.data(), std::max<ssize_t>(size, 0));
    if (size > 0) {
      std::lock_guard lock(_mutex);
      _asked.push_back(request.substr(0, request.find(" HTTP")));
    }
    // The first request is welcome whatever its method, later ones unless they are a POST. After
    // two GETs a POST gets no answer but a closed connection, yet it stands in `_asked`: a client
    // that repeats it shows up twice.
    connection.AwaitsAnswer = size > 0 && (connection.Requests++ == 0 || !request.starts_with("POST"));
    if (!connection.AwaitsAnswer) close(std::exchange(connection.Socket, -1));
  }

  void Answer() {
    constexpr std::string_view answer = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nOK";
    for (auto& connection : _connections)
      if (std::exchange(connection.AwaitsAnswer, false)) send(connection.Socket, answer.data(), answer.size(), 0);
  }

  int _listener = socket(AF_INET, SOCK_STREAM, 0);
  std::string _address;
  std::vector<Connection> _connections;
  std::atomic<bool> _isOver = false;
  std::mutex _mutex;  // guards what follows
  Lines _asked;
  std::thread _thread;
};

// `compress` needs room for the worst case, which `compressBound` gives, and writes the true
// length into `size`. Its zlib format is what HTTP calls deflate.
std::string Packed(const std::string& text) {
  std::string packed(compressBound(text.size()), '\0');
  auto size = packed.size();
  compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(text.data()), text.size());
  return packed.substr(0, size);
}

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

// The way leads through `/old`, whose `X-Old` must not be mixed into the headers of the final
// reply. The second `SetHeader` differs from the first in case only and so replaces it.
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
  // `z` before `a` tells the order of adding from a sorted one. A blank travels as `%20`, and `ä`
  // as its two UTF-8 bytes.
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
  // `/drip` keeps sending, but too slowly for `LowestSpeed`, and so ends like silence. `/nowhere`
  // redirects without a location and counts as an error reply. Where `Body` is left out, it is
  // expected to be empty.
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

// The page of 33 bytes exceeds the limit of 4, yet the status decides the result, so the server's
// own answer isn't hidden behind a size error.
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
    // Lasts for this block only, so that the book of 5000 bytes meets it but the later reading of
    // the old file does not.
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
  // The server stalls at half of the book, so both downloads stand still at 0.5 and the exact
  // comparison can be met.
  PollUntil([&] { return wanted->Progress() == 0.5f && unwanted->Progress() == 0.5f; });
  EXPECT_FALSE(Files::Exists(File));

  // Ends one of two downloads to the same path; the other must go on and leave the only file in
  // the folder.
  cancel.Cancel();
  EXPECT_TRUE(cancelled.Failure().Is<OperationCancelledException>());
  EXPECT_EQ(unwanted->ErrorText(), "Request aborted");
  Server.Release();
  PollUntil([&] { return fetch.IsDone(); });
  EXPECT_EQ(Files::Read(File), Book);
  EXPECT_EQ(FilesInFolder(), 1);
}

TEST_F(WebRequestTest, DownloadsTakeTurnsAndAReportIsNeitherLateNorSentTwice) {
  SchoolNetwork school;
  // At four a time, 45 downloads make 12 rounds, each with a quiet 50 ms before its answers: about
  // 0.6 s. So waiting for a turn must not use up a request's patience of 0.3 s.
  The<Web>().Limits.Silence = 300ms;  // the last download waits longer than that
  std::vector<Shared<WebRequest>> requests;
  for (int i = 0; i < 45; ++i) requests.push_back(WebRequest::Get(school.Url("/book")));
  // It finds two of the six connections free, because downloads take four at most, and so must be
  // among the first six requests heard.
  requests.push_back(WebRequest::Post(school.Url("/early"), {}));
  for (auto& request : requests) request->Send();
  Step();
  // Six questions may be under way at once. None may travel over a connection that has carried a
  // request before, as this server hangs up on such a POST.
  for (int i = 0; i < 6; ++i) requests.emplace_back(WebRequest::Post(school.Url("/question"), {}))->Send();
  Step();
  for (auto path : {"/stars", "/end"}) requests.push_back(Ask(WebRequest::Post(school.Url(path), {})));

  for (auto& request : requests) EXPECT_EQ(request->ErrorText(), "") << request->Url();
  auto asked = school.Asked();
  EXPECT_THAT(Lines(asked.begin(), asked.begin() + 6), Contains("POST /early"));
  EXPECT_THAT(Lines(asked.end() - 2, asked.end()), ElementsAre("POST /stars", "POST /end"));
  // 45 downloads and 9 POSTs make 54; a larger number would mean that one was sent again.
  EXPECT_EQ(asked.size(), requests.size());
}

// Served in turns of four, thirty requests would take eight silences, 3.2 s. To end within 2 s,
// those still waiting must give up along with the ones that the host leaves unanswered.
TEST_F(WebRequestTest, AHostThatIsSilentToAllKeepsNobodyWaitingForATurn) {
  The<Web>().Limits.Silence = 400ms;
  auto url = Server.Serve("/", {.Fault = Fault::Silence});
  std::vector<Shared<WebRequest>> requests;
  for (int i = 0; i < 30; ++i) requests.push_back(WebRequest::Get(url));
  auto start = std::chrono::steady_clock::now();
  for (auto& request : requests) request->Send();
  Step();
  for (auto& request : requests) EXPECT_TRUE(request->TimedOut());
  EXPECT_LT(std::chrono::steady_clock::now() - start, 2s) << "six turns of 0.4 s";
}

// The slow one brings 40 bytes in 0.8 s, which is 50 a second and above the 10 asked for. It
// outlasts its patience of 0.4 s because traffic wins patience back; the other stops midway and
// gets none.
TEST_F(WebRequestTest, PatienceIsWithASlowAnswerButNotWithASilentOne) {
  The<Web>().Limits.LowestSpeed = 10;
  auto slow = WebRequest::Get(Server.Serve("/drip", {.Body = std::string(40, 'x'), .Fault = Fault::Trickle}));
  auto silent = WebRequest::Get(Server.Serve("/stall", {.Body = Book, .Fault = Fault::Stall}));
  for (auto& request : {slow, silent}) {
    request->SetPatience(400ms);
    Ask(request);
  }
  EXPECT_TRUE(slow->Succeeded());  // after 0.8 s
  EXPECT_TRUE(silent->TimedOut());
}

TEST_F(WebRequestTest, WhatNobodyAnswersLeavesRoomForAQuestion) {
  // Otherwise `Step` would stay in its frame until the silent requests have timed out.
  The<Web>().WaitsForTransfers = false;
  auto silent = Server.Serve("/silent", {.Fault = Fault::Silence});
  for (int i = 0; i < 8; ++i) {
    WebRequest::Get(silent)->Send();
    auto report = WebRequest::Post(silent, {});
    report->BeReport();
    report->Send();
  }
  // Four downloads and one report are under way by now, the others wait. A question may take the
  // sixth connection, while a download or a report needs two free ones.
  auto question = WebRequest::Post(Server.Serve("/hub", {Book}), {});
  question->Send();
  for (auto start = std::chrono::steady_clock::now();
       !question->IsDone() && std::chrono::steady_clock::now() - start < 5s;)
    Step();
  EXPECT_TRUE(question->Succeeded());
}

// A report begins only when the one before has ended. As the lists must be equal, one that is
// heard twice fails the test too.
TEST_F(WebRequestTest, ReportsArriveInTheirOrder) {
  SchoolNetwork school;
  Lines sent;
  for (int i = 0; i < 5; ++i) {
    auto report = WebRequest::Post(school.Url(Format("/{0}", i)), {});
    report->BeReport();
    report->Send();
    sent.push_back(Format("POST /{0}", i));
  }
  Step();
  EXPECT_EQ(school.Asked(), sent);
}

TEST_F(WebRequestTest, APackedReplyIsUnpackedAndMeasuredSo) {
  Server.Serve("/book", {Packed(Book), 200, {{"Content-Encoding", "deflate"}}});
  // Ten MiB of one letter pack into some ten kilobytes, far below the limit of 1 MiB, so only a
  // count of the unpacked bytes can stop them.
  auto url = Server.Serve("/bomb", {Packed(std::string(10 << 20, 'b')), 200, {{"Content-Encoding", "deflate"}}});
  EXPECT_EQ(Ask(WebRequest::Get(Server.Url("/book")))->Body(), Book);
  auto bomb = WebRequest::Get(url);
  bomb->SetSizeLimit(1 << 20);
  EXPECT_THAT(Ask(bomb)->ErrorText(), HasSubstr("bigger than 1048576"));

  Ask(WebRequest::Head(url));
  auto seen = Server.Requests();
  EXPECT_EQ(seen.at(0).Headers.Find("User-Agent"), "Lumora/1.0.0");
  EXPECT_THAT(seen.at(0).Headers.Find("Accept-Encoding"), Optional(HasSubstr("gzip")));
  EXPECT_EQ(seen.at(2).Headers.Find("Accept-Encoding"), std::nullopt) << "its length is that of the file";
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
  auto url = Server.Serve("/book", {.Fault = Fault::Silence});
  // Sign-in and query are added only here, so the expected message, made with the bare `url`,
  // proves that both are left out.
  auto request = WebRequest::Get(Replace(url, "//", "//mia:sesame@") + "?token=sesame");
  request->SetTimeout(50ms);
  EXPECT_THAT([&] { Await(request->Fetch()); }, ThrowsMessage<WebException>("Request timed out (" + url + ")"));
  EXPECT_EQ(request->ErrorText(), "Request timeout");
  EXPECT_EQ(request->Status(), 0);
}

TEST_F(WebRequestTest, TheEndOfTheRunDropsOpenDownloads) {
  WebRequest::Download(Server.Serve("/", {.Fault = Fault::Silence}), File)->Fetch().Forget();
  // Waits until the server has the request, or the run might end before anything is under way.
  PollUntil([&] { return !Server.Requests().empty(); });
  Restart();
  EXPECT_EQ(FilesInFolder(), 0);
}

// Blanks at both ends go, and the scheme becomes lower case. Escapes already there stay as they
// are, while a `%` without two hex digits after it, as in `%.o`, becomes `%25`.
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
