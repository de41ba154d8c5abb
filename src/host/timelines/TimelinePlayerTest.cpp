/*
 * Plays small JSON timelines on a stage with a Star and a Moon, and compares the log and the
 * objects' poses with what the play should give. The fixture spawns the stage, then adds the Ear,
 * which logs signals, and a listener for the stopped event; Diary clips log the calls that their
 * behaviours get. A step without a duration is 1/60 s. TakeLog also empties the log, so a second
 * call sees only what came since the first.
 */
#include "host/timelines/TimelinePlayer.h"

#include "host/testing/HostTest.h"
#include "host/ui/CanvasGroup.h"
#include "host/ui/RectTransform.h"

namespace Host {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Logs the signals that it hears, and then does what the test asks for.
struct Ear : Component, virtual IMarkerListener {
  void OnMarker(Marker& marker) override {
    auto& name = static_cast<SignalMarker&>(marker).Signal->Name();
    Log::Info(name);
    // This runs inside the marker call, so what it does to the player has to count within the same
    // pass.
    if (Then) Then(name);
  }
  std::function<void(const std::string&)> Then;
};

// Logs every call that its behaviour gets.
struct Diary : ClipContent {
  struct Keeper : ClipBehaviour {
    void OnEnter(const ClipFrame&) override { Log::Info("enter"); }
    void OnFrame(const ClipFrame& frame) override { Log::Info("at {0:.2f}", frame.Time.count()); }
    void OnHold(bool isHeld) override { Log::Info(isHeld ? "held" : "going on"); }
    void OnLeave() override { Log::Info("leave"); }
    void OnPlayEnded() override { Log::Info("ended"); }
  };
  Shared<ClipBehaviour> MakeBehaviour(TimelinePlayer&) override { return Make<Keeper>(); }
};

class TimelinePlayerTest : public Testing::HostTest {
 protected:
  // `more` adds members to the player after its timeline, so it must begin with a comma. The Ear
  // comes after the spawn yet misses nothing, as even a marker at 0 waits for the first step.
  void Play(std::string_view tracks, std::string_view more = "") {
    auto stage = Spawn(Format(R"({{"name": "Stage", "children": [{{"name": "Star"}}, {{"name": "Moon"}}],
        "components": [{{"type": "Host.TimelinePlayer", "timeline": {{"tracks": {0}}} {1}}}]}})",
                              tracks, more));
    _ear = stage->Add<Ear>();
    _player = stage->Get<TimelinePlayer>();
    _player->OnStopped().Add([](auto) { Log::Info("stopped"); });
  }
  // The marker at 2 keeps the timeline longer than the clip, as a clip that ends with its timeline
  // would count as inside to the last. A run gathers its behaviours when it is made, so the added
  // clip needs the Rebuild.
  void PlayDiary(Duration start, Duration length) {
    Play(R"([{"markers": [[2, "End"]]}])");
    _player->Timeline()->AddTrack<Track>()->AddClip(Make<Diary>(), start)->Length = length;
    _player->Rebuild();
  }
  float X(std::string_view name) { return Find(name)->LocalPosition().x; }

  Ref<TimelinePlayer> _player;
  Ref<Ear> _ear;
};

TEST_F(TimelinePlayerTest, GivesEachMarkerOnceAndThenStops) {
  // A at 0.205 and B at 0.21 both fall between step 12 (0.2) and step 13 (0.217), and must come by
  // time though B's track stands first. The muted group silences its child's marker too.
  Play(R"([{"markers": [[2, "End"], [0, "Begin"], [0.21, "B"]]}, {"markers": [[0.205, "A"]]},
           {"muted": true, "tracks": [{"markers": [[1, "Muted"]]}]}])");
  EXPECT_THAT(TakeLog(), IsEmpty());
  EXPECT_EQ(StepUntil([&] { return _player->IsStopped(); }), 120);
  EXPECT_THAT(TakeLog(), ElementsAre("Begin", "A", "B", "End", "stopped"));
}

TEST_F(TimelinePlayerTest, SpeedZeroHoldsItAtAMarkerThatIsNotGivenAgain) {
  Play(R"([{"markers": [[0, "Begin"], [0.1, "Hold"], [0.1, "Same"], [0.2, "End"]]}])");
  // Hold stops the time from its own callback, so the pass must end at exactly 0.1 and leave Same
  // for later.
  _ear->Then = [player = _player](auto& name) { name == "Hold" ? player->SetSpeed(0) : void(); };
  _player->SetSpeed(0);
  Step(3);
  EXPECT_THAT(TakeLog(), IsEmpty());

  _player->SetSpeed(1);
  Step(3, 0.3s);
  EXPECT_THAT(TakeLog(), ElementsAre("Begin", "Hold"));
  EXPECT_TRUE(_player->IsPlaying());
  EXPECT_EQ(_player->Time(), Duration(0.1));

  // The time is still 0.1: the first Evaluate gives Same but not Hold again, and the second finds
  // nothing left.
  _player->SetSpeed(1);
  _player->Evaluate();
  _player->Evaluate();
  EXPECT_THAT(TakeLog(), ElementsAre("Same"));
}

TEST_F(TimelinePlayerTest, AJumpGivesOnlyTheMarkerThatItLandsOn) {
  Play(R"([{"markers": [[0.5, "Over"], [1, "On"], [2, "End"]]}])");
  Step();
  _player->SetTime(1s);
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("On"));
}

TEST_F(TimelinePlayerTest, LoopsHoldsOrBeginsAgainFromItsStop) {
  Play(R"([{"markers": [[0, "Begin"], [0.5, "End"]]}])", R"(, "atEnd": "Loop")");
  // The second step would reach 0.6: End is given at 0.5, and the 0.1 left over runs on into the
  // next round.
  Step(2, 0.3s);
  EXPECT_THAT(TakeLog(), ElementsAre("Begin", "End", "Begin"));
  EXPECT_NEAR(_player->Time().count(), 0.1, 1e-9);

  _player->AtEnd = AtEnd::Hold;
  // From 0.1 the steps reach 0.4 and then the end at 0.5; the other two add nothing.
  Step(4, 0.3s);
  EXPECT_THAT(TakeLog(), ElementsAre("End"));

  _player->AtEnd = AtEnd::Stop;
  _player->OnStopped().Add([](Ref<TimelinePlayer> player) { player->Play(); });
  Step(2);
  EXPECT_THAT(TakeLog(), ElementsAre("stopped", "Begin"));
}

TEST_F(TimelinePlayerTest, AClipHearsItsWholeLife) {
  PlayDiary(0.2s, 0.5s);
  // The clip runs from 0.2 to 0.7, so 0.25 and 0.5 show it at 0.05 and 0.30. After the pause, 0.75
  // lies past its end, which is still shown as 0.50 before the clip is left.
  Step(2, 0.25s);
  _player->Pause();
  Step();
  _player->Play();
  Step(2, 0.25s);
  EXPECT_THAT(TakeLog(), ElementsAre("enter", "at 0.05", "at 0.30", "held", "going on", "at 0.50", "leave"));

  // Back at 0.3 the clip is entered anew. Resume does nothing later, as the player is then stopped
  // and not paused.
  _player->SetTime(0.3s);
  _player->Evaluate();
  _player->Stop();
  _player->Resume();
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("enter", "at 0.10", "leave", "ended", "stopped"));
}

TEST_F(TimelinePlayerTest, AClipThatOneFramePassesIsCalledAndDestroyingEndsQuietly) {
  PlayDiary(0.1s, 0.1s);
  // The first step goes from 0 to 0.3, past the whole clip from 0.1 to 0.2, which is still called
  // once, at its end.
  Step(2, 0.3s);
  _player->Owner().DestroyNow();
  EXPECT_THAT(TakeLog(), ElementsAre("enter", "at 0.10", "leave", "ended"));
}

TEST_F(TimelinePlayerTest, AnimatesAndSwitchesObjectsWhichStayAsItLeftThem) {
  Play(R"([{"keys": {"Star:position.x": [[0, 10], [1, 20]], "Star:scale": [[0.5, 0], [1, 2, "InQuad"]]}},
           {"type": "Host.ActivationTrack", "target": "Moon", "clips": [{"start": 0.25, "length": 0.25}, {"start": 0.9}]}])");
  Step();
  EXPECT_FALSE(Find("Moon")->IsActive());
  Step(14);
  EXPECT_TRUE(Find("Moon")->IsActive());
  // After 45 steps the time is 0.75, so x is 10 + 0.75 * 10 = 17.5. The scale is halfway between
  // its keys, which InQuad turns into 0.25, so it is 0.25 * 2 = 0.5.
  Step(30);
  EXPECT_FALSE(Find("Moon")->IsActive());
  EXPECT_FLOAT_EQ(X("Star"), 17.5f);
  EXPECT_FLOAT_EQ(Find("Star")->LocalScale().y, 0.5f);
  Await(_player->UntilStopped());
  EXPECT_EQ(X("Star"), 20);
  EXPECT_TRUE(Find("Moon")->IsActive());
}

TEST_F(TimelinePlayerTest, ANamedClipEasesInAtItsSpeedAndSendsItsEvents) {
  AddContent("Slide.clip.json",
             R"({"keys": {"Star:position.x": [[0, 8], [2, 24]]}, "events": [{"time": 1, "method": "Pause"}]})");
  Play(R"([{"clips": [{"clip": "Slide", "speed": 2, "easeIn": 1}]}])");
  EXPECT_EQ(_player->Length(), 1s);
  // The event at 1 s of the keys falls at 0.5 s of play and pauses it there, where the ease-in of
  // 1 s gives a weight of 0.5.
  StepFor(1s);
  EXPECT_TRUE(_player->IsPaused());
  EXPECT_FLOAT_EQ(X("Star"), 8);  // half of the way from its rest to 16
}

TEST_F(TimelinePlayerTest, JumpsLeaveThePoseThatPlayingWouldHaveLeft) {
  Play(
      R"([{"name": "Slide", "clips": [{"start": 1, "keys": {"position.x": [[0, 1], [1, 5]]}}]}, {"markers": [[3, "End"]]}])",
      R"(, "bindings": {"Slide": "Star"})");
  // The jump passes the clip from 1 to 2, but a pose is shown at its end all the same.
  _player->SetTime(2.5s);
  _player->Evaluate();
  EXPECT_EQ(X("Star"), 5);
  // Before its start the clip goes back to its first key, 1.
  _player->SetTime(0s);
  _player->Evaluate();
  EXPECT_EQ(X("Star"), 1);

  _player->Bind(*_player->Timeline()->FindTrack("Slide"), Find("Moon"));
  StepFor(2s);
  EXPECT_EQ(X("Moon"), 5);
  EXPECT_EQ(X("Star"), 1);
}

TEST_F(TimelinePlayerTest, OneThatBeginsLateInAFrameHasItsFirstPoseInThatFramesPicture) {
  auto popup = MakeTemplate(R"({"name": "Popup", "components": [
      {"type": "Host.TimelinePlayer", "timeline": {"tracks": [{"keys": {"scale": [[0, 0], [1, 1]]}}]}}]})");
  Play(R"([{"markers": [[0, "Open"]]}])");
  // The copy is made in the middle of a step, and its scale must be 0 by the end of that same
  // step.
  _ear->Then = [popup](auto&) { popup->Copy(); };
  Step();
  EXPECT_EQ(Find("Popup(Clone)")->LocalScale(), Vector3(0));
}

TEST_F(TimelinePlayerTest, InAnInterfaceAPositionIsTheAnchoredOne) {
  auto title = Spawn(R"({"components": [{"type": "Host.RectTransform", "size": [800, 600]}], "children": [
      {"name": "Title", "components": [{"type": "Host.RectTransform", "anchor": "top", "size": [10, 10]}, {"type": "Host.CanvasGroup"},
        {"type": "Host.TimelinePlayer", "timeline": {"tracks": [{"keys": {"position.y": [[0, 100], [1, -50]], "alpha": [[0, 0], [2, 1]]}}]}}]}]})")
                   ->Find("Title");
  StepFor(1s);
  EXPECT_EQ(title->Get<RectTransform>()->AnchoredPosition(), Vector2(0, -50));
  EXPECT_FLOAT_EQ(title->Get<CanvasGroup>()->Alpha(), 0.5f);
}

TEST_F(TimelinePlayerTest, AResponderMakesTheAuthoredCalls) {
  AddContent("Wait.timeline.json", R"({"length": 1, "tracks": [{"markers": [[0.5, "Rest"]]}]})");
  auto stage = Spawn(R"({"components": [{"type": "Host.TimelinePlayer", "timeline": "Wait"},
      {"type": "Host.SignalResponder", "responses": {"Rest": [{"method": "Pause"}]}}]})");
  // This is longer than the timeline's 1 s, so without the pause at 0.5 it would have stopped by
  // itself.
  StepFor(2s);
  EXPECT_TRUE(stage->Get<TimelinePlayer>()->IsPaused());
}

TEST_F(TimelinePlayerTest, MistakesInATimelineNameTheirPlace) {
  // "begin" is no field of a clip, so it is read as a setting of the content, and the message
  // names Host.Animation.
  for (auto [tracks, message] : std::initializer_list<std::pair<const char*, const char*>>{
           {R"([{"keys": {"scale": [[1, 0], [0, 1]]}}])", "tracks[0].keys.scale[1]: this key is earlier"},
           {R"([{"keys": {"scale": [[0, 0], [1, [1, 1]]]}}])", "not of the same kind"},
           {R"([{"clips": [{"begin": 1}]}])", "clips[0].begin: Host.Animation has no such field"},
           {R"([{"type": "Host.ActivationTrack", "clips": [{"type": "Host.Animation"}]}])", "takes no clip"},
           {R"([{"markers": [1]}])", "[time, signal] was expected"}})
    EXPECT_THAT(([&, tracks = tracks] { Play(tracks); }), testing::ThrowsMessage<JsonError>(HasSubstr(message)));
}

}  // namespace
}  // namespace Host
