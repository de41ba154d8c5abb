/*
 * Tests keyed timelines from their JSON assets to what they do to objects, sounds and the log.
 * SetUpIntro writes the asset "IntroData" and a map that gives it the key "Intro", then hands the
 * map to the manager, so it must come before a play. ByName resolves the references in clips and
 * tracks to objects of the scene. A second is 60 steps, which lets the tests count exactly how
 * long a play lasts.
 */
#include "host/assets/Resources.h"
#include "host/testing/Ear.h"
#include "legacy/game-kit/testing/GameKitTest.h"
#include "legacy/game-kit/timelines/TimelineTester.h"

using namespace Host;
using namespace Ombrel;
using Keldra::Timeline::TimelineSetupData;
using Ombrel::Testing::IsAt;
using testing::ElementsAre;

namespace {

enum class TimelineKey { Intro };

// A key is the name of an object of the scene.
struct ByName : Keldra::Timeline::Editor::TimelineTesterDecoder {
  // Inactive objects are included because Lamp starts inactive and must still be found by its key.
  Ref<Object> GetObject(const TimelineLookupReference& reference) override {
    return The<Scenes>().Find(reference.Key, Inactive::Included);
  }
  void SetTimelineKey(const std::string&) override {}
};

class KeyedTimelinesTest : public Ombrel::Testing::GameKitTest {
 protected:
  KeyedTimelinesTest() {
    AddContent("Short.wav", Host::Testing::ToneFile(0.5s));
    AddContent("Long.wav", Host::Testing::ToneFile(3s));
    Container->BindValue<ITimelineSetupDecoder>(World->Add<ByName>());
    Container->Bind<ITimelineCreatorFactory>().AsSingleton();
    Container->Bind<ITimelineManager>().AsSingleton();
    Timelines = Get<ITimelineManager>();
  }
  // In these tracks "~" stands for the namespace of the keyed timelines.
  Shared<TimelineSetupData> SetUpIntro(std::string_view tracks, std::string_view more = "") {
    auto add = [&](const char* file, const std::string& json) {
      AddContent(file, Replace(json, "~", "Ombrel.Keldra.Timeline."));
    };
    // `more` lands ahead of another field, so it has to end in a comma unless it is empty.
    add("IntroData.asset.json",
        Format(R"({{"type": "~TimelineSetupData", {1} "_timelineAsset": {{"tracks": [{0}]}}}})", tracks, more));
    add("Map.asset.json",
        R"({"type": "~TimelineMap", "_timelineSetupKeypairs": [{"Key": "Intro", "SetupData": "IntroData"}]})");
    Timelines->Setup(World, *The<Resources>().Load<TimelineMap>("Map"));
    return The<Resources>().Load<TimelineSetupData>("IntroData");
  }
  // A play of 2 s, or 120 steps, in which Bird goes from x = 0 to Nest at x = 4. Lamp's clip has
  // no length and starts at 1.505 s, between steps 90 (1.5 s) and 91 (about 1.517 s), so it works
  // only if a clip passed over between two steps still fires.
  void SetUpFlight() {
    SetUpIntro(R"(
      {"type": "~TransformTrack", "name": "Bird", "clips": [{"length": 2, "_endTransform": {"_key": "Nest"}}]},
      {"tracks": [{"type": "~SceneObjectTrack", "name": "Lamp", "clips": [{"start": 1.505, "length": 0, "_active": true}]}]},
      {"type": "Ombrel.TimelineTracks.AudioSourceTrack", "name": "Voice", "clips": [
        {"type": "Ombrel.TimelineTracks.AudioSourceSequenceClip", "name": "Words", "_audioClipSequence": ["Short", "Short"]}]})");
  }
  Shared<AudioClip> Sound(const std::string& key) { return The<Resources>().Load<AudioClip>(key); }
  std::string Heard() {
    auto voice = Find<AudioSource>("Voice");
    return voice->IsPlaying() ? voice->Clip()->Name() : "";
  }

  Ref<SceneObject> World = Spawn(R"({"name": "World", "children": [{"name": "Bird"}, {"name": "Lamp", "active": false},
    {"name": "Nest", "position": [4, 0, 0], "rotation": [0, 0, 90], "scale": 3},
    {"name": "Voice", "components": [{"type": "Host.AudioSource"}]}]})");
  Shared<ITimelineManager> Timelines;
};

TEST_F(KeyedTimelinesTest, ATimelinePlaysPausesAndGoesAtItsEnd) {
  SetUpFlight();
  auto done = Timelines->PlayTimeline(TimelineKey::Intro);
  auto played = Find("World/IntroData");
  StepFor(1s);
  EXPECT_THAT(Find("Bird")->Position(), IsAt(2, 0, 0));

  // Two pauses need only one resume.
  Timelines->PauseTimelines();
  Timelines->PauseTimelines();
  StepFor(3s);
  EXPECT_THAT(Find("Bird")->Position(), IsAt(2, 0, 0));
  Timelines->ResumeTimelines();
  StepFor(0.25s);
  EXPECT_EQ(Heard(), "Short");
  // 60 steps ran before the pause and 15 after it, so 120 - 75 = 45 are left; the 3 s of pause do
  // not count.
  EXPECT_EQ(StepUntil([&] { return done->State() == PromiseState::Resolved; }), 45);
  EXPECT_THAT(Find("Bird")->Position(), IsAt(4, 0, 0));
  EXPECT_TRUE(Find("Lamp")->IsActive());
  EXPECT_FALSE(played);
}

TEST_F(KeyedTimelinesTest, ASkipFiresAllOnTheWayAndEndsEvenAPausedPlay) {
  SetUpFlight();
  auto first = Timelines->PlayTimeline("Intro"), second = Timelines->PlayTimeline("Intro");
  Timelines->PauseTimelines();
  // Plays of one key count from 0, so 2 is past the second play and changes nothing.
  Timelines->SkipTimelineToEnd("Intro", 2);
  EXPECT_FALSE(Find("Lamp")->IsActive());

  // Ends the second play, though it is paused. Bird and Lamp reach their final state at once,
  // while the promise is looked at only after a step.
  Timelines->SkipTimelineToEnd("Intro", 1);
  EXPECT_THAT(Find("Bird")->Position(), IsAt(4, 0, 0));
  EXPECT_TRUE(Find("Lamp")->IsActive());
  Step();
  EXPECT_EQ(first->State(), PromiseState::Pending);
  EXPECT_EQ(second->State(), PromiseState::Resolved);

  // Without a number it reaches the first play, the one that is left.
  Timelines->SkipTimelineToEnd("Intro");
  Step();
  EXPECT_EQ(first->State(), PromiseState::Resolved);
}

TEST_F(KeyedTimelinesTest, MutesAndSoundsOfOnePlayDoNotReachTheNext) {
  SetUpFlight();
  auto changed = Timelines->PlayTimeline(
      "Intro", {.MuteList = {"Bird"}, .SettableAudioSourceSequences = {{"Words", {Sound("Long")}}}});
  Step();
  EXPECT_EQ(Heard(), "Long");
  // Long makes the play 3 s, or 180 steps, one of which is done. The next play is back to 120,
  // hence its 119.
  EXPECT_EQ(StepUntil([&] { return changed->State() == PromiseState::Resolved; }), 179);
  EXPECT_THAT(Find("Bird")->Position(), IsAt(0, 0, 0));

  auto plain = Timelines->PlayTimeline("Intro");
  Step();
  EXPECT_EQ(Heard(), "Short");
  EXPECT_EQ(StepUntil([&] { return plain->State() == PromiseState::Resolved; }), 119);
  EXPECT_THAT(Find("Bird")->Position(), IsAt(4, 0, 0));
}

TEST_F(KeyedTimelinesTest, TheAuthoredSoundOutlivesTwoReplacementsWhileASwapStays) {
  SetUpIntro(R"({"type": "Host.AudioTrack", "name": "Music", "clips": [{"name": "Tune", "clip": "Short"}]},
    {"type": "Ombrel.TimelineTracks.AudioSourceTrack", "name": "Voice",
     "clips": [{"name": "Word", "_doSetAudioClip": true, "_audioClip": "Short"}]})");
  TimelineMetadata longWord{.SettableAudioSourceClips = {{"Word", Sound("Long")}}};
  Timelines->PlayTimeline("Intro", longWord);
  // The second play starts while the first still has Long in place. Had it saved that as the
  // authored sound, Long would remain and the length below would be 3 s instead of Short's 0.5 s.
  Settled(Timelines->PlayTimeline("Intro", longWord));
  EXPECT_EQ(Timelines->CreateTimeline("Intro")->Director()->Length(), 0.5s);

  // A swap, unlike a settable sound, changes what later timelines are made from.
  Settled(Timelines->PlayTimeline("Intro", {.SwappableAudioClips = {{"Music", "Tune", Sound("Long")}}}));
  EXPECT_EQ(Timelines->CreateTimeline("Intro")->Director()->Length(), 3s);
}

TEST_F(KeyedTimelinesTest, AKeptPlayerSettlesEachPlayOnce) {
  SetUpFlight();
  auto player = Timelines->CreateTimeline("Intro", {}, false);
  auto stopped = player->Play();
  EXPECT_EQ(player->Play()->State(), PromiseState::Resolved);
  EXPECT_THAT(TakeLog(), ElementsAre("Already playing, cannot play twice."));

  IPromise<> again;
  // Starts the new play from inside the settling of the old one. The stop must not settle this one
  // too.
  stopped->Then([&] { again = player->Play(); });
  player->Stop(false);
  Step();
  EXPECT_EQ(again->State(), PromiseState::Pending);
  player->Dispose();
  player->Dispose();
  EXPECT_EQ(again->State(), PromiseState::Resolved);
  EXPECT_FALSE(player->Director());
}

TEST_F(KeyedTimelinesTest, ClipsPoseAndReparentObjects) {
  SetUpIntro(R"({"type": "~TransformTrack", "name": "Bird", "clips": [
      {"type": "~TransformControlClip", "_position": [0, 1, 0], "_applyScale": true, "_scale": [2, 2, 2]},
      {"type": "~TransformMatchClip", "start": 1, "_matchingTransform": {"_key": "Nest"}, "_matchScale": true},
      {"start": 2, "_currentTransformIsStart": false, "_startTransform": {"_key": "Voice"}, "_endTransform": {"_key": "Nest"},
       "_blendRotation": true, "_blendingMethod": "UserDefinedCurve", "_userDefinedAnimationCurve": [[0, 0], [1, 2]]}]},
    {"type": "Host.Track", "clips": [{"type": "~SetParentClip", "start": 3,
      "_parentReference": {"_key": "Nest"}, "_childReference": {"_key": "Lamp"}}]})");
  auto bird = Find("Bird");
  Timelines->PlayTimeline("Intro");
  StepFor(0.5s);
  // The sum checks two vectors at once: position (0, 1, 0) plus scale (2, 2, 2).
  EXPECT_THAT(bird->Position() + bird->LocalScale(), IsAt(2, 3, 2));
  StepFor(1s);
  EXPECT_THAT(bird->Position() + bird->LocalScale(), IsAt(7, 3, 3));
  StepFor(0.75s);
  // A quarter into the third clip the curve, which rises to 2, gives 0.5: half of x = 4 and half
  // of Nest's 90 degrees.
  EXPECT_THAT(bird->Position() + bird->Angles(), IsAt(2, 0, 45));
  StepFor(1s);
  EXPECT_THAT(bird->Position(), IsAt(4, 0, 0));
  EXPECT_THAT(Find("Nest/Lamp")->Position(), IsAt(4, 0, 0));
  // Lamp takes Nest's place but not its size: a local scale of 1 under Nest would give 3.
  EXPECT_THAT(Find("Nest/Lamp")->Scale(), IsAt(1, 1, 1));
}

TEST_F(KeyedTimelinesTest, ATypedReferenceKeepsItsTypeAndGivesOnlyThat) {
  Keldra::Timeline::TimelineSetupReference_AudioSource voice;
  voice.Key = "Voice";
  voice.SetType(TimelineReferenceType::Transform);
  EXPECT_EQ(voice.Type(), TimelineReferenceType::AudioSource);
  // Asked with true, an empty reference adds no line to the log checked below.
  EXPECT_FALSE(voice.AudioSource(true));
  voice.Object = Find("Bird");
  EXPECT_FALSE(voice.AudioSource());
  voice.Object = Find<AudioSource>("Voice");
  EXPECT_TRUE(voice.AudioSource());
  EXPECT_THAT(TakeLog(), ElementsAre("Type is locked and cannot be set.",
                                     "Reference Object Voice could not be TypeCasted to Host.AudioSource"));
}

TEST_F(KeyedTimelinesTest, WhatIsMissingIsLoggedAndThePlayGoesOn) {
  SetUpIntro(R"({"type": "~TransformTrack", "name": "Bird", "clips": [{"_endTransform": {"_key": "Moon"}}]},
    {"type": "~TransformTrack", "name": "Ghost"},
    {"type": "~SceneObjectTrack", "name": "Lamp"}, {"type": "~SceneObjectTrack", "name": "Lamp"})");
  Settled(Timelines->PlayTimeline("Outro"));
  Settled(Timelines->PlayTimeline("Intro", {.MuteList = {"Cuckoo"}, .SwappableAudioClips = {{"Music", "Tune"}}}));
  // The order is that of the work: binding the tracks, mutes, swaps, and last the clip's own
  // reference. The doubled Lamp is reported once.
  EXPECT_THAT(
      TakeLog(),
      ElementsAre("No timeline found in map with key: Outro", "Cannot bind to Ghost, supplied object is null.",
                  "Found multiple bindings with name 'Lamp' on IntroData. No assignment made.",
                  "No track found named: Cuckoo", "Could not find clip to replace: Trackname = Music, ClipName = Tune",
                  "Reference Object Moon could not be assigned and is null."));
}

TEST_F(KeyedTimelinesTest, ARefreshKeepsTheLinksOfWhatStays) {
  auto data = SetUpIntro(R"({"type": "~TransformTrack", "name": "New"}, {"type": "~TransformTrack", "name": "Hero"},
      {"type": "~SceneObjectTrack", "name": "Hero"}, {"type": "~SceneObjectTrack", "name": "Lamp"})",
                         R"(
    "_lookupTable": {"_keys": [{"_key": "Lamp", "_type": "Animator"}]},
    "_trackInfoList": [{"_key": "Old", "_type": "Transform"},
      {"_key": "Hero", "_type": "Transform", "_lookupReference": {"_key": "Bird", "_type": "Transform"}},
      {"_key": "Hero", "_type": "Transform"}],)");
  // Drops Old, which has no track, and the second Hero; the first keeps its link to Bird. New and
  // Lamp are added behind it.
  data->RefreshData();
  // Fills the empty link of New and puts that key in the table. Lamp stays without a link, since
  // the table already has it as an Animator.
  data->SmartFill(true);

  Lines links;
  for (auto& track : data->TrackInfoList) links.push_back(track.Key + ">" + track.LookupReference.Key);
  EXPECT_THAT(links, ElementsAre("Hero>Bird", "New>New", "Lamp>"));
  EXPECT_THAT(data->LookupTable->GetListOfType(TimelineReferenceType::Transform), ElementsAre("None", "New"));
  EXPECT_THAT(TakeLog(), ElementsAre(testing::StartsWith("Type Mismatch for Hero in clips"),
                                     testing::StartsWith("Type Mismatch or Lamp in LookupData")));
}

TEST_F(KeyedTimelinesTest, TheTesterPlaysAKeyWithoutAGame) {
  SetUpFlight();
  TypeRegistry::Add<ByName>();
  Spawn(R"({"components": [{"type": "ByName"}, {"type": "Ombrel.Keldra.Timeline.Editor.TimelineTester",
    "_timelineMap": "Map", "_timelineDecoder": "", "_timelineKey": "Intro", "_play": true}]})");
  // No call to the manager here: the tester's `_play` starts the timeline, and after 1 of 2 s Bird
  // is halfway to x = 4.
  StepFor(1s);
  EXPECT_THAT(Find("Bird")->Position(), IsAt(2, 0, 0));
}

}  // namespace
