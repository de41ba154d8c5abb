/*
 * Plays short generated tones through the real audio service and bank locator, and checks
 * promises, mixer levels, logs and error reports as simulated time is stepped forward. The fixture
 * publishes one bundle, binds two mixers and loads the bank, so each test starts with sounds ready
 * to play at once. Step lengths are chosen around the clip lengths of one second and half a
 * second, to tell a sound that has ended from one that was held or restarted.
 */
#include "host/testing/Ear.h"
#include "legacy/sdk/audio/GameAudioService.h"
#include "legacy/sdk/testing/LegacyGameTest.h"

using namespace Host;
using namespace Ombrel;
using Host::Testing::ToneFile;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

namespace {

using Channel = GameAudioOutputChannel;

// Takes the mixers the service passes on and does nothing with them. The tests look at the mixers
// themselves.
struct Speakers : Object, virtual AudioServices::V1::Interfaces::IAudioOutputService {
  void OutputAudioMixerToChannel(Shared<Mixer>, Channel) override {}
  void OutputAudioSourceToChannel(Ref<AudioSource>, Channel) override {}
  void OutputISoundToChannel(Shared<AudioServices::V1::Interfaces::ISound>, Channel) override {}
};

// The bank "Pond" has two lines of a second and a splash of half a second. Only their two channels have mixers.
class GameAudio : public Ombrel::Testing::LegacyGameTest {
 protected:
  GameAudio() {
    constexpr auto mixer = R"({"groups": [{"name": "Master", "level": "Volume"}]})";
    // "wind" uses the splash clip but sits on Ambient, which gets no mixer, so starting it must
    // throw. "hello" is the one sound with a layer.
    PublishBundle("Pond", {{"hello.wav", ToneFile(1s)},
                           {"again.wav", ToneFile(1s)},
                           {"splash.wav", ToneFile(0.5s)},
                           {"Voices.mixer.json", mixer},
                           {"Effects.mixer.json", mixer},
                           {"Pond-SoundBank.asset.json", R"({"type": "Ombrel.AudioServices.V1.Core.SoundBank",
      "_soundConfigs": [
        {"_soundName": "hello", "_audioClipAssetPaths": ["hello"], "_outputChannel": "VoiceOver", "_layer": "Talk"},
        {"_soundName": "again", "_audioClipAssetPaths": ["again"], "_outputChannel": "VoiceOver"},
        {"_soundName": "splash", "_audioClipAssetPaths": ["splash"], "_outputChannel": "SoundEffects"},
        {"_soundName": "wind", "_audioClipAssetPaths": ["splash"], "_outputChannel": "Ambient"}]})"}});
    Container->BindValue<AudioServices::V1::Interfaces::IAudioOutputService>(Make<Speakers>());
    Container->Bind<IGameSoundBankLocator>().AsSingleton();
    Container->Bind<IGameAudioService>().AsSingleton();
    CreateGame(R"({"gameFormat": "Generic"})");

    _audio = Get<IGameAudioService>();
    _voices = LoadMixer("Voices");
    // The level must be set before the binding, because the level found then counts as full
    // volume.
    _voices->SetLevel("Volume", -10);
    _audio->BindAudioMixer(Channel::VoiceOver, _voices);
    _audio->BindAudioMixer(Channel::SoundEffects, LoadMixer("Effects"));
    Get<IGameSoundBankLocator>()->CacheContentItem("Pond", Item("Pond-SoundBank", "Pond"));
    // A second item under a key already cached must not displace the first, or the bank below
    // would not load.
    Get<IGameSoundBankLocator>()->CacheContentItem("Pond", Item("Ignored", "Ignored"));
    Settled(Get<IGameSoundBankLocator>()->LoadBank("Pond"));
  }

  static Shared<Sdk::IContentItemPayload> Item(std::string name, std::string bundle) {
    return Make<Sdk::RuntimeContentItemPayload>(name, name, bundle);
  }
  Shared<Mixer> LoadMixer(std::string name) {
    return Settled(Get<Sdk::IContentFactory>()->Load<Mixer>(Item(name, "Pond")));
  }
  // A warning from Stop is the sign that the key was not listed. The question has side effects: it
  // stops the sound, takes it off the list and empties the log, so a leftover log entry would turn
  // the answer to false.
  bool IsListed(const std::string& key) {
    _audio->Stop(key, /*warnIfNotPlaying=*/true);
    return Logger->Take().empty();
  }

  Injected<IGameAudioService> _audio;
  Shared<Mixer> _voices;
  Host::Testing::Ear _ear;
};

TEST_F(GameAudio, BothPlaysOfOneKeyEndWithItsSoundWhichIsOffTheListByThen) {
  std::vector<bool> wasListed;
  auto first = _audio->Play("hello")->Then([&] { wasListed.push_back(IsListed("hello")); });
  auto second = _audio->PlayImmediately("hello");
  EXPECT_TRUE(second->IsPlaying());
  EXPECT_EQ(&second->AudioSource()->Group().Owner(), _voices.Get());

  // The clip lasts 1 s: at 0.9 s both plays are pending, and at 1.1 s both have ended.
  StepFor(0.9s);
  EXPECT_EQ(first->State(), PromiseState::Pending);
  StepFor(0.2s);
  EXPECT_EQ(second->State(), PromiseState::Resolved);
  EXPECT_THAT(wasListed, ElementsAre(false));
}

TEST_F(GameAudio, AStopLeavesThePromisePendingAndACancelFailsIt) {
  auto stopped = _audio->PlayImmediately("hello");
  auto cancelled = _audio->Play("splash");
  _audio->StopAllInLayer("");
  EXPECT_TRUE(stopped->IsPlaying());
  _audio->StopAllInLayer("Talk");
  cancelled->RequestCancel();

  EXPECT_EQ(cancelled->Error().Message(), "Audio was requested to be cancelled.");
  EXPECT_FALSE(IsListed("splash"));
  // A stop by layer silences the sound but leaves its key listed, unlike a cancel or a stop by
  // key.
  EXPECT_TRUE(IsListed("hello"));
  // The sound now runs to its end for a new play. The stopped play shares that sound and must not
  // resolve with it.
  Settled(_audio->Play("hello"));
  EXPECT_EQ(stopped->State(), PromiseState::Pending);
}

TEST_F(GameAudio, EachWayToStopASoundEndsItsEarlierPlaysToo) {
  std::function<void()> stops[] = {[this] { _audio->Stop("hello"); }, [this] { _audio->StopAllInLayer("Talk"); },
                                   [this] { _audio->StopAllInChannel(Channel::VoiceOver); },
                                   [this] { _audio->StopAll(); }};
  // Each round starts two plays of one key, stops them in one way, then lets a third run to its
  // end. Only the second is in the list by key, so the first stays pending only if the stop also
  // went through the unfinished plays.
  for (auto& stop : stops) {
    std::vector plays{_audio->Play("hello"), _audio->Play("hello")};
    stop();
    Settled(_audio->Play("hello"));
    for (auto& play : plays) EXPECT_EQ(play->State(), PromiseState::Pending);
  }
}

TEST_F(GameAudio, APausedChannelHoldsNewSoundsBackAndPlaysThemWholeWhenItIsResumed) {
  auto hello = _audio->Play("hello");
  StepFor(0.5s);
  _audio->PauseAll();
  auto again = _audio->Play("again");
  Settled(_audio->Play("splash"));  // its channel had nothing to pause
  StepFor(2s);
  EXPECT_THAT(_ear.Take(), ElementsAre("hello", "splash"));

  _audio->ResumeAll();
  // "hello" had 0.5 s left and ends within these 0.6 s. "again" had not begun before the resume,
  // so it needs its full second and is still pending.
  StepFor(0.6s);
  EXPECT_EQ(hello->State(), PromiseState::Resolved);
  EXPECT_EQ(again->State(), PromiseState::Pending);
  Settled(again);
  EXPECT_THAT(_ear.Take(), ElementsAre("again"));
}

TEST_F(GameAudio, AChannelWhoseOnlySoundWasStoppedInThePauseIsResumedToo) {
  _audio->Play("hello");
  _audio->PauseAll();
  // The stop empties the channel but leaves it marked as paused, so the resume must clear the mark
  // without finding a sound there.
  _audio->Stop("hello");
  _audio->ResumeAll();
  EXPECT_FALSE(_audio->IsPaused(Channel::VoiceOver));
  Settled(_audio->Play("again"));
}

TEST_F(GameAudio, VolumesSpanFromSilenceToWhatTheMixerCameWith) {
  // The range runs from -80 to the -10 set in the fixture. A fraction of 0.5 gives -80 + 0.5 * 70
  // = -45, while 1.5 and -0.2 are held to the ends, -10 and -80.
  for (auto [fraction, decibels] : {std::pair(1.5f, -10.f), {-0.2f, -80.f}, {0.5f, -45.f}}) {
    _audio->SetVolumeForChannel(Channel::VoiceOver, fraction);
    EXPECT_EQ(_voices->Level("Volume"), decibels);
  }
  _audio->MuteAllInChannel(Channel::VoiceOver, true);
  // Muting twice must not store the muted level as the one to return to. The unmute below has to
  // give -45 again.
  _audio->MuteAllInChannel(Channel::VoiceOver, true);
  EXPECT_TRUE(_audio->IsMuted(Channel::VoiceOver));
  _audio->MuteAllInChannel(Channel::VoiceOver, false);
  EXPECT_EQ(_voices->Level("Volume"), -45.f);
}

TEST_F(GameAudio, WhatCannotBePlayedFailsWithItsReason) {
  Get<IGameSoundBankLocator>()->CacheContentItem("Moon", Item("Moon-SoundBank", "Moon"));
  EXPECT_THAT(FailureOf(_audio->Play("croak", "Pond")), HasSubstr("Sound with key: croak not found in SoundBank."));
  // "Sea" was never cached: the locator warns and gives no bank, and the service refuses the play
  // without an error report.
  EXPECT_THAT(FailureOf(_audio->Play("croak", "Sea")), HasSubstr("SoundBank with name: Sea not found."));
  EXPECT_THAT(Logger->Take(), ElementsAre("Warning: Cached SoundBankPayloads does not contain key: Sea"));
  // A missing mixer is thrown at the caller and does not become a failed promise.
  EXPECT_THROW(_audio->PlayImmediately("wind"), KeyNotFoundException);
  EXPECT_THAT(ErrorReports(), IsEmpty());

  // "Moon" is cached but its bundle was not published, so here the loading itself fails.
  EXPECT_NE(FailureOf(_audio->Play("croak", "Moon")), "");
  EXPECT_THAT(Logger->Take(), testing::Contains("Warning: SoundBank could not be loaded."));
  // No bank has this key, so a blank bank key goes on to LoadBank, and each stage logs its own
  // error.
  EXPECT_NE(FailureOf(_audio->Play("croak")), "");
  EXPECT_THAT(Logger->Take(), ElementsAre("Fatal: Sound key croak was not registered with any sound-bank.  4",
                                          "Fatal: Specified sound-bank key is blank in LoadBank.",
                                          HasSubstr("Fatal: Failed to get SoundBank: ")));
  TakeLog();
}

TEST_F(GameAudio, AFailedHandleAnswersWithDefaultsAndReportsEachUse) {
  auto failed = _audio->PlayImmediately("croak", "Pond");
  EXPECT_EQ(failed->State(), PromiseState::Failed);
  EXPECT_EQ(failed->SoundName(), "");
  failed->SetPitch(2);
  EXPECT_FALSE(failed->AudioSource());
  // Three uses make three reports. A missing audio source counts as critical, the other two as
  // plain errors.
  EXPECT_THAT(ErrorReports(), testing::UnorderedElementsAre(HasSubstr("ERROR: GameSoundPromise.SoundName cannot"),
                                                            HasSubstr("ERROR: GameSoundPromise.Pitch cannot"),
                                                            HasSubstr("CRITICAL: GameSoundPromise.AudioSource")));

  auto live = _audio->PlayImmediately("hello");
  live->SetPitch(2);
  EXPECT_EQ(live->Then([] {}), live->CompletedPromise);
  // At pitch 2 the one-second clip lasts half a second, which is 30 steps at 60 to the second.
  EXPECT_NEAR(StepUntil([&] { return live->State() == PromiseState::Resolved; }), 30, 2);
}

}  // namespace
