/*
 * Checks the audio service from outside: which instance a request gives, when sounds end, what
 * their listeners are told and which levels reach the mixer. Time moves in steps of 1/60 s, so
 * lengths are compared as exact numbers of frames. One fixture only binds the service; the other
 * adds the built-in content and initializes it. Sounds started through the fixture's `Play` note
 * their ends in `ends`, whose order shows the order of the callbacks.
 */
#include "app/audio/AudioService.h"

#include "app/audio/AudioMixerHandler.h"
#include "app/audio/AudioServiceExceptions.h"
#include "app/audio/AudioServiceInstaller.h"
#include "app/util/AsyncExtensions.h"
#include "content/BuiltInContent.h"
#include "host/assets/Resources.h"
#include "host/frame/Chance.h"
#include "host/sound/Sounds.h"
#include "host/testing/Ear.h"
#include "host/testing/HostTest.h"

namespace Ombrel::AudioService {
namespace {

using namespace Host;
using enum MixerGroupNames;
using Host::Testing::Tone;
using testing::ElementsAre;
using testing::IsEmpty;
using Sound = Shared<SoundPlayInstance>;

// Stops short of `Initialize`, for tests of what happens before it or with another mixer.
struct UnreadyAudioServiceTest : Host::Testing::HostTest {
  UnreadyAudioServiceTest() {
    AudioServiceInstaller::InstallBindings(Services());
    audio = Services().Resolve<AudioService>();
  }
  // Needs the root object that `Initialize` makes.
  std::vector<Ref<SceneObject>> SoundObjects() { return Find("AudioMixerRootObject")->Children(); }

  Injected<AudioService> audio;
  Shared<AudioClip> bell = Tone("Bell", 1s), horn = Tone("Horn", 1s);
  Host::Testing::Ear ear;
};

struct AudioServiceTest : UnreadyAudioServiceTest {
  AudioServiceTest() {
    The<Resources>().AddFolders(BuiltInContent());
    Await(audio->Initialize(Snapshots::Activity));
  }

  // Its ends are noted under its name.
  Sound Play(Shared<AudioClip> clip, const SoundSettings& settings = {}) {
    auto sound = audio->PlaySound(clip, settings);
    sound->AddSoundCompleteListener([=, this](Sound) { ends.push_back(clip->Name() + " complete"); })
        .AddSoundStoppedListener([=, this](Sound) { ends.push_back(clip->Name() + " stopped"); });
    return sound;
  }
  int FramesToNextEnd() {
    // The size is taken at the call, so ends noted earlier don't count.
    return StepUntil([&, before = ends.size()] { return ends.size() > before; });
  }

  Lines ends;
};

TEST_F(AudioServiceTest, ADelayedQuickFadingSoundEndsOnTimeAndLeavesItsObjectToTheNext) {
  auto sound = Play(Tone("Story", 3s), {.Delay = 0.5s, .MinPitch = 1.5, .MaxPitch = 1.5, .FadeOut = 0.6s});
  auto object = Find("AudioMixerRootObject/Story");
  // At pitch 1.5 the 3 s of the clip last 2 s, and the delay adds 0.5 s.
  EXPECT_EQ(sound->Duration(), 2.5s);
  // The fade shrinks with the pitch as well: 0.6 / 1.5 = 0.4 s.
  EXPECT_NEAR(object->Get<TimelinePlayer>()->Timeline()->FindTrack("Audio Track")->Clips()[0]->EaseOut.count(), 0.4,
              1e-6);

  StepFor(0.4s);
  // At 0.4 s the delay of 0.5 s still runs.
  EXPECT_THAT(ear.Take(), IsEmpty());
  // 2.5 s are 150 frames, and 0.4 s of them, 24 frames, have passed.
  EXPECT_EQ(FramesToNextEnd(), 150 - 24);
  EXPECT_THAT(ear.Take(), ElementsAre("Story"));
  EXPECT_THAT(ends, ElementsAre("Story complete"));
  // The object is renamed and kept, so the bell below takes it over instead of adding a second
  // child.
  EXPECT_EQ(object->Name(), "UnusedSoundObject");

  Play(bell);
  EXPECT_THAT(SoundObjects(), ElementsAre(object));
  EXPECT_EQ(object->Name(), "Bell");
}

TEST_F(AudioServiceTest, AKeptInstanceNeverTouchesTheSoundThatTookItsPlace) {
  auto kept = Play(bell);
  FramesToNextEnd();
  Play(horn);
  // The horn now plays on the object that the bell had. Any of these calls would disturb it if the
  // ended instance still held on to its timeline sound.
  kept->Stop();
  kept->Pause();
  kept->Restart(true);
  kept->SetVolume(0);
  // An instance that has completed calls a late complete listener at once, and a late stopped
  // listener not at all.
  kept->AddSoundStoppedListener([&](Sound) { ends.push_back("late stop"); }).AddSoundCompleteListener([&](Sound) {
    ends.push_back("late completion");
  });

  EXPECT_EQ(Find<AudioSource>("Horn")->Volume(), 1);
  // The full 60 frames also show that the late completion was noted before the count began; noted
  // during it, it would have ended the count early.
  EXPECT_EQ(FramesToNextEnd(), 60);
  EXPECT_THAT(ends, ElementsAre("Bell complete", "late completion", "Horn complete"));
}

TEST_F(AudioServiceTest, TheMultiPlayRuleDecidesAboutEqualSounds) {
  using enum MultiPlayHandlingType;
  // `IsSame` tells whether the second request gives the first instance, and `FirstIsAt` where the
  // first stands after that request.
  struct Case {
    SoundSettings First, Second;
    bool IsSame;
    Duration FirstIsAt;
  };
  int played = 0;
  audio->AddOnSoundPlayedCallback([&](Sound) { ++played; });
  // In order: default settings restart the sound; an ignored repeat leaves it at 0.5 s; multiple
  // play adds a second; another volume or another group makes it a different sound; and a delay of
  // -1 s with volume 2 counts as equal to the defaults, so it restarts.
  for (auto& each :
       {Case{{}, {}, true, 0s}, Case{{.MultiPlay = IgnoreMultiple}, {.MultiPlay = IgnoreMultiple}, true, 0.5s},
        Case{{.MultiPlay = PlayMultiple}, {.MultiPlay = PlayMultiple}, false, 0.5s},
        Case{{}, {.Volume = 0.5}, false, 0.5s}, Case{{}, {.MixerGroup = Narrator}, false, 0.5s},
        Case{{.Delay = -1s, .Volume = 2}, {}, true, 0s}}) {
    auto first = audio->PlaySound(bell, each.First);
    StepFor(0.5s);
    EXPECT_EQ(audio->PlaySound(bell, each.Second) == first, each.IsSame);
    EXPECT_NEAR(first->Time().count(), each.FirstIsAt.count(), 1e-6);
    // The callback hears only of new sounds, so a restart leaves the count at 1.
    EXPECT_EQ(std::exchange(played, 0), each.IsSame ? 1 : 2);
    // A bell left over from this case could be matched by the next one.
    audio->StopAllSounds();
  }
}

TEST_F(AudioServiceTest, AuthoredConfigsAreToldApartByIdentity) {
  AddContent("Bell.wav", Host::Testing::ToneFile(1s));
  for (auto file : {"Near.asset.json", "Far.asset.json"})
    AddContent(file, R"({"type": "Ombrel.AudioService.SoundConfig", "_audioClip": "Bell", "_delay": 1})");
  // Two assets with the same contents, so that only their identity tells them apart.
  auto near = The<Resources>().Load<SoundConfig>("Near"), far = The<Resources>().Load<SoundConfig>("Far");
  auto sound = audio->PlaySound(near);
  EXPECT_EQ(sound->Duration(), 2s);
  EXPECT_NE(audio->PlaySound(far), sound);
  EXPECT_EQ(audio->PlaySound(near), sound);
  // Asked for by clip and settings, both configs match. The active sounds are searched in the
  // order they started, so the one of `near` is given.
  EXPECT_EQ(audio->PlaySound(near->AudioClip(), {.Delay = 1s}), sound);
}

TEST_F(AudioServiceTest, ALoopWaitsItsDelayEveryRoundAndKeepsItsFirstLength) {
  for (auto [loop, secondPitch] : {std::pair{LoopType::SetPitch, 2.f}, {LoopType::RandomPitch, 1.f}}) {
    // The first pitch is 2, so the bell lasts 0.5 s and a round 0.25 + 0.5 = 0.75 s, or 45 frames.
    The<Chance>().Script({2});
    // The random loop draws again for its second round. At pitch 1 the bell needs 1 s, yet the
    // round below still takes 45 frames.
    if (loop == LoopType::RandomPitch) The<Chance>().Script({1});
    auto sound = Play(bell, {.Loop = loop, .Delay = 0.25s, .MinPitch = 1, .MaxPitch = 2});
    EXPECT_EQ(FramesToNextEnd(), 45);
    EXPECT_EQ(sound->CurrentPitch(), secondPitch);

    // Stops the loop from inside its own completion: the second round notes a completion and then
    // a stop, and the 2 s that follow add nothing.
    sound->AddSoundCompleteListener([](Sound self) { self->Stop(); });
    EXPECT_EQ(FramesToNextEnd(), 45);
    StepFor(2s);
    EXPECT_THAT(std::exchange(ends, {}), ElementsAre("Bell complete", "Bell complete", "Bell stopped"));
    EXPECT_THAT(ear.Take(), ElementsAre("Bell", "Bell"));
  }
}

TEST_F(AudioServiceTest, ASoundAskedForAgainByItsOwnListenerPlaysAgain) {
  // The first bell is still listed while this listener runs, so without the check of `HasEnded`
  // the ended instance would be given back. The inner bell gets no such listener, so the chain
  // ends after two.
  Play(bell)->AddSoundCompleteListener([&](Sound) { Play(bell); });
  StepFor(2s);
  EXPECT_THAT(ends, ElementsAre("Bell complete", "Bell complete"));
}

TEST_F(AudioServiceTest, StoppedListenersMayStopAndStartOthers) {
  // The sounds below have default settings, which put them into AmbientSFX, so both ways reach the
  // same three.
  std::function<void()> stops[] = {[&] { audio->StopAllSounds(); }, [&] { audio->StopMixerChannel(AmbientSFX); }};
  for (auto& stop : stops) {
    auto first = Play(bell), second = Play(horn), last = Play(Tone("Drum", 1s));
    last->Pause();
    // The drum is the newest and is stopped first. Its listener then stops the bell before the
    // horn, against the order of the loop, and starts another bell that the loop must leave alone.
    last->AddSoundStoppedListener([&](Sound) {
      first->Stop();
      second->Stop();
      Play(bell);
    });
    stop();
    StepFor(1s);
    EXPECT_THAT(std::exchange(ends, {}), ElementsAre("Drum stopped", "Bell stopped", "Horn stopped", "Bell complete"));
    // The new bell takes an object that the stops have freed, so three are enough in both rounds.
    EXPECT_EQ(SoundObjects().size(), 3);
  }
}

TEST_F(AudioServiceTest, AGroupsOwnPauseOutlastsTheSystemsAndSparesLaterSounds) {
  Play(bell, {.MixerGroup = Narrator});
  Play(horn);
  audio->SetPaused(true);
  audio->PauseMixerChannel(Narrator, true);
  // Started after both pauses and held by neither, so its 2 s run out in 120 frames.
  Play(Tone("Popup", 2s), {.MixerGroup = Narrator});
  EXPECT_EQ(FramesToNextEnd(), 120);

  // Lets only the horn go on; the bell is still held by the pause of its own group.
  audio->SetPaused(false);
  StepFor(2s);
  EXPECT_THAT(ends, ElementsAre("Popup complete", "Horn complete"));
  audio->PauseMixerChannel(Narrator, false);
  // The bell was paused before its first frame, so its whole second is left.
  EXPECT_EQ(FramesToNextEnd(), 60);
}

TEST_F(AudioServiceTest, TheGroupsVolumeActsTwiceAndSnapshotsComeOnTop) {
  audio->SetMixerChannelVolume(Characters, 0.5);
  // 20 * log10(0.5) is about -6.02.
  EXPECT_NEAR(The<Resources>().Load<Mixer>("AudioService_AudioMixer")->Level("Characters_Volume").value(), -6.02, 0.01);
  Play(bell, {.MixerGroup = Characters, .Volume = 0.8});
  audio->TransitionToSnapshot(Snapshots::Pause, 0.5s);
  StepFor(0.25s);
  // 0.8 comes from the sound, 0.5 twice from its group, and the last 0.5 from the snapshot, 0.25 s
  // into its blend of 0.5 s.
  EXPECT_NEAR(The<Sounds>().Orders().at(0).Gain.Left, 0.8 * 0.5 * 0.5 * 0.5, 1e-4);
}

TEST_F(AudioServiceTest, TheAppsMixerHasEveryGroupLevelAndSnapshot) {
  for (auto snapshot : MembersOf<Snapshots>()) audio->TransitionToSnapshot(snapshot, 0s);
  for (auto group : MembersOf<MixerGroupNames>()) {
    audio->SetMixerChannelVolume(group, 0);
    // 0 is written as -80 dB and reads back as 0.0001. A group that the mixer lacks would read as
    // 0.
    EXPECT_FLOAT_EQ(audio->GetMixerGroupVolume(group), 0.0001);
  }
  // A missing group or snapshot is only logged, so it takes the empty log to show that there is
  // none.
  EXPECT_THAT(TakeLog(), IsEmpty());
}

TEST_F(AudioServiceTest, AFadeWaitsThenStepsToItsTargetInUnpausedTime) {
  using Core::Keldra::Extensions::AsyncExtensions::SetPauseState;
  auto fade = audio->FadeMixerGroupVolume(BackgroundMusic, 0.2, 1s, 2s);
  StepFor(2s);
  EXPECT_EQ(audio->GetMixerGroupVolume(BackgroundMusic), 1);
  Step(31);
  SetPauseState(true);
  StepFor(1s);
  // Half of the fade is done: 1 + (0.2 - 1) * 0.5 = 0.6. The paused second has not moved it.
  EXPECT_NEAR(audio->GetMixerGroupVolume(BackgroundMusic), 0.6, 1e-4);
  SetPauseState(false);
  // The other half of the 1 s takes 30 frames.
  EXPECT_EQ(StepUntil([&] { return fade.IsDone(); }), 30);
  EXPECT_FLOAT_EQ(audio->GetMixerGroupVolume(BackgroundMusic), 0.2);
}

TEST_F(AudioServiceTest, ALaterFadeOrVolumeCancelsTheFade) {
  // Would silence the group after 0.1 s if the next fade didn't cancel it during its delay.
  audio->FadeMixerGroupVolume(Narrator, 0, 0s, 0.1s).Forget();
  auto second = audio->FadeMixerGroupVolume(Narrator, 0.5, 1s);
  StepFor(0.5s);
  // Half way from 1 to 0.5.
  EXPECT_NEAR(audio->GetMixerGroupVolume(Narrator), 0.75, 1e-4);
  audio->SetMixerChannelVolume(Narrator, 0.9);
  // A cancelled fade ends without an exception, so it can be awaited like one that finished.
  Await(second);
  EXPECT_FLOAT_EQ(audio->GetMixerGroupVolume(Narrator), 0.9);
  // One line for the first fade, cancelled by the second, and one for the second, cancelled by the
  // set volume.
  EXPECT_EQ(TakeLog(), Lines(2, "Cancelling old Fade on MixerGroup Narrator"));
}

TEST_F(AudioServiceTest, AMissingClipIsAWarning) {
  EXPECT_FALSE(audio->PlaySound(nullptr, {}));
  // A config without a clip is treated like no clip at all.
  EXPECT_FALSE(audio->PlaySound(Make<SoundConfig>()));
  EXPECT_EQ(TakeLog(), Lines(2, "AudioService cannot play sound. AudioClip is null."));
}

TEST_F(AudioServiceTest, SoundsSurviveASceneLoadAndEndUnannouncedWithTheRun) {
  auto sound = Play(bell);
  // The listener captures its own sound, so the two hold each other when the run ends.
  sound->AddSoundStoppedListener([sound](Sound) {});
  OpenScene(R"({"objects": []})");
  Step();
  EXPECT_THAT(ear.Take(), ElementsAre("Bell"));
  Restart();
  // The bell was still playing, and the end of the run counts neither as a stop nor as a
  // completion.
  EXPECT_THAT(ends, IsEmpty());
}

TEST_F(UnreadyAudioServiceTest, NeedsItsMixerAndIsSetUpOnce) {
  EXPECT_THROW(Await(audio->Initialize(Snapshots::Hub)), Exceptions::AudioServiceMissingAddressableException);
  EXPECT_THROW(audio->PlaySound(bell, {}), Exceptions::AudioServiceException);

  The<Resources>().AddFolders(BuiltInContent());
  // Both calls begin before the mixer is there. The first sets it up with Hub, and the second then
  // finds the work done and drops its own snapshot.
  Await(WhenAll({audio->Initialize(Snapshots::Hub), audio->Initialize(Snapshots::Pause)}));
  EXPECT_TRUE(audio->Initialize(Snapshots::Pause).IsDone());
  auto mixer = The<Resources>().Load<Mixer>("AudioService_AudioMixer");
  EXPECT_EQ(mixer->Snapshot(), "Hub");
  // The service never repeats this call, so the test goes to the handler itself to reach the
  // error.
  EXPECT_THROW(The<Scenes>().Find<AudioMixerHandler>()->Initialize(mixer, Snapshots::Hub),
               Exceptions::AudioServiceReinitializationException);
}

TEST_F(UnreadyAudioServiceTest, WhatTheMixerLacksIsLoggedAndSoundsPlayUnrouted) {
  // A mixer with a single group and no snapshots.
  AddContent("AudioService_AudioMixer.mixer.json", R"({"groups": [{"name": "UiSFX"}]})");
  Await(audio->Initialize(Snapshots::Hub));
  EXPECT_THAT(TakeLog(),
              testing::IsSupersetOf({"No Mixer Group found for channel Narrator. Please add one to your AudioMixer.",
                                     "AudioMixer is missing snapshot Hub."}));
  // No level is given for the group, which counts as 0 dB.
  EXPECT_EQ(audio->GetMixerGroupVolume(UiSFX), 1);
  // This sound finds its group, so it adds nothing to the log that is checked at the end.
  audio->PlaySound(horn, {.MixerGroup = UiSFX})->Stop();

  audio->PlaySound(bell, {.MixerGroup = Narrator});
  EXPECT_FALSE(Find<AudioSource>("Bell")->Group());
  EXPECT_EQ(audio->GetMixerGroupVolume(Narrator), 0);
  // Done at once despite the fade time of 1 s, as there is nothing to fade.
  EXPECT_TRUE(audio->FadeMixerGroupVolume(Narrator, 0, 1s).IsDone());
  audio->AssignAudioSourceToMixerGroup(*Find<AudioSource>("Bell"), Narrator);
  auto notFound = "Can't find an audio group with name <color=white>Narrator</color>";
  // Four calls with two lines each: the failed lookup, then what it means for that call.
  EXPECT_THAT(TakeLog(),
              ElementsAre(notFound, testing::StartsWith("Unable to bind sound instance with config <color=lime>Bell"),
                          notFound, testing::EndsWith("Narrator, so there's no volume for it"), notFound,
                          testing::EndsWith("Narrator, the volume will stay the same"), notFound,
                          "Can't assign AudioSource to Mixer Group Narrator, because it doesn't exist."));
}

}  // namespace
}  // namespace Ombrel::AudioService
