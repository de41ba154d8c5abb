// The debug panel in the whole app, with the project's own lessons.
#include "host/scene/Scenes.h"
#include "host/text/Label.h"
#include "sample/platform/AppSettings.h"
#include "tests/JourneyTest.h"
#include "tests/child/Leftovers.h"
#include "tests/child/Sight.h"

namespace Journeys {
namespace {

using namespace Host;
using testing::Contains, testing::HasSubstr, testing::Not, testing::StartsWith;

constexpr auto OpenPanel = "tap DebugOpener \n tap DebugOpener \n tap DebugOpener";

// A pupil's hub, under the open panel.
struct DeveloperToolsTest : JourneyTest {
  DeveloperToolsTest() {
    Sample::SwitchOnDeveloperTools(App.OverlayFolder());
    Player.Play("lesson sound-sweepers");
    Player.Play(OpenPanel);
  }

  std::string Validate(const std::string& cids) {
    Player.Play("tap \"Open Activity Validation Tool\" \n type Cids " + cids + "\n tap \"Validate\"");
    Player.WaitUntil([] { return Sight::Shows("Validation Completed:"); }, "the report", 300s);
    return The<Scenes>().Find("Description")->Get<Label>()->Text();
  }
};

TEST_F(DeveloperToolsTest, ALessonThatTheHubDoesNotOfferIsStartedByItsNumberAlsoOverARunningOne) {
  Leftovers leftovers;
  Player.Play(R"(
      tap "Node Map Override"
      type NodeMapID AB1
      tap DebugClose
      tap Box1
      play turn)");
  Player.Play(OpenPanel);
  Player.Play(R"(
      tap "Activity"
      type Cid 3101
      tap "Start Activity by CID"
      report /Activity/Start/ {"activity_id": "3101", "&debug": "{\"force_node_map\":\"ab1\"}"}
      tap DebugClose
      play hear-the-start
      report /Activity/End/ {"activity_id": "3101"}
      hub)");
  EXPECT_THAT(leftovers.Now(), Not(Contains(HasSubstr("the catalogue"))));
}

TEST_F(DeveloperToolsTest, EveryLessonPassesItsValidationAndAnUnknownIdFails) {
  std::string cids = "999999";
  auto& lessons = Sample::Lessons::OfProject().All();
  for (auto& lesson : lessons) cids += "," + lesson.Id;

  auto report = Validate(cids);
  EXPECT_THAT(report, HasSubstr("999999: VALIDATION FAILED"));
  EXPECT_THAT(report, HasSubstr(Format("\n{0} Passed\n1 Failed\n", lessons.size())));
  EXPECT_EQ(TakeErrors().size(), 1);

  Player.Play("tap DebugClose \n tap Box1 \n play turn");
}

TEST_F(DeveloperToolsTest, ASentenceBuilderWithMisspeltKeysFailsAndTheyAreNamed) {
  auto& lessons = Sample::Lessons::OfProject();
  if (std::ranges::count(lessons.Activities(), "sentence-builder") == 0) GTEST_SKIP() << "It is not in this build";
  auto& lesson = lessons.Named("first-sentences");
  Json start = StartOf(lesson.Name);
  Json& rounds = start["activity_info"]["RoundData"]["Rounds"];
  Json round = rounds[0];
  round["PromptImageAddressableKey"] = "Scene_snu";
  round["Widgets"][0]["Distractors"][0]["AudioAddressableKey"] = "Word_kat";
  rounds = Json::array({round});
  App.Platform.Suffer(Sample::Mishap::Answer(Sample::Reply::Success(start)).On("/Activity/Start/"));

  EXPECT_THAT(Validate(lesson.Id), StartsWith(lesson.Id + R"(: VALIDATION FAILED
Loaded 6/8 assets (AudioClip: 6/7, Texture: 0/1)
Failed to load asset with key "Word_kat"
Failed to load asset with key "Scene_snu"
)"));
}

}  // namespace
}  // namespace Journeys
