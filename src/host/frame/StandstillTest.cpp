/*
 * Checks that a standstill freezes what had begun, lets new things run, and ends with its last
 * holder or with the scene. A sound, a timeline, a tween and a wait of one second each are started
 * together, and the tests ask which are over.
 */
#include "host/frame/Standstill.h"

#include "host/sound/AudioSource.h"
#include "host/testing/Ear.h"
#include "host/testing/HostTest.h"
#include "host/timelines/TimelinePlayer.h"
#include "host/tweens/Tweens.h"

namespace Host {
namespace {

using testing::Each;

struct Mill final : Component {
  void OnUpdate() override { ++Turns; }
  int Turns = 0;
};

Task<> Wait(Duration time) { co_await Delay(time); }

struct StandstillTest : Testing::HostTest {
  StandstillTest() { AddContent("Bell.wav", Testing::ToneFile(1s)); }

  // Things that take a second each, and tell whether they are over.
  std::vector<std::function<bool()>> BeginAll() {
    auto object = Spawn(R"({"components": [{"type": "Host.AudioSource", "clip": "Bell"},
                                           {"type": "Host.TimelinePlayer", "timeline": {"length": 1}}]})");
    auto sound = object->Get<AudioSource>();
    sound->Play();
    auto tween = Tweens::Scale(object, 2, 1s);
    auto wait = Wait(1s);
    // A paused sound isn't playing either, so being over takes both tests.
    return {[sound] { return !sound->IsPlaying() && !sound->IsPaused(); },
            [player = object->Get<TimelinePlayer>()] { return player->IsStopped(); },
            [tween] { return !tween.IsActive(); }, [wait] { return wait.IsDone(); }};
  }
  static std::vector<bool> Ends(const std::vector<std::function<bool()>>& things) {
    std::vector<bool> ends;
    for (auto& isOver : things) ends.push_back(isOver());
    return ends;
  }

  SceneHold Hold;
};

TEST_F(StandstillTest, WhatHasBegunGoesOnWhereItWasAndWhatBeginsMeanwhileRuns) {
  auto mill = SceneObject::Create("Mill")->Add<Mill>(), clock = SceneObject::Create("Clock")->Add<Mill>();
  // Surviving scene loads keeps the clock out of the hold, which covers the current scene only.
  clock->Owner().SurviveSceneLoads();
  auto older = BeginAll();
  StepFor(0.5s);
  Duration time = The<Standstill>().SceneTime();

  Hold.Set(true);
  auto newer = BeginAll();
  StepFor(30s);
  EXPECT_THAT(Ends(older), Each(false));
  EXPECT_THAT(Ends(newer), Each(true));
  // Half a second at 60 frames a second is 30 turns. The mill stops there, while the clock turns
  // for 30 more seconds, or 1800 frames.
  EXPECT_EQ(std::pair(mill->Turns, clock->Turns), std::pair(30, 30 + 30 * 60));
  EXPECT_EQ(The<Standstill>().SceneTime(), time);

  Hold.Set(false);
  // 0.5 s and 0.45 s fall short of the full second; the next 0.1 s passes it.
  StepFor(0.45s);
  EXPECT_THAT(Ends(older), Each(false));
  StepFor(0.1s);
  EXPECT_THAT(Ends(older), Each(true));
}

TEST_F(StandstillTest, ItLastsAsLongAsAnybodyHoldsTheScene) {
  auto wait = Wait(1s);
  SceneHold other;
  // Setting the same value again doesn't count twice, so only `other` holds after the loop.
  for (bool isOn : {true, true, false}) Hold.Set(isOn), other.Set(true);
  StepFor(5s);
  EXPECT_FALSE(wait.IsDone());
  other.Set(false);
  EXPECT_FALSE(The<Standstill>().IsOn());

  Hold.Set(true);
  OpenScene(R"({"objects": []})");
  EXPECT_FALSE(The<Standstill>().IsOn());
  // This begins a new standstill. Hold took part in the one that the scene ended, so switching it
  // off leaves this one on.
  other.Set(true);
  Hold.Set(false);
  EXPECT_TRUE(The<Standstill>().IsOn());
}

}  // namespace
}  // namespace Host
