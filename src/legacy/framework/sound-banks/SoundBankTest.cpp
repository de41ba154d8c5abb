/*
 * Tests sound banks from their stored data to what is heard. A typical test writes a bank as JSON
 * beside generated tones, opens it through the container's resolver, plays a sound and steps the
 * time forward. The fixture gathers sound events in `_events` and the clips heard in `_ear`. Both
 * are emptied when they are read, so an expectation covers what happened since the last reading.
 */
#include "host/assets/Resources.h"
#include "host/testing/Ear.h"
#include "host/testing/HostTest.h"
#include "legacy/framework/ioc/Container.h"
#include "legacy/framework/ioc/EngineBindingMiddleware.h"
#include "legacy/framework/ioc/EngineInjector.h"
#include "legacy/framework/sound-banks/AudioService.h"
#include "legacy/framework/sound-banks/RuntimeSoundBank.h"

namespace {

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::AudioServices::V1::Interfaces;
using Testing::ToneFile;

class SoundBanks : public Testing::HostTest {
 protected:
  SoundBanks() {
    Ioc::Binding::AddBindingMiddleware(Make<Ioc::EngineBindingMiddleware>());
    _container->SetInjector(Make<Ioc::EngineInjector>(*_container));
    // Sounds are bound without AsSingleton because the factory needs a new one for each scene
    // object, while the factory and the resolver are shared.
    _container->Bind<ISound>();
    _container->Bind<ISoundFactory>().AsSingleton();
    _container->Bind<ISoundBankResolver>().AsSingleton();
    _resolver = _container->Resolve<ISoundBankResolver>();
    // The expected times below rest on these lengths, above all on the 0.5 s of "short", the
    // default clip of OpenBank.
    for (auto [name, length] : {std::pair("short", 0.5s), {"long", 1.0s}, {"third", 0.25s}})
      Files::Replace(Folder() / "bundle" / Format("{0}.wav", name), ToneFile(length));
  }
  ~SoundBanks() override { _container->Dispose(); }

  static std::string Bank(std::string_view members) {
    // The doubled braces come out as single ones, which leaves `{0}` as the place for the members.
    return Format(R"({{"type": "Ombrel.AudioServices.V1.Core.SoundBank", {0}}})", members);
  }

  // The bank "Menu" of a bundle, with one sound "tap".
  void OpenBank(std::string_view fields, std::string_view clips = R"(["short"])") {
    // `fields` is pasted after a comma, so it must hold at least one member for the JSON to stay
    // valid. A test with nothing special to set passes a layer.
    auto config = Format(R"("_soundName": "tap", "_audioClipAssetPaths": {0}, {1})", clips, fields);
    Files::Replace(Folder() / "bundle/Menu.asset.json", Bank(Format(R"("_soundConfigs": [{{{0}}}])", config)));
    _bank = _resolver->GetSoundBank(Make<AssetBundle>("sounds", std::vector{Folder() / "bundle"}), "Menu");
  }

  // The handlers are added on each call. Calling this twice for one cached sound would record its
  // events twice, so tests call it again only after the earlier sound is gone.
  Shared<ISound> ListenedTap() {
    auto sound = _bank->GetSound("tap");
    sound->StateChanged.Add([this](auto, auto args) { _events.push_back(args.IsPlaying ? "started" : "stopped"); });
    sound->Looped.Add([this](auto, auto) { _events.push_back("looped"); });
    sound->Completed.Add([this](auto, auto) { _events.push_back("completed"); });
    return sound;
  }
  Lines EventsWithin(Duration time) {
    StepFor(time);
    return std::exchange(_events, {});
  }

  Shared<IContainer> _container = Make<IContainer>();
  Shared<ISoundBankResolver> _resolver;
  Shared<IRuntimeSoundBank> _bank;
  Testing::Ear _ear;
  Lines _events;
};

// The rounds expect short, long, short, so the turn wraps after the second clip. At 0.1 s before
// the end the sound is still the cached one and its object exists; 0.2 s later it has completed
// and the object is gone. The next round's request then has to build a new sound. Playing the
// destroyed one has no effect.
TEST_F(SoundBanks, ASequentialSoundThatGoesWhenDonePlaysItsClipsOnOneObjectAfterTheOther) {
  OpenBank(R"("_clipPlayOrder": "Sequential", "_destroyOnComplete": true)", R"(["short", "long"])");

  for (auto length : {0.5s, 1.0s, 0.5s}) {
    auto sound = ListenedTap();
    sound->Play();
    EXPECT_EQ(EventsWithin(length - 0.1s), Lines{"started"});
    EXPECT_EQ(_bank->GetSound("tap"), sound);
    EXPECT_TRUE(The<Scenes>().Find("[Sound Menu-tap]"));

    EXPECT_EQ(EventsWithin(0.2s), (Lines{"stopped", "completed"}));
    EXPECT_FALSE(The<Scenes>().Find("[Sound Menu-tap]"));
    sound->Play();
    EXPECT_FALSE(sound->IsPlaying());
  }
  EXPECT_EQ(_ear.Take(), (Lines{"short", "long", "short"}));
}

// The second play comes 0.3 s into a 0.5 s clip. Continue ignores it and is over by 0.6 s. Restart
// begins again and ends at 0.8 s with one completion. Stack ends at 0.8 s too, but with two
// completions, as both plays are watched.
TEST_F(SoundBanks, TheOverlapTypeDecidesWhatASecondPlayDoes) {
  struct Case {
    AudioOverlapType Overlap;
    std::size_t Starts;
    Lines Soon, Later;
  };
  OpenBank(R"("_layer": "General")");
  auto sound = ListenedTap();
  for (auto& each : {Case{AudioOverlapType::Continue, 1, {"started", "stopped", "completed"}, {}},
                     Case{AudioOverlapType::Restart, 2, {"started"}, {"stopped", "completed"}},
                     Case{AudioOverlapType::Stack, 2, {"started"}, {"stopped", "completed", "completed"}}}) {
    SCOPED_TRACE(NameOf(each.Overlap));
    sound->OverlapType = each.Overlap;
    sound->Play();
    // This leaves the events in place, so `Soon` covers the first 0.6 s of a case and `Later` the
    // 0.3 s after that.
    StepFor(0.3s);
    sound->Play();
    EXPECT_EQ(EventsWithin(0.3s), each.Soon);
    EXPECT_EQ(EventsWithin(0.3s), each.Later);
    EXPECT_EQ(_ear.Take().size(), each.Starts);
  }
}

// Both plays have a watch, and Stop or Pause must kill the two of them. A survivor would raise
// Completed and, with destroy on complete, take the sound away before the next round.
TEST_F(SoundBanks, StackedPlaysNeitherCompleteNorGoWhenPausedOrStopped) {
  OpenBank(R"("_overlapType": "Stack", "_destroyOnComplete": true)");
  auto sound = ListenedTap();
  for (auto halt : {&ISound::Stop, &ISound::Pause}) {
    sound->Play();
    sound->Play();
    // One frame is needed for the start to be reported. Without it the sound would be silent again
    // by the first update, and neither event would come.
    Step();
    (*sound.*halt)();
    EXPECT_EQ(EventsWithin(1s), (Lines{"started", "stopped"}));
  }

  // The last halt was a pause, so there is something to resume. Unpausing starts a single watch,
  // hence one completion for two stacked plays, and that completion destroys the sound.
  sound->Unpause();
  EXPECT_EQ(EventsWithin(1s), (Lines{"started", "stopped", "completed"}));
  EXPECT_TRUE(sound->IsDestroyed());
}

// Starting at 0.3 s of a 0.5 s clip, the wraps come at 0.2 s and 0.7 s, and the third at 1.2 s
// lies outside the 0.9 s window. Unloading reports the stop but no completion.
TEST_F(SoundBanks, ALoopReportsEachWrapUntilItIsUnloaded) {
  OpenBank(R"("_loop": true, "_time": 0.3)");
  auto sound = ListenedTap();
  sound->Play();
  EXPECT_EQ(EventsWithin(0.9s), (Lines{"started", "looped", "looped"}));
  sound->Unload();
  EXPECT_EQ(EventsWithin(1s), Lines{"stopped"});
}

TEST_F(SoundBanks, ASoundThatIsPlayedAgainAsItCompletesStaysUntilThatPlayIsOver) {
  OpenBank(R"("_destroyOnComplete": true)");
  auto sound = ListenedTap();
  int encores = 1;
  // The counter is 1 at the first completion, which plays again, and 0 at the second, which does
  // not. The replay starts inside the event, before the watch checks whether to unload.
  sound->Completed.Add([&](auto, auto) { encores-- ? sound->Play() : void(); });
  sound->Play();
  EXPECT_THAT(EventsWithin(1.2s), testing::Contains("completed").Times(2));
  EXPECT_TRUE(sound->IsDestroyed());
}

// The first sound takes the clip at index 0, and the draws begin after it. From then on three
// builds use up one pass, so each group of three holds every clip once, in whatever order.
TEST_F(SoundBanks, NewSoundsHaveNamesOfTheirOwnAndUseUpTheirClipsAfterTheFirst) {
  OpenBank(R"("_overlapType": "CreateNew", "_clipPlayOrder": "RandomExhaustive", "_pitchMin": 1.5, "_pitchMax": 2)",
           R"(["short", "long", "third"])");
  auto first = _bank->GetSound("tap");
  first->Play();
  EXPECT_EQ(_ear.Take(), Lines{"short"});
  EXPECT_GE(first->Pitch(), 1.5f);
  EXPECT_THAT(first->SoundName, testing::MatchesRegex("tap-[0-9a-f]{8}"));
  // The object and the sound carry the same suffix, since both take it from the object's instance
  // id.
  EXPECT_EQ(first->Owner().Name(), Format("[Sound Menu-{0}]", first->SoundName));

  for (int pass = 0; pass < 4; ++pass) {
    for (int i = 0; i < 3; ++i) _bank->GetSound("tap")->Play();
    EXPECT_THAT(_ear.Take(), testing::UnorderedElementsAre("short", "long", "third"));
  }
}

TEST_F(SoundBanks, OnlyANewPlayOrderBeginsAnew) {
  OpenBank(R"("_clipPlayOrder": "Sequential", "_overlapType": "CreateNew")", R"(["short", "long", "third"])");
  auto play = [&](AudioClipPlayOrder order, int times) {
    // The vector is a copy, but its pointers lead to the bank's own configs, so the change reaches
    // the next sound built.
    _bank->GetAllConfigs()[0]->SetClipPlayOrder(order);
    for (int i = 0; i < times; ++i) _bank->GetSound("tap")->Play();
    return _ear.Take();
  };
  EXPECT_EQ(play(AudioClipPlayOrder::Sequential, 1), Lines{"short"});
  // Setting the order it already has leaves the turn alone, so this goes on with "long" instead of
  // starting over.
  EXPECT_EQ(play(AudioClipPlayOrder::Sequential, 1), Lines{"long"});
  EXPECT_THAT(play(AudioClipPlayOrder::RandomExhaustive, 3), testing::UnorderedElementsAre("short", "long", "third"));
  EXPECT_EQ(play(AudioClipPlayOrder::Sequential, 2), (Lines{"short", "long"}));
}

// The first sound has a path but no clip behind it, which logs one line. Unloading it makes the
// next request build again, this time from a config without clips; no path means no load, so no
// second line is logged.
TEST_F(SoundBanks, ASoundWithoutAClipIsSilent) {
  OpenBank(R"("_clipPlayOrder": "RandomExhaustive")", R"(["lost"])");
  ListenedTap()->Play();
  _bank->GetSound("tap")->Unload();
  _bank->GetAllConfigs()[0]->RemoveAudioClipAt(0);
  ListenedTap()->Play();

  EXPECT_EQ(EventsWithin(1s), Lines{});
  EXPECT_EQ(TakeLog(), Lines{"RuntimeSoundBank: Could not find sound from asset bundle: sounds -> lost"});
  // Names are compared exactly, so a capital letter makes this another sound.
  EXPECT_FALSE(_bank->GetSound("Tap"));
  EXPECT_FALSE(_resolver->GetSoundBank(_bank->AssetBundle, "Other"));
}

// One older record is enough to make the bank version 1, so "new", which stands only among the
// configs, is not found. The dot in the folder "Audio.wavs" shows that just the file's extension
// is dropped.
TEST_F(SoundBanks, AnOlderBuiltInBankIsServedFromItsRecordsAlone) {
  AddContent("Audio.wavs/pop.wav", ToneFile(0.5s));
  AddContent("Old.asset.json", Bank(R"("_soundConfigs": [{"_soundName": "new"}], "_sounds": [
      {"_name": "pop", "_assetPath": "Game/Resources/Audio.wavs/pop.wav", "_runtimeSoundType": "OneShot"},
      {"_name": "lost", "_assetPath": "Resources/lost.wav"}])"));
  auto bank = _resolver->GetSoundBank("Old");

  EXPECT_EQ(bank->GetSound("pop")->Length(), 0.5s);
  EXPECT_EQ(bank->GetSound("pop")->OverlapType, AudioOverlapType::Stack);
  // This record gives no type, so it keeps the default Cached, which becomes Restart.
  EXPECT_EQ(bank->GetSound("lost")->OverlapType, AudioOverlapType::Restart);
  EXPECT_EQ(TakeLog(), Lines{"RuntimeSoundBank: Could not find sound from resources: Old -> lost"});
  EXPECT_FALSE(bank->HasSound("new"));
}

// Both mixers have a group "Master". "Voices" is bound first although "Effects" sorts before it,
// so the result shows binding order and not key order. The null mixer bound ahead of them must not
// stop the search.
TEST_F(SoundBanks, AMixerGroupComesFromTheMixerThatWasBoundFirst) {
  auto mixers = Make<IAudioService>();
  mixers->BindAudioMixer("none", nullptr);
  for (std::string key : {"Voices", "Effects"}) {
    AddContent(key + ".mixer.json", R"({"groups": [{"name": "Master"}]})");
    mixers->BindAudioMixer(key, The<Resources>().Load<Mixer>(key));
  }
  EXPECT_EQ(mixers->GetMixerGroup("Master").Owner().Name(), "Voices");
  mixers->UnbindAudioMixer("Voices");
  EXPECT_EQ(mixers->GetMixerGroup("Master").Owner().Name(), "Effects");
  EXPECT_FALSE(mixers->GetMixerGroup("Music"));
}

}  // namespace
