/*
 * Tests the tracks that call methods and show the helping hand, by playing small timelines spawned
 * from JSON. Play builds an object that holds both a Door and the player, so that a key such as
 * "Door.Open" finds its component beside the player. Door's methods write to the log, and the
 * tests of calls compare that log with what each call should leave.
 */
#include "host/animators/Animator.h"
#include "host/timelines/TimelinePlayer.h"
#include "legacy/framework/ioc/Context.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using testing::IsEmpty;

namespace {

enum class Side { Left, Right };

struct Door : Component {
  static void Describe(Description<Door>& d) {
    // Two methods share the name "Open", so a call must pick by whether it has an argument.
    d.Method("Open", &Door::Tell<int>)
        .Method("Open", &Door::Knock)
        .Method("Tilt", &Door::Tell<float>)
        .Method("Name", &Door::Tell<std::string>)
        .Method("Lock", &Door::Tell<bool>)
        .Method("Hang", &Door::Hang)
        .Method("Move", &Door::Move)
        .Method("Slam", &Door::Slam);
  }
  template <class T>
  void Tell(T value) {
    Log::Info("got {0}", value);
  }
  void Knock() { Log::Info("knock"); }
  void Hang(Side side) { Tell(NameOf(side)); }
  void Move(Vector3) {}
  void Slam() { throw Exception("Stuck"); }
};

class TimelineEventsTest : public Ombrel::Testing::GameKitTest {
 protected:
  TimelineEventsTest() { TypeRegistry::Add<Door>(); }

  Ref<TimelinePlayer> Play(std::string_view track) {
    // The Door is disabled, which must not keep calls from reaching it. Doubled braces are
    // Format's escape for single ones.
    return Spawn(Format(R"({{"children": [{{"name": "Knob"}}], "components": [{{"type": "Door", "enabled": false}},
      {{"type": "Host.TimelinePlayer", "timeline": {{"tracks": [{{{0}}}]}}}}]}})",
                        track))
        ->Get<TimelinePlayer>();
  }
  Ref<TimelinePlayer> PlayCall(std::string_view key, std::optional<std::string> argument) {
    Json call{{"HandlerKey", key}, {"IsMethodWithParam", argument.has_value()}, {"ArgValue", argument.value_or("")}};
    return Play(Format(R"("type": "Ombrel.Keldra.Reading.Timeline.EventTriggerTrack", "target": "",
      "clips": [{{"start": 0.1, "length": 0.1, "template": {0}}}])",
                       JsonText(call)));
  }
};

TEST_F(TimelineEventsTest, AClipCallsAMethodByItsNameOnce) {
  // "wide" is no number and arrives as 0, while " 12" keeps its space as a string. "Door.Fly"
  // finds the component but no method, so it logs nothing. The last two fail while the key is
  // resolved, hence the exception's type in the log.
  const std::tuple<const char*, std::optional<std::string>, Lines> cases[] = {
      {"Door.Open", "3", {"got 3"}},
      {"Door.Open", "wide", {"got 0"}},
      {"Door.Open", {}, {"knock"}},
      {"Door.Tilt", "1.5", {"got 1.5"}},
      {"Door.Name", " 12", {"got  12"}},
      {"Door.Lock", "TRUE", {Format("got {0}", true)}},
      {"Door.Hang", "1", {"got Right"}},
      {"Door.Move", "1", {"Could not parse argument value 1 for method Move. Ignoring"}},
      {"Door.Slam", {}, {"Exception while executing timeline event Slam Stuck"}},
      {"Door.Fly", {}, {}},
      {"None", {}, {}},
      {"Open", {}, {"Host.Exception: Unable to parse callback method: Open"}},
      {"Gate.Open", {}, {"Host.Exception: Unable to find target behaviour: key Gate.Open typename Gate"}}};
  for (auto& [key, argument, log] : cases) {
    // Waiting for the end lets a second, unwanted call show in the log.
    Await(PlayCall(key, argument)->UntilStopped());
    EXPECT_EQ(TakeLog(), log) << key;
  }
}

TEST_F(TimelineEventsTest, AJumpIntoAClipCallsNothing) {
  auto player = PlayCall("Door.Open", "3");
  // Inside the clip, which lasts from 0.1 to 0.2 s.
  player->SetTime(0.15s);
  player->Evaluate();
  Await(player->UntilStopped());
  EXPECT_THAT(TakeLog(), IsEmpty());
}

TEST_F(TimelineEventsTest, AClipShowsTheHandOfTheScenesContext) {
  AddCamera();
  Get<IHelpingHandService>()->Initialize();
  // The context inherits the test's container, so the clip gets the service that Get returns.
  Spawn("{}")->Add<Ioc::Context>()->Container().Inherit(*Container);
  Play(R"("type": "Ombrel.Keldra.Reading.Timeline.HelpingHandTrack",
    "clips": [{"start": 1}, {"start": 2, "Position": "Knob"}])");
  // The checks fall at 0.9, 1.9 and 2.9 s, around clips that start at 1 and 2 s.
  StepFor(0.9s);
  EXPECT_FALSE(Get<IHelpingHandService>()->IsVisible());
  StepFor(1s);
  EXPECT_EQ(Find<Animator>("Drawing")->State().Name(), "Point");
  StepFor(1s);
  EXPECT_EQ(Find<Animator>("Drawing")->State().Name(), "Tap");
}

}  // namespace
