#include "legacy/framework/assets/RemoteAssetService.h"

#include "host/testing/HostTest.h"
#include "host/testing/TestServer.h"
#include "host/web/Web.h"
#include "legacy/framework/assets/RemoteAssetResponse.h"
#include "legacy/framework/contracts/WebRequestException.h"
#include "legacy/framework/testing/RecordingLog.h"

using namespace Host;
using testing::ElementsAre, testing::IsEmpty, testing::StartsWith;
using namespace Ombrel::WebServices::V1::Interfaces;
using Ombrel::WebServices::V1::Core::HttpMethod;
using Fault = Testing::TestServer::Fault;

namespace Ombrel::AssetServices::V1::Core {
namespace {

// An answer with fixed bodies, so only the status and the length vary. Anything below 400 counts
// as success.
struct Reply : Object, IWebResponse {
  explicit Reply(int status, std::optional<std::string> length = {}) : Status(status), Length(length) {}
  bool Success() const override { return Status < 400; }
  int StatusCode() const override { return Status; }
  Host::Address Uri() const override { return Host::Address("http://127.0.0.1/cat"); }
  Shared<IWebPayload> As(const TypeInfo&) const override { return nullptr; }
  std::string GetText() const override { return "text"; }
  std::string GetBytes() const override { return "bytes"; }
  bool HasHeader(const std::string& name) const override { return bool(GetFirstHeaderValue(name)); }
  std::vector<std::string> GetHeaderValues(const std::string&) const override { return {}; }
  // Content-Length is the one header it knows, and without a given length that one is absent too.
  std::optional<std::string> GetFirstHeaderValue(const std::string& name) const override {
    return name == "Content-Length" ? Length : std::nullopt;
  }
  int Status;
  std::optional<std::string> Length;
};

// A web service whose answers the test gives by hand.
struct HandWeb : Object, IWebService, IWebRequestFactory {
  // Keeps the method for the test to check and hands out a null request, which Request below never
  // looks at.
  Shared<IWebRequest> Create(const Host::Address&, HttpMethod method) override { return Method = method, nullptr; }
  IPromise<Shared<IWebResponse>> Request(Shared<IWebRequest>) override {
    Answer = Make<Promise<Shared<IWebResponse>>>();
    // Stands in for a service that obeys a cancel request. The promise that the asset service
    // returns can end as cancelled only if it passes the request on to this one.
    Answer->CancelRequested.Add([](auto answer, auto) { answer->Fail(PromiseCanceledException()); });
    return Answer;
  }
  HttpMethod Method{};
  IPromise<Shared<IWebResponse>> Answer;
};

// The 4 by 2 size is what the texture is checked against after decoding.
const std::string Picture = R"(<svg xmlns="http://www.w3.org/2000/svg" width="4" height="2"></svg>)";
// One second: 8,000 samples of 8 bits.
const std::string Sound =
    std::string("RIFF\x64\x1f\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1f\0\0\x40\x1f\0\0\1\0\x08\0data\x40\x1f\0\0", 44) +
    std::string(8000, '\x80');

struct RemoteAssetServiceTest : Testing::HostTest {
  // "MissingAssetException: Could not find ..."
  std::string FailureOf(const IPromise<>& promise) {
    // Steps first, so that a download can settle before its error is read. A promise that is still
    // pending gives "none", just as a resolved one does.
    Step();
    auto& error = promise->Error();
    return error ? Split(error.TypeName(), '.').back() + ": " + error.Message() : "none";
  }
  // Puts the reply on the server and gives a request for the URL under which it can be fetched.
  RemoteAssetRequest Served(const std::string& path, Testing::TestServer::Reply reply) {
    return RemoteAssetRequest(Server.Serve(path, reply));
  }

  Testing::TestServer Server;
  Shared<HandWeb> Web = Make<HandWeb>();
  Shared<LogServices::Testing::RecordingLog> Logger = Make<LogServices::Testing::RecordingLog>();
  // Built from Web and Logger, so it must stay declared after them. Web is passed twice because it
  // is both the service and the request factory.
  Shared<RemoteAssetService> Assets = Make<RemoteAssetService>(Web, Web, Logger);
  RemoteAssetRequest Cat{"http://127.0.0.1/cat"};
  // Nothing here creates the two folders above the file; CacheBytes has to do so.
  Files::Path File = Folder() / "cache" / "books" / "cat";
};

TEST_F(RemoteAssetServiceTest, TextAndBytesComeThroughTheWebService) {
  auto text = Assets->RequestText(Cat);
  // Each request replaces Web->Answer, so it has to be settled before the next request is made.
  Web->Answer->Resolve(Make<Reply>(200));
  auto bytes = Assets->RequestBytes(Cat);
  Web->Answer->Resolve(Make<Reply>(200));
  EXPECT_EQ(text->Value(), "text");
  EXPECT_EQ(bytes->Value(), "bytes");

  text = Assets->RequestText(Cat);
  Web->Answer->Resolve(Make<Reply>(404));
  EXPECT_EQ(FailureOf(text), "MissingAssetException: Could not find text at http://127.0.0.1/cat");
  bytes = Assets->RequestBytes(Cat);
  Web->Answer->Resolve(Make<Reply>(500));
  EXPECT_THAT(FailureOf(bytes), StartsWith("AssetRequestFailedException"));
  text = Assets->RequestText(Cat);
  Web->Answer->Fail(WebServices::Interfaces::V1::Exceptions::WebRequestTimeoutException("Late"));
  // The web service's own error must come through unchanged, not wrapped in an asset exception.
  EXPECT_EQ(text->Error(), Web->Answer->Error());
  text = Assets->RequestText(Cat);
  text->RequestCancel();
  EXPECT_TRUE(text->Error().Is<PromiseCanceledException>());

  // Three lines for six requests: the two successes and the cancelled one must log nothing.
  EXPECT_THAT(Logger->Take(), ElementsAre("Warning: Could not find text at http://127.0.0.1/cat",
                                          "Fatal: Web request to http://127.0.0.1/cat returned status code 500",
                                          "Fatal: Fetching asset failed at http://127.0.0.1/cat (Late)"));
}

// The status plays no part: a 404 with a length of 10 still gives 10. An answer without the header
// resolves as well. 3000000000 is above 2147483647, the largest 32-bit int, and must fail rather
// than wrap around.
TEST_F(RemoteAssetServiceTest, TheFileSizeIsWhatAnyAnswerSays) {
  auto sizeAfter = [&](Shared<Reply> reply) {
    auto size = Assets->RequestFileSize(Cat);
    Web->Answer->Resolve(reply);
    return size;
  };
  EXPECT_EQ(sizeAfter(Make<Reply>(404, "10"))->Value(), 10);
  EXPECT_EQ(Web->Method, HttpMethod::Head);
  EXPECT_EQ(sizeAfter(Make<Reply>(200))->State(), PromiseState::Resolved);
  EXPECT_TRUE(sizeAfter(Make<Reply>(200, "3000000000"))->Error().Is<FormatException>());
}

// The server knows the unescaped paths, and the requests carry %20 for the space, %23 for # and
// %0d%0a for the line break. If the escapes were undone too early, the # would start a fragment
// and cut the path short. The upper-case WAV checks that the sound's format is recognised in that
// spelling too.
TEST_F(RemoteAssetServiceTest, PicturesSoundsAndFilesAreAskedForWithTheirEscapes) {
  Server.Serve("/a #1\r\n.svg", {Picture});
  Server.Serve("/a #1.WAV", {Sound});
  RemoteAssetRequest picture(Server.Url("/a%20%231%0d%0a.svg")), sound(Server.Url("/a%20%231.WAV"));
  auto texture = Assets->RequestTexture(picture);
  auto clip = Assets->RequestAudioClip(sound);
  auto file = Assets->CacheBytes(picture, File);
  Step();

  EXPECT_EQ(texture->Value()->Size(), PixelSize(4, 2));
  // 8,000 samples at 8,000 a second.
  EXPECT_EQ(clip->Value()->Length(), 1s);
  EXPECT_EQ(file->State(), PromiseState::Resolved);
  EXPECT_EQ(Files::Read(File), Picture);
}

TEST_F(RemoteAssetServiceTest, EachKindOfDownloadFailsInItsOwnWords) {
  auto missing = Served("/missing", {"", 404}), broken = Served("/broken", {"", 500}), junk = Served("/junk", {"junk"}),
       cut = Served("/cut", {.Body = Sound, .Fault = Fault::CutOff});
  // Checks one failure from both sides: the promise's error and the log line must carry the same
  // message, with {0} replaced by the server's URL. An empty level means that nothing may be
  // logged. The log is taken each time, so every call sees only its own lines.
  auto expect = [&](const IPromise<>& promise, std::string error, std::string level, std::string_view format) {
    auto message = Format(format, Server.Url());
    EXPECT_EQ(FailureOf(promise), error + ": " + message);
    EXPECT_EQ(Logger->Take(), level.empty() ? Lines() : Lines{level + ": " + message});
  };
  // A missing texture fails with the bare status line and logs nothing, while the same 404 in
  // CacheBytes below gives a MissingAssetException and a warning.
  expect(Assets->RequestTexture(missing), "AssetRequestFailedException", "", "HTTP/1.1 404 Not Found");
  expect(Assets->RequestTexture(junk), "AssetProcessingException", "Fatal", "Failed to create texture from: /junk.");
  expect(Assets->RequestAudioClip(junk), "AssetProcessingException", "Fatal",
         "Failed to create AudioClip from {0}/junk. Is the format supported on this platform?");
  expect(Assets->RequestAudioClip(cut), "AssetRequestFailedException", "Fatal",
         "Web request to {0}/cut failed with error Transferred a partial file");
  expect(Assets->CacheBytes(missing, File), "MissingAssetException", "Warning", "Could not find audio at {0}/missing");
  expect(Assets->CacheBytes(broken, File), "AssetRequestFailedException", "Fatal",
         "Web request to {0}/broken returned status code 500 and error HTTP/1.1 500 Internal Server Error");
  // Neither failed download may leave a file behind, not even an empty one.
  EXPECT_FALSE(Files::Exists(File));

  // With a plain file at this path, no folder can be made for "page" below it, so the download is
  // fine but the write must fail.
  Files::Replace(File, "old");
  EXPECT_THAT(FailureOf(Assets->CacheBytes(junk, File / "page")), StartsWith("IOException"));
}

TEST_F(RemoteAssetServiceTest, ACancelledDownloadEndsQuietlyAndLeavesTheOldFile) {
  // The old content is there to show that a download stopped halfway doesn't touch the file.
  Files::Replace(File, "old");
  auto slow = Served("/slow", {.Body = Sound, .Fault = Fault::Stall});
  IPromise<> promises[] = {Assets->CacheBytes(slow, File), Assets->RequestTexture(slow),
                           Assets->RequestAudioClip(slow)};
  for (auto& promise : promises) {
    // Waits until half has arrived, so that the cancel request hits a running transfer and not one
    // that has yet to start.
    PollUntil([&] { return promise->GetProgress() == 0.5f; });
    promise->RequestCancel();
    EXPECT_THAT(FailureOf(promise), StartsWith("PromiseCanceledException"));
  }
  // Cancelling must also close the transfers, not just settle the promises.
  EXPECT_EQ(The<Host::Web>().OpenCount(), 0u);
  EXPECT_EQ(Files::Read(File), "old");
  EXPECT_THAT(Logger->Take(), IsEmpty());
}

// The server never answers, yet the progress handler is still called, and what it throws must
// become the promise's error and end the transfer.
TEST_F(RemoteAssetServiceTest, AProgressHandlerThatThrowsFailsTheDownload) {
  auto file = Assets->CacheBytes(Served("/silent", {.Fault = Fault::Silence}), File);
  file->Progress([](float) { throw Exception("Oops"); });
  // Has to be set before FailureOf takes its step, which must not wait for a transfer that never
  // ends.
  The<Host::Web>().WaitsForTransfers = false;
  EXPECT_EQ(FailureOf(file), "Exception: Oops");
  EXPECT_EQ(The<Host::Web>().OpenCount(), 0u);
}

TEST_F(RemoteAssetServiceTest, AHandlerOfTheCallersGetsTheBytesInsteadOfTheFile) {
  std::string bytes;
  auto file = Assets->CacheBytes(Served("/cat", {"meow"}), File, [&](std::string_view more) { bytes += more; });
  EXPECT_EQ(FailureOf(file), "none");
  EXPECT_EQ(bytes, "meow");
  // is_empty throws for a folder that doesn't exist, so this shows that the folder was made and
  // that no file, finished or partial, was put in it.
  EXPECT_TRUE(std::filesystem::is_empty(File.parent_path()));
}

// One finished download can fill several responses, each taking the asset in its own type. Fetch
// must be awaited first, as Initialize reads what has arrived.
TEST_F(RemoteAssetServiceTest, AResponseTakesItsAssetFromAFinishedDownload) {
  auto download = WebRequest::Get(Server.Serve("/sound", {Sound}));
  Await(download->Fetch());
  RemoteAssetResponse<Shared<AudioClip>> clip;
  RemoteAssetResponse<std::string> bytes;
  clip.Initialize(*download);
  bytes.Initialize(*download);
  EXPECT_EQ(clip.Asset->Length(), 1s);
  EXPECT_EQ(bytes.Asset, Sound);
}

}  // namespace
}  // namespace Ombrel::AssetServices::V1::Core
