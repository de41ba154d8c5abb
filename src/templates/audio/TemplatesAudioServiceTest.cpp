/*
 * Checks how sounds are started, awaited and cut short, using generated tones in place of real
 * recordings. The tests start sounds by key, reference or config through the audio service or a
 * round's voice, let them run, and read their state from Sounds. Cancel plays the part of the
 * caller's lifetime, which separates a cancelled wait from a sound that was merely stopped.
 */
#include "templates/audio/TemplatesAudioService.h"

#include "app/testing/ConnectedTest.h"
#include "host/testing/Ear.h"
#include "templates/audio/RoundVoice.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Templates;
using namespace testing;
using Ombrel::AudioService::SoundState;

struct TemplateAudio : Ombrel::Testing::ConnectedTest {
  TemplateAudio() {
    AddContent("Line.wav", ToneFile(1s));
    AddContent("Other.wav", ToneFile(2s));
    // The config brings its own mixer group, which differs from the UiSFX of a plain call, so the
    // first test can tell that the group was read from here.
    AddContent("Spoken.asset.json",
               R"({"type": "Ombrel.AudioService.SoundConfig", "_audioClip": "Line", "_audioMixerGroup": "Narrator"})");
    Services().Bind<TemplatesAudioService>();
    Services().Bind<RuntimeDataService>();
    Audio = Get<TemplatesAudioService>();
    // Sounds are kept in the order in which they start, so Sounds[0] is a test's first one and
    // back() its latest.
    Get<Ombrel::AudioService::AudioService>()->AddOnSoundPlayedCallback(
        [this](auto sound) { Sounds.push_back(sound); });
  }

  Injected<TemplatesAudioService> Audio;
  std::vector<TemplatesAudioService::Sound> Sounds;
  CancelSource Cancel;
};

TEST_F(TemplateAudio, PlaysClipsAndConfigsByKeyOrReferenceToTheirEnd) {
  std::pair<std::function<Task<>()>, MixerGroupNames> cases[] = {
      {[&] { return Audio->PlayAudioUntilDone("Line"); }, MixerGroupNames::UiSFX},
      {[&] { return Audio->PlayAudioUntilDone(AssetReference<AudioClip>("Line"), MixerGroupNames::Characters); },
       MixerGroupNames::Characters},
      {[&] { return Audio->PlaySoundConfigUntilDone("Spoken"); }, MixerGroupNames::Narrator},
      {[&] { return Audio->PlaySoundConfigUntilDone(TemplatesAudioService::ConfigReference("Spoken")); },
       MixerGroupNames::Narrator}};
  for (auto& [play, group] : cases) {
    Await(play());
    EXPECT_EQ(Sounds.back()->State(), SoundState::Complete);
    EXPECT_EQ(Sounds.back()->SoundConfig()->AudioMixerGroup(), group);
  }
  EXPECT_THAT(Sounds, SizeIs(4));
}

TEST_F(TemplateAudio, AMissingClipIsLoggedButAMissingConfigFails) {
  // The fixture gives no clip this label, so the lookup fails although the key exists. The await
  // still returns normally.
  Await(Audio->PlayAudioUntilDone("Line", {"round_7"}));
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(StartsWith("Failed to play audioClip. ")));
  EXPECT_ANY_THROW(Await(Audio->PlaySoundConfigUntilDone("Nothing")));

  Cancel.Cancel();
  EXPECT_FALSE(Await(Audio->PlayAudio("Line", {}, MixerGroupNames::UiSFX, {}, Cancel)));
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("No AudioClip with addressable key Line"));
}

TEST_F(TemplateAudio, CancellingAWaitStopsTheSoundWhileStoppingItJustEndsTheWait) {
  auto sound = Await(Audio->PlayAudio("Line"));
  auto wait = Audio->WaitUntilAudioIsDone(sound, Cancel);
  Cancel.Cancel();
  EXPECT_TRUE(wait.Failure().Is<OperationCancelledException>());
  EXPECT_EQ(sound->State(), SoundState::Stopped);

  sound = Await(Audio->PlayAudio("Line"));
  wait = Audio->WaitUntilAudioIsDone(sound);
  sound->Stop();
  EXPECT_TRUE(wait.IsDone() && !wait.Failure());

  // Unlike the cancel during a wait above, this one throws nothing and leaves the sound playing.
  Await(Audio->PlayAudioUntilDone("Line", {}, MixerGroupNames::UiSFX, {}, Cancel));  // cancelled before the wait
  EXPECT_EQ(Sounds.back()->State(), SoundState::Playing);
}

TEST_F(TemplateAudio, ARoundsVoiceReplacesItsLastLineAndFallsSilentWithTheRound) {
  auto voice = Services().Create<RoundVoice>(Cancel.Token());
  Await(voice->Replace("Line"));
  Await(voice->Replace("Other"));
  EXPECT_EQ(Sounds[0]->State(), SoundState::Stopped);
  EXPECT_EQ(Sounds[1]->State(), SoundState::Playing);
  // The tone of "Line" lasts one second, and Start hands back that length.
  EXPECT_NEAR(Await(voice->Start("Line", SoundEffect)).count(), 1, 0.01);

  auto line = voice->Say("Line");
  // The line must be playing before the cancel, or there would be no sound to stop.
  Step(5);
  Cancel.Cancel();
  EXPECT_TRUE(line.Failure().Is<OperationCancelledException>());
  EXPECT_EQ(Sounds.back()->State(), SoundState::Stopped);
  EXPECT_THROW(Await(voice->Say("Other")), OperationCancelledException);
}

}  // namespace
