/*
 * Tests logging from end to end: a JSON configuration becomes writer options, a writer with them
 * joins the delegation service, and loggers from the factory send their lines through it to the
 * host's log. A test adds the writers it needs to the fixture's services. TakeLog also removes
 * what it returns, so a later check sees only newer lines. The last test runs a promise chain
 * across frames.
 */
#include "host/testing/HostTest.h"
#include "legacy/framework/json/JsonService.h"
#include "legacy/framework/logging/EngineLogWriter.h"
#include "legacy/framework/logging/LogConfigFactory.h"
#include "legacy/framework/logging/LogServiceException.h"
#include "legacy/framework/logging/LogServiceFactory.h"
#include "legacy/promises/Promise.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::LogServices::Engine::V1::Core;
using namespace Ombrel::LogServices::V1::Core;
using namespace Ombrel::LogServices::V1::Interfaces;
using JsonServices::Default::V1::Core::JsonService;
using LogServices::Configuration::Json::V1::Core::LogConfigFactory;
using LogServices::V1::Exceptions::LogServiceException;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::StrEq, testing::ThrowsMessage;

namespace {

const std::string WriterName = "Ombrel.LogServices.Engine.V1.Core.EngineLogWriter, LogServices.Engine";

// The options are pasted in as raw JSON, so they must be valid JSON themselves; the doubled braces
// are literal ones for Format.
std::string ConfigOf(std::string_view options, std::string_view type = WriterName) {
  return Format(R"({{"version": "1.0", "writers": [{{"type": "{0}", "options": {1}}}]}})", type, options);
}

class LoggingTest : public Testing::HostTest {
 protected:
  LoggingTest() { Bind(); }
  void Bind() { _configs->BindLogWriter(TypeInfo::Of<EngineLogWriter>(), TypeInfo::Of<EngineLogWriterOptions>()); }

  // Takes the options through the config loader, as a real configuration would go, and returns the
  // writer for tests that change it afterwards.
  Shared<EngineLogWriter> AddWriter(std::string_view options, Shared<LogFormatter> formatter = Make<LogFormatter>()) {
    auto writer = Make<EngineLogWriter>(formatter);
    writer->SetOptions(_configs->LoadConfig(ConfigOf(options)).Writers.at(0).DeserializedOptions);
    _delegation->AddLogWriter(writer);
    return writer;
  }
  Shared<ILogService> Logger(std::string tag) { return Make<LogServiceFactory>(_delegation)->Create(tag); }

  Shared<JsonService> _json = Make<JsonService>();
  Shared<LogConfigFactory> _configs = Make<LogConfigFactory>(_json);
  Shared<LogDelegationService> _delegation = Make<LogDelegationService>();
};

TEST_F(LoggingTest, TheFirstRuleThatFitsATagChoosesAndShapesItsLines) {
  // DiskCacheService fits the first two rules and the first wins; its Info lets the graver
  // severities through as well. Severity 4 is Fatal, and an empty format falls back to the
  // writer's, hence "Disk|f2". MyDisk misses the anchored pattern and gets the default, Warning
  // and Fatal. A rule without a severity, as for Noise, writes nothing.
  AddWriter(R"({"format": "{tag}|{message}", "rules": [
    {"tag": "Cache", "severity": "Info", "format": "cache: {message}"},
    {"tag": "^Disk", "severity": 4, "format": ""},
    {"tag": "Noise"}]})");
  const std::pair<std::string, Lines> cases[] = {{"DiskCacheService", {"cache: i", "cache: w1", "cache: f2"}},
                                                 {"Disk", {"Disk|f2"}},
                                                 {"MyDisk", {"MyDisk|w1", "MyDisk|f2"}},
                                                 {"Noise", {}}};
  for (auto& [tag, lines] : cases) {
    auto log = Logger(tag);
    log->Info("i");
    log->WarnFormat("w{0}", 1);
    log->FatalFormat(std::locale::classic(), "f{0}", 2);
    EXPECT_EQ(TakeLog(), lines) << tag;
  }
}

TEST_F(LoggingTest, AnExceptionFollowsItsLineOnlyIfThatIsWritten) {
  AddWriter("[]");
  Logger("A")->Info("quiet", FormatException("unseen"));
  // The braces stay in the line, since Warn does not treat its text as a format.
  Logger("A")->Warn("{loud}", FormatException("bad page"));
  EXPECT_THAT(TakeLog(), ElementsAre("{loud}", HasSubstr("bad page")));
}

TEST_F(LoggingTest, EachSeverityHasItsLevelInTheHostsLog) {
  AddWriter("{}")->DefaultSeverity = LogSeverity::Any;
  // Fatal still shows at Error but not at Exception, so it is logged as an Error of the host.
  const std::pair<LogLevel, Lines> cases[] = {
      {LogLevel::Warning, {"w", "f"}}, {LogLevel::Error, {"f"}}, {LogLevel::Exception, {}}};
  for (auto& [lowest, lines] : cases) {
    Logger("A")->InfoFormat("{0}", 'i');
    Logger("A")->Warn("w");
    Logger("A")->Fatal("f");
    EXPECT_EQ(TakeLog(lowest), lines);
  }
}

TEST_F(LoggingTest, ALoggerKnowsWhatAnyWriterWouldWrite) {
  // Made before any writer is added, yet its answers follow the writers. The default mask is
  // Warning | Fatal = 6, which does not cover NonFatal, as 6 | 3 = 7. The second writer's Info
  // brings the union to 6 | 1 = 7, which covers Any although neither writer does alone.
  auto log = Logger("A");
  EXPECT_TRUE(log->ShouldLogSeverity(LogSeverity::None));
  EXPECT_FALSE(log->ShouldLogSeverity(LogSeverity::Fatal));
  AddWriter("{}");
  EXPECT_TRUE(log->ShouldLogSeverity(LogSeverity::Warning));
  EXPECT_FALSE(log->ShouldLogSeverity(LogSeverity::NonFatal));
  AddWriter("{}")->DefaultSeverity = LogSeverity::Info;
  EXPECT_TRUE(log->ShouldLogSeverity(LogSeverity::Any));

  // A line needs exactly one severity, so masks of no, two or three flags are refused.
  for (auto mask : {LogSeverity::None, LogSeverity::NonFatal, LogSeverity::Any})
    EXPECT_THROW(_delegation->Log(mask, "text", "A"), ArgumentException);
  EXPECT_THAT(TakeLog(), IsEmpty());
}

TEST_F(LoggingTest, TemplatesTakeTagThenTimeThenVariablesThenMessage) {
  using namespace std::chrono;
  // The clock is at 9:05 UTC with an offset of two hours, hence 11 in the first line and 9 with
  // use_utc. The tag "{month}" goes in before the time and so becomes 3; the message "{tag}" goes
  // in last and stays. Numbers get no leading zeros, and the unknown "{other}" is left alone.
  The<WallClock>().Set(sys_days(2024y / March / 7) + 9h + 5min + 8s + 40ms, 2h);
  AddWriter(R"({"format": "{year}-{month}-{day} {hour}:{minute}:{second}.{millisecond} {tag} {message}"})");
  AddWriter(R"({"format": "{hour} {other}", "use_utc": true})");
  Logger("{month}")->Warn("{tag}");
  EXPECT_THAT(TakeLog(), ElementsAre("2024-3-7 11:5:8.40 3 {tag}", "9 {other}"));
  // Variables replace bare text: WHO in the template becomes Mia, but the message goes in later
  // and keeps its own.
  EXPECT_EQ(Make<LogFormatter>()->Format("WHO: {message}", "WHO?", "", {}, {{"WHO", "Mia"}}), "Mia: WHO?");
}

TEST_F(LoggingTest, FaultsOfAConfigurationAreNamed) {
  auto writer = AddWriter(R"({"format": "{message}"})", nullptr);
  // The fixture has already bound the writer type, so a second Bind fails, while a fresh
  // LogConfigFactory knows no writer. The null formatter is noticed only when a line is to be
  // written.
  const std::pair<std::function<void()>, std::string> faults[] = {
      {[&] { Bind(); }, "Writer type already bound: EngineLogWriter"},
      {[&] { _configs->LoadConfig(R"({"version": 1.1})"); }, "Unsupported log config version: 1.1"},
      {[&] { _configs->LoadConfig(ConfigOf("{}", "Pigeon")); }, "Failed to load log writer: Pigeon"},
      {[&] { Make<LogConfigFactory>(_json)->LoadConfig(ConfigOf("{}")); }, "Log writer is not bound: " + WriterName},
      {[&] { writer->SetOptions(Make<ILogWriterOptions>()); },
       "Invalid log writer options type ILogWriterOptions, expected IEngineLogWriterOptions"},
      {[&] { Logger("A")->Warn("text"); }, "Log formatter is not set in writer EngineLogWriter"}};
  for (auto& [act, message] : faults) EXPECT_THAT(act, ThrowsMessage<LogServiceException>(StrEq(message)));
}

TEST_F(LoggingTest, ABadPatternFailsTheLinesThatReachIt) {
  // The pattern "(" is no valid regular expression, but loading accepts it. Good stops at the
  // first rule; Other goes on to the second and throws while logging.
  AddWriter(R"({"rules": [{"tag": "Good", "severity": "Info"}, {"tag": "("}]})");
  Logger("Good")->Info("text");
  EXPECT_THROW(Logger("Other")->Warn("text"), ArgumentException);
  EXPECT_THAT(TakeLog(), ElementsAre("text"));
}

struct Attempt {
  std::string ActivityId;
  int RetryCount = 0;
  static void Describe(Description<Attempt>& d) {
    d.Field("ActivityId", &Attempt::ActivityId).Field("RetryCount", &Attempt::RetryCount);
  }
};

// Work that ends three frames after it began.
struct SlowStep : Object {
  // Parameters are taken by value because the coroutine goes on after the calling expression has
  // ended. An empty failure means success.
  Task<> Run(IPromise<std::string> promise, std::string value, Error failure) {
    for (int i = 0; i < 3; ++i) co_await NextFrame();
    failure ? promise->Fail(failure) : promise->Resolve(value);
  }
};

TEST_F(LoggingTest, AChainFromJsonEndsInTheLogThreeFramesLater) {
  AddWriter(R"({"format": "{tag}|{message}"})");
  auto run = [&](Error failure) {
    const auto attempt = _json->Deserialize<Attempt>(R"({"activity_id":"A7","retry_count":2})");
    auto log = Logger("Cache");
    // Chain waits for the promise its function returns, so the value "A7:4", from a count of 2
    // doubled, comes only when SlowStep resolves it. A failure skips the Then and reaches Catch.
    Promise<Attempt>::Resolved(attempt)
        ->Then([](const Attempt& read) { return read.ActivityId; })
        ->Chain([=](const std::string& id) {
          auto step = Make<Promise<std::string>>();
          Make<SlowStep>()->Run(step, Format("{0}:{1}", id, attempt.RetryCount * 2), failure).Forget();
          return step;
        })
        ->Then([log](const std::string& value) { log->Warn(value); })
        ->Catch([log](const Error& error) { log->Fatal(error.Message()); })
        ->Done();
    Step(2);
    EXPECT_THAT(TakeLog(), IsEmpty());
    Step();
  };

  run({});
  EXPECT_THAT(TakeLog(LogLevel::Warning), ElementsAre("Cache|A7:4"));
  run(IOException("no answer"));
  EXPECT_THAT(TakeLog(), ElementsAre("Cache|no answer"));
}

}  // namespace
