#include "host/sound/AudioTrack.h"

#include "host/sound/Sounds.h"
#include "host/testing/Ear.h"
#include "host/testing/HostTest.h"
#include "host/timelines/TimelinePlayer.h"

namespace Host {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct AudioTrackTest : Testing::HostTest {
  AudioTrackTest() {
    AddContent("Bell.wav", Testing::ToneFile(2s));
    AddContent("Ring.timeline.json", R"({"length": 3, "tracks": [{"type": "Host.AudioTrack", "target": "", "clips": [
      {"clip": "Bell", "start": 0.5, "speed": 2, "easeIn": 0.5, "volume": 0.8}]}]})");
    player = Spawn(R"({"name": "Tower", "components": [
      {"type": "Host.AudioSource", "volume": 0.5}, {"type": "Host.TimelinePlayer", "timeline": "Ring"}]})")
                 ->Get<TimelinePlayer>();
  }
  static std::vector<SoundOrder> Heard() { return The<Sounds>().Orders(); }

  Testing::Ear ear;
  Ref<TimelinePlayer> player;
};

TEST_F(AudioTrackTest, PlaysItsSoundWholeAtTheClipsTimePitchAndWeight) {
  Step(1, 0.3s);
  EXPECT_THAT(ear.Take(), IsEmpty());
  Step(1, 0.3s);
  EXPECT_EQ(Heard().at(0).From, 0s);
  EXPECT_EQ(Heard().at(0).Speed, 2);
  EXPECT_FLOAT_EQ(Heard().at(0).Gain.Left, 0.5 * 0.8 * 0.2);

  EXPECT_EQ(StepUntil([] { return Heard().empty(); }), 60);
  StepFor(2s);
  EXPECT_THAT(ear.Take(), ElementsAre("Bell"));
}

TEST_F(AudioTrackTest, FollowsPausesJumpsAndTheStopOfItsPlayer) {
  StepFor(0.75s);
  player->Pause();
  StepFor(1s);
  EXPECT_THAT(Heard(), IsEmpty());
  player->Resume();
  Step();
  EXPECT_NEAR(Heard().at(0).From.count(), 0.5, 1e-6);

  player->SetTime(1.25s);
  Step();
  ASSERT_EQ(Heard().size(), 1);
  EXPECT_NEAR(Heard()[0].From.count(), 1.5, 1e-6);

  player->Stop();
  player->SetTime(1s);
  player->Evaluate();
  EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(AudioTrackTest, AnUnboundTrackIsHeardUntilItsPlayerGoes) {
  player->Bind(*player->Timeline()->Tracks()[0], nullptr);
  StepFor(1.1s);
  EXPECT_FLOAT_EQ(Heard().at(0).Gain.Left, 0.8);
  player->Owner().Destroy();
  Step();
  EXPECT_THAT(Heard(), IsEmpty());
}

}  // namespace
}  // namespace Host
