/*
 * Drives tweens by hand, frame by frame, and compares positions with values worked out from the
 * elapsed time. `Step(n)` makes n frames of 1/60 s unless a frame length is given, so 30 frames
 * are half a second. Callbacks write to the log, which shows whether they ran and in what order;
 * `TakeLog` also empties it, so each check sees only what came since the last.
 */
#include "host/tweens/Tweens.h"

#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre;
using Tweens::Along;

Callback<> Say(std::string text) {
  return [=] { Log::Info(text); };
}

class TweensTest : public Testing::HostTest {
 protected:
  // Linear, so that half the time is half the way and the expected numbers can be read off.
  Tween Slide(float to, Duration length) { return Tweens::Move(_tile, Along::X, to, length).With(Ease::Linear); }
  float X() { return _tile->Position().x; }

  Ref<SceneObject> _tile = SceneObject::Create("Tile");
};

TEST(EaseTest, EveryEaseRunsFrom0To1WithoutALeap) {
  for (auto ease : MembersOf<Ease>()) {
    EXPECT_EQ(Eased(ease, 0), 0) << NameOf(ease);
    EXPECT_EQ(Eased(ease, 1), 1) << NameOf(ease);
    // Neighbours a thousandth apart may differ by 0.05 at most; `Step` is left out of this walk.
    for (int i = 0; i < 1000 && ease != Ease::Step; ++i)
      ASSERT_NEAR(Eased(ease, i / 1000.f), Eased(ease, (i + 1) / 1000.f), 0.05) << NameOf(ease) << " at " << i;
  }
  for (auto [ease, value] : {std::pair{Ease::InQuad, 0.0625},
                             {Ease::OutQuad, 0.4375},
                             {Ease::InOutCubic, 0.0625},
                             {Ease::OutQuint, 0.7627},
                             {Ease::InBack, -0.0641},
                             {Ease::OutBounce, 0.4727}})
    EXPECT_NEAR(Eased(ease, 0.25f), value, 1e-4) << NameOf(ease);
}

TEST_F(TweensTest, ReadsItsStartAfterTheDelayAndEndsOnTimeOnItsTarget) {
  auto move = Tweens::Move(_tile, {10, 0.1f, 0}, 0.5s).After(0.25s);
  move.OnComplete([move] { Log::Info("active: {0}", move.IsActive()); }).OnKilled(Say("killed"));
  // Moved after the tween was made but within its delay, so the way runs from 2 and not from 0.
  _tile->SetPosition({2, 0, 0});
  _tile->SetActive(false);
  Step(30);
  // After 0.5 s, 0.25 s of the delay and half the way are over. The default ease stands at 0.75
  // there: 2 + 8 * 0.75 = 8.
  EXPECT_FLOAT_EQ(X(), 8);
  // Delay and length make 0.75 s or 45 frames, of which 30 have gone.
  EXPECT_EQ(StepUntil([done = move.Done()] { return done.IsDone(); }), 15);
  EXPECT_EQ(_tile->Position(), Vector3(10, 0.1f, 0));
  EXPECT_THAT(TakeLog(), ElementsAre("active: true"));
  EXPECT_FALSE(move.IsActive());
}

TEST_F(TweensTest, OfTwoOnOnePropertyTheLaterWinsAndBothComplete) {
  Slide(10, 1s).OnComplete(Say("first"));
  Slide(-10, 1s).OnComplete(Say("second"));
  StepFor(1s);
  EXPECT_EQ(X(), -10);
  EXPECT_THAT(TakeLog(), ElementsAre("first", "second"));
}

TEST_F(TweensTest, KillingAndDestroyingReleaseWhoeverWaits) {
  auto killed = Slide(10, 1s).OnComplete(Say("complete")).OnKilled(Say("killed")).Done();
  auto spared = TweenSequence().Then(Tweens::Scale(_tile, 2, 1s)).OnComplete(Say("complete")).OnKilled(Say("killed"));
  Step(30);
  // Only the slide counts. The scale is a step, and the sequence that holds it has no target of
  // its own.
  EXPECT_EQ(Tweens::KillAllOf(_tile), 1);
  EXPECT_TRUE(killed.IsDone());
  Step();
  EXPECT_FLOAT_EQ(X(), 5);
  EXPECT_TRUE(spared.IsPlaying());

  _tile->Destroy();
  EXPECT_EQ(StepUntil([done = spared.Done()] { return done.IsDone(); }), 1);
  // The one entry comes from the slide: a sequence whose target is gone ends without either
  // callback.
  EXPECT_THAT(TakeLog(), ElementsAre("killed"));
}

TEST_F(TweensTest, Length0SetsTheValueAtOnceUnlessItHasToWait) {
  Slide(1, 0s).OnComplete(Say("complete"));
  EXPECT_EQ(X(), 1);
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("complete"));
  // Relative to 1, this leaves x at 3, the first value expected below.
  EXPECT_TRUE(Slide(2, 0s).Relative().Done().IsDone());

  // Both slides below have length 0 and must give up the value they set when made, the one for its
  // delay, the other because it becomes a step. So x is 3 now, 7 after 0.1 s and 8 after 0.2 s.
  Slide(7, 0s).After(0.1s);
  TweenSequence().Wait(0.2s).Then(Slide(8, 0s));
  for (float x : {3, 7, 8}) {
    EXPECT_EQ(X(), x);
    Step(6);
  }
}

TEST_F(TweensTest, ASequenceCarriesOvershootIntoItsNextSteps) {
  TweenSequence()
      .Then(Slide(10, 0.1s).OnComplete(Say("there")))
      .Call(Say("between"))
      .Wait(0.1s)
      .Then(Slide(0, 0.2s))
      .Repeated(2)
      .OnComplete(Say("complete"));
  // A round lasts 0.4 s. At 0.3 s the slide back from 10 is half done, though this one frame also
  // crossed the first slide, the call and the wait.
  Step(1, 0.3s);
  EXPECT_FLOAT_EQ(X(), 5);
  // Brings the time to 0.8 s, the end of the second round.
  Step(2, 0.25s);
  EXPECT_EQ(X(), 0);
  EXPECT_THAT(TakeLog(), ElementsAre("there", "between", "there", "between", "complete"));
}

TEST_F(TweensTest, ASequenceCanBeCompletedOrKillItself) {
  TweenSequence().Then(Slide(1, 1s)).Then(Slide(2, 1s)).OnComplete(Say("complete")).Complete();
  EXPECT_EQ(X(), 2);
  TweenSequence sequence;
  // The first frame of 0.3 s would reach past every step, but the kill at 0.1 s stops the walk, so
  // the slide to 4 never writes.
  sequence.Then(Slide(3, 0.1s)).Call([sequence] { sequence.Kill(); }).Then(Slide(4, 0.1s)).OnComplete(Say("too"));
  Step(2, 0.3s);
  EXPECT_EQ(X(), 3);
  EXPECT_THAT(TakeLog(), ElementsAre("complete"));
}

TEST_F(TweensTest, RoundsBeginAgainOrTurnBack) {
  auto endless = Slide(10, 0.4s).Repeated(Tween::Endless);
  // 0.9 s is two rounds of 0.4 s and a quarter of the third.
  Step(3, 0.3s);
  EXPECT_FLOAT_EQ(X(), 2.5f);
  endless.Complete();

  // Starts from 10, where completing the endless one left x. At 0.3 s it is halfway from 20 to 40,
  // at 0.6 s on its way back at 20, and from 0.8 s at its start again.
  TweenSequence().Then(Slide(20, 0.2s)).Then(Slide(40, 0.2s)).BackAndForth(2);
  for (float x : {30, 20, 10}) {
    Step(1, 0.3s);
    EXPECT_FLOAT_EQ(X(), x);
  }
}

TEST_F(TweensTest, PauseAllSparesLaterOnesAndEndsWithTheScene) {
  _tile->SurviveSceneLoads();
  auto held = Slide(10, 1s), paused = Slide(10, 1s);
  paused.Pause();
  Tweens::PauseAll();
  Await(Tweens::Scale(_tile, 2, 0.1s).Done());
  EXPECT_EQ(X(), 0);

  // Opening a scene lifts the hold but not the pause, which belongs to the tween alone.
  OpenScene(R"({"objects": []})");
  held.SetSpeed(2);
  Step(15);
  // 15 frames at double speed are 0.5 s of the way.
  EXPECT_FLOAT_EQ(X(), 5);
  EXPECT_TRUE(paused.IsActive() && !paused.IsPlaying());
}

TEST_F(TweensTest, ALateUnscaledOneHasTheLastWordWhileTimeStandsStill) {
  The<Frames>().TimeScale = 0;
  Slide(10, 1s).Late().Unscaled();
  // Made later, so without `Late` on the other its turn would come second. With time at a stand it
  // stays at its start.
  Slide(-10, 1s);
  Step(30);
  EXPECT_FLOAT_EQ(X(), 5);
}

TEST_F(TweensTest, EachKindPassesItsMiddleAndEndsWhereItShould) {
  using Reader = Vector3 (Transform::*)() const;
  struct Case {
    std::function<Tween(Ref<SceneObject>)> Start;
    Reader Read;
    Vector3 Middle, End;
  };
  using namespace Tweens;
  Reader position = &Transform::Position, angles = &Transform::LocalAngles;
  // Middles stand for 0.5 s of 1 s. The snapped move passes 1.3, rounded to 1, and ends at 2.6,
  // rounded to 3. The shake's second swing is 40 * 0.75 backwards, so 330 degrees. The punch with
  // vibrato 0 still gets its two swings. The last path is 4 long, so its middle lies on the upward
  // piece, heading 90 degrees.
  std::vector<Case> cases{
      {[](auto o) { return Jump(o, {4, 0, 0}, 3, 1s); }, position, {2, 3, 0}, {4, 0, 0}},
      {[](auto o) { return MoveLocal(o, {2.6f, 0, 0}, 1s).Snapped(); }, position, {1, 0, 0}, {3, 0, 0}},
      {[](auto o) { return Move(o, {8, 0, 0}, 1s).With(Curve({{0, 0}, {0.5, 2}, {1, 1}})); },
       position,
       {16, 0, 0},
       {8, 0, 0}},
      {[](auto o) { return TurnLocal(o, FromEuler({0, 0, 300}), 1s); }, angles, {0, 0, 330}, {0, 0, 300}},
      {[](auto o) { return SpinLocal(o, {0, 0, 400}, 1s); }, angles, {0, 0, 200}, {0, 0, 40}},
      {[](auto o) { return PunchScale(o, {1, 1, 0}, 1s, 0, 0); }, &Transform::LocalScale, {2, 2, 1}, {1, 1, 1}},
      {[](auto o) { return ShakeRotation(o, {40, 0, 0}, 1s, 4, 0); }, angles, {330, 0, 0}, {0, 0, 0}},
      {[](auto o) { return Follow(o, {{0, 0, 0}}, 1s, {.IsCurved = true, .TurnsAlong = true}); }, position, {}, {}},
      {[](auto o) { return Follow(o, {{1, 1, 5}, {2, 0, 5}}, 1s, {.IsCurved = true, .KeepsDepth = true}); },
       position,
       {1, 1, 0},
       {2, 0, 0}},
      {[](auto o) { return Follow(o, {{1, 0, 0}, {1, 3, 0}}, 1s, {.TurnsAlong = true}); },
       angles,
       {0, 0, 90},
       {0, 0, 90}},
  };
  for (std::size_t i = 0; i < cases.size(); ++i) {
    auto object = SceneObject::Create("");
    // Sets the ease alone: the case with a curve keeps it and passes 2 * 8 = 16.
    cases[i].Start(object).With(Ease::Linear);
    for (auto expected : {cases[i].Middle, cases[i].End}) {
      Step(30);
      EXPECT_LT(glm::distance((*object.*cases[i].Read)(), expected), 1e-2) << "case " << i;
    }
  }
}

TEST_F(TweensTest, APathReportsEachWaypointOnceAndInOrder) {
  Tweens::Follow(_tile, {{1, 0, 0}, {1, 0, 0}, {2, 0, 0}, {10, 0, 0}}, 1s,
                 {.OnWaypoint = [](int index) { Log::Info("{0}", index); }})
      .With(Ease::Linear);
  Step(1, 0.3s);
  EXPECT_FLOAT_EQ(X(), 3);
  // The path is 10 long, so 0.3 s reaches x = 3. The doubled point at 1 counts as two waypoints.
  EXPECT_THAT(TakeLog(), ElementsAre("0", "1", "2", "3"));
  StepFor(1s);
  EXPECT_THAT(TakeLog(), ElementsAre("4"));
}

TEST_F(TweensTest, AFailingWriteIsLoggedOnceAndEndsTheTween) {
  auto tween = Tweens::Between(0.f, 1, 1s, [](float) { throw Exception("broken"); });
  Step(3);
  // Three frames, one entry: the first failure ends the tween, so no later frame writes again.
  EXPECT_EQ(TakeLog().size(), 1);
  EXPECT_FALSE(tween.IsActive());
}

}  // namespace
}  // namespace Host
