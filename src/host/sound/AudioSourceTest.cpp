#include "host/sound/AudioSource.h"

#include "host/cameras/Camera.h"
#include "host/sound/Sounds.h"
#include "host/testing/Ear.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::Each;
using testing::ElementsAre;
using Testing::Tone;

struct AudioSourceTest : Testing::HostTest {
  AudioSourceTest() {
    AddContent("Bell.wav", Testing::ToneFile(1s));
    source =
        Spawn(R"({"name": "Tower", "components": [{"type": "Host.AudioSource", "clip": "Bell"}]})")->Get<AudioSource>();
    source->Completed.Add([this] { ++completions; });
  }
  int FramesToSilence() {
    return StepUntil([&] { return !source->IsPlaying(); });
  }

  Testing::Ear ear;
  Ref<AudioSource> source;
  int completions = 0;
};

TEST_F(AudioSourceTest, CompletesAfterItsLengthInFrameTimeButNotWhenStopped) {
  source->Play();
  EXPECT_TRUE(source->IsPlaying());
  EXPECT_EQ(FramesToSilence(), 60);
  EXPECT_EQ(completions, 1);

  source->Play();
  StepFor(0.4s);
  EXPECT_EQ(source->SamplePosition(), 3200);
  source->Stop();
  source->Resume();
  EXPECT_FALSE(source->IsPlaying());
  EXPECT_EQ(source->Time(), 0s);
  StepFor(1s);
  EXPECT_EQ(completions, 1);
  EXPECT_THAT(ear.Take(), ElementsAre("Bell", "Bell"));
}

TEST_F(AudioSourceTest, PitchTimeScaleAndStartTimeRuleHowLongItTakes) {
  struct Case {
    float Pitch;
    double TimeScale;
    Duration Start;
    int Frames;
  };
  for (auto each : {Case{2, 1, 0s, 30}, Case{1, 0.5, 0s, 120}, Case{1, 1, 0.75s, 15}}) {
    source->SetPitch(each.Pitch);
    The<Frames>().TimeScale = each.TimeScale;
    source->SetTime(each.Start);
    source->Play();
    EXPECT_EQ(FramesToSilence(), each.Frames);
  }
}

TEST_F(AudioSourceTest, TheLongFrameInWhichItBeginsDoesNotCount) {
  The<Frames>().On(Phase::Update).Add([this] { source->Play(); });
  Step(1, 0.3s);
  EXPECT_EQ(source->Time(), 0s);
}

TEST_F(AudioSourceTest, PlayGoesOnAfterAPauseAndOtherwiseStartsOver) {
  source->Play();
  StepFor(0.5s);
  source->Pause();
  EXPECT_FALSE(source->IsPlaying());
  StepFor(2s);
  source->Play();
  EXPECT_NEAR(source->Time().count(), 0.5, 1e-6);
  EXPECT_THAT(ear.Take(), ElementsAre("Bell"));

  source->Play();
  EXPECT_EQ(FramesToSilence(), 60);
  EXPECT_EQ(completions, 1);
}

TEST_F(AudioSourceTest, PlaysUntilItsLastOneShotHasEnded) {
  source->Play();
  StepFor(0.5s);
  source->PlayOneShot(Tone("Chime", 1s));
  EXPECT_EQ(FramesToSilence(), 60);
  EXPECT_EQ(completions, 1);
  EXPECT_THAT(ear.Take(), ElementsAre("Bell", "Chime"));
}

TEST_F(AudioSourceTest, ALoopFallsBackUntilItsObjectIsSwitchedOff) {
  source->SetFields({{"loops", true}, {"playsWhenEnabled", true}});
  source->Play();
  StepFor(2.25s);
  EXPECT_EQ(source->SamplePosition(), 2000);

  source->Owner().SetActive(false);
  source->Play();
  EXPECT_FALSE(source->IsPlaying());
  source->Owner().SetActive(true);
  EXPECT_TRUE(source->IsPlaying());
  source->Owner().Destroy();
  Step();
  EXPECT_TRUE(The<Sounds>().Orders().empty());
  EXPECT_EQ(completions, 0);
}

TEST_F(AudioSourceTest, TheSpectrumShowsWhatPlays) {
  std::array<float, 64> bands;
  source->SetClip(Tone("Whistle", 1s, 750));
  source->Play();
  StepFor(0.2s);
  for (auto window : MembersOf<SpectrumWindow>()) {
    source->GetSpectrum(bands, 0, window);
    EXPECT_NEAR(bands[2], 0.5, 0.02) << NameOf(window);
    EXPECT_LT(bands[6], 0.01) << NameOf(window);
  }
  source->Pause();
  source->GetSpectrum(bands, 0, SpectrumWindow::Rectangular);
  EXPECT_THAT(bands, Each(0));
}

TEST_F(AudioSourceTest, ASpatialSourceIsHeardFromItsSideOfTheScreen) {
  auto camera = SceneObject::Create("Camera")->Add<Camera>();
  source->Owner().SetPosition(camera->ViewportToWorld({0.75, 0.5, 10}));
  source->SetSpatialBlend(1);
  source->Play();
  auto gain = The<Sounds>().Orders().at(0).Gain;
  EXPECT_NEAR(gain.Left, 0.5, 1e-3);
  EXPECT_EQ(gain.Right, 1);
}

}  // namespace
}  // namespace Host
