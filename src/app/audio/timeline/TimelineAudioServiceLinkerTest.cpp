/*
 * Checks the linker on a stage whose timeline and links agree only in part, so that matching,
 * adding and dropping all occur. The source on the child "Mouth" stands for one that the linker
 * must use but never destroy.
 */
#include "app/audio/timeline/TimelineAudioServiceLinker.h"

#include "content/BuiltInContent.h"
#include "host/assets/Resources.h"
#include "host/testing/HostTest.h"

namespace Ombrel::AudioService::Timeline {
namespace {

using namespace Host;

struct TimelineAudioServiceLinkerTest : Host::Testing::HostTest {
  TimelineAudioServiceLinkerTest() {
    The<Resources>().AddFolders(BuiltInContent());
    Services().Bind<AudioService>();
    // Three audio tracks and one of another kind. "Steps" has no link below, and the link "Gone"
    // has no track.
    AddContent("Show.timeline.json", R"({"tracks": [
      {"type": "Host.AudioTrack", "name": "Voice", "target": "Mouth"}, {"type": "Host.AudioTrack", "name": "Steps"},
      {"type": "Host.AudioTrack", "name": "Left alone"}, {"name": "Signals"}]})");
    stage = Spawn(R"({"name": "Stage", "components": [
      {"type": "Host.TimelinePlayer", "timeline": "Show"}, {"type": "Host.AudioSource"},
      {"type": "Ombrel.AudioService.Timeline.TimelineAudioServiceLinker", "_trackMixerLinks": [
        {"Track": "Voice", "MixerGroupName": "Narrator"}, {"Track": "Gone", "AudioSource": "Mouth"},
        {"Track": "Left alone", "ToAssignToMixerGroupAtRuntime": false, "AudioSource": ""}]}],
      "children": [{"name": "Mouth", "components": [{"type": "Host.AudioSource"}]}]})");
    linker = stage->Get<TimelineAudioServiceLinker>();
    player = stage->Get<TimelinePlayer>();
  }
  Ref<AudioSource> SourceOf(std::string_view track) {
    return player->Binding(*player->Timeline()->FindTrack(track)).As<AudioSource>();
  }

  Ref<SceneObject> stage;
  Ref<TimelineAudioServiceLinker> linker;
  Ref<TimelinePlayer> player;
};

TEST_F(TimelineAudioServiceLinkerTest, RoutesEveryAudioTrackOnceTheServiceIsReady) {
  Step(5);
  // The service is bound but not initialized, so five steps on the source is there, yet in no
  // group.
  EXPECT_FALSE(SourceOf("Voice")->Group());
  Await(Services().Resolve<AudioService>()->Initialize(Snapshots::Activity));
  Step();

  EXPECT_EQ(Find<AudioSource>("Mouth")->Group().Name(), "Narrator");
  // "Steps" got its link from the linker, hence the default group.
  EXPECT_EQ(SourceOf("Steps")->Group().Name(), "AmbientSFX");
  EXPECT_THAT(stage->GetAll<AudioSource>(), testing::ElementsAre(SourceOf("Steps")));
  // "Voice", "Left alone" and "Steps": "Gone" was dropped and "Signals" never got a link. "Mouth"
  // outlives the link "Gone" that named it, as it is on another object.
  EXPECT_EQ(linker->TrackMixerLinks().size(), 3);
}

TEST_F(TimelineAudioServiceLinkerTest, DestroysOnlyItsOwnSourcesWhenTheyAreReplacedOrTheTimelineGoes) {
  linker->UpdateAudioTrackBindings();
  auto replaced = SourceOf("Steps");
  // The new source is on the stage too, so it counts as the linker's own and goes with the
  // timeline below, although the test added it.
  player->Bind(*player->Timeline()->FindTrack("Steps"), stage->Add<AudioSource>());
  linker->UpdateAudioTrackBindings();
  // The reference is empty without a step in between, because the linker destroys at once.
  EXPECT_FALSE(replaced);
  EXPECT_FALSE(linker->IsMissingTimelinePlayer());

  player->SetTimeline(nullptr);
  linker->UpdateAudioTrackBindings();
  EXPECT_TRUE(linker->IsMissingTimelinePlayer());
  EXPECT_TRUE(linker->TrackMixerLinks().empty());
  EXPECT_THAT(stage->GetAllBelow<AudioSource>(), testing::ElementsAre(Find<AudioSource>("Mouth")));
}

TEST_F(TimelineAudioServiceLinkerTest, WithoutTheServiceItSaysSo) {
  // Must come before the first step, in which the linker starts and looks for its service.
  linker->InjectThings(nullptr);
  Step();
  EXPECT_THAT(TakeLog(), testing::ElementsAre(testing::EndsWith("TimelineAudioServiceLinker component on Stage")));
}

}  // namespace
}  // namespace Ombrel::AudioService::Timeline
