// The sample journey with the platform stopped at each of its steps in turn, and a platform that stays silent.
#include <thread>

#include "host/web/Web.h"
#include "tests/JourneyTest.h"
#include "tests/child/Sight.h"

namespace Journeys {
namespace {

using namespace Host;

// What the app may say while the platform is gone, and how the journey goes on when it is back.
struct Setback {
  std::string Message, WayOn;
  std::string RepeatedStep;  // none: the journey goes on where it was held up
};

// A request or a download that found nobody, and what follows from a catalogue that never came.
constexpr auto FailedConnection =
    "General Api error|connect to server|Failed to load catalog|Box art for|"
    "LoadingActivityStateConfigurationException|CatalogNotFoundUnloadException";

const Setback Setbacks[] = {
    {"Server Communication Error", "tap PopupButton Quit", "start"},
    {"Can't reach Lumora", "", "tap SignInButton"},
    {"We can't find your games", "tap PopupButton Try Again", ""},
    {"This game is not working", "tap PopupButton OK", "tap Box1"},
};

const Setback* ShownSetback() {
  for (auto& setback : Setbacks)
    if (Sight::Shows(setback.Message)) return &setback;
  return nullptr;
}

// It goes on into a second activity: only that shows that the last hub is alive.
Script SampleJourney() {
  auto script = ParseScript("play sample \n tap Box1 \n play turn");
  std::erase_if(script, [](auto& step) { return step.Verb == Verb::Wait || step.Verb == Verb::Picture; });
  return script;
}

// Before whatever the child does, and after each request that the journey waits for.
std::vector<std::size_t> Moments() {
  auto script = SampleJourney();
  auto isRequest = [](const Step& step) { return step.Verb == Verb::Report && step.Text.starts_with('/'); };
  std::vector<std::size_t> moments;
  for (std::size_t i = 0; i < script.size(); ++i)
    if (script[i].IsAction() || isRequest(script.at(i - 1))) moments.push_back(i);
  return moments;
}

struct OutageTest : JourneyTest, testing::WithParamInterface<std::size_t> {
  // Until the journey is over or a message holds it up.
  const Setback* PlayWithoutPlatform() {
    for (; _next < _script.size(); ++_next) {
      auto& step = _script[_next];
      if (step.Verb == Verb::Report) continue;  // nobody is there to hear it
      const Setback* setback = nullptr;
      auto goesOn = [&] { return (App.IsRunning() && (setback = ShownSetback())) || Player.Try(step); };
      Player.WaitUntil(goesOn, step.Line());
      if (setback) return setback;
    }
    return nullptr;
  }

  void TakeWayOn(const Setback& setback) {
    Player.Play(setback.WayOn);
    while (!setback.RepeatedStep.empty() && _script.at(_next).Line() != setback.RepeatedStep) --_next;
    Player.Play(Script(_script.begin() + _next, _script.end()));
  }

  Script _script = SampleJourney();
  std::size_t _next = GetParam();
};

TEST_P(OutageTest, LeavesAMessageAndAWayOnAndReportsAgainAfterwards) {
  SCOPED_TRACE("The platform stops before: " + _script[_next].Line());
  Player.Play(Script(_script.begin(), _script.begin() + _next));
  EXPECT_THAT(TakeErrors(), testing::IsEmpty());
  bool wasFinished = !App.Platform.Requests("/Activity/End/").empty();

  App.Platform.Stop();
  auto setback = PlayWithoutPlatform();
  App.Platform.Start();
  if (setback) TakeWayOn(*setback);
  EXPECT_THAT(TakeErrors(), testing::Each(testing::ContainsRegex(FailedConnection)));

  EXPECT_TRUE(!wasFinished || std::ranges::count(App.Heard, "LetterSound_Ask_m"))
      << "A finished lesson makes room for the next";
  Player.Play("start \n see Who is reading today?");  // the sign-in has lasted
}

INSTANTIATE_TEST_SUITE_P(BeforeStep, OutageTest, testing::ValuesIn(Moments()));

struct SilenceTest : JourneyTest {
  void TapLesson() {
    auto starts = App.Platform.Requests("/Activity/Start/").size();
    Player.Play("tap Box1");
    Player.WaitUntil([&] { return App.Platform.Requests("/Activity/Start/").size() > starts; }, "the start");
  }
};

TEST_F(SilenceTest, HoldsUpNobodyWhoTriesSomethingElse) {
  constexpr auto link = "link lumora://open?provider=classlink&code=student-code";
  Player.Play("start \n see Sign in");
  The<Web>().WaitsForTransfers = false;
  App.AroundFrame = [](auto& frame) {  // so that a minute of frames is time enough for what is answered, and only that
    frame();
    std::this_thread::sleep_for(5ms);
  };
  for (auto path : {"/Event/Log/", "/Activity/Start/"}) App.Platform.Suffer(Sample::Mishap::Slow(60s).On(path));
  for (int i = 0; i < 5; ++i) {
    Player.Play(link);
    TapLesson();
  }
  App.Platform.Suffer(Sample::Mishap::Refuse().On("/Hub/Get/").Times(1));
  Player.Play(link);
  Player.Play("tap PopupButton Try Again");
  TapLesson();
  TakeErrors();
}

}  // namespace
}  // namespace Journeys
