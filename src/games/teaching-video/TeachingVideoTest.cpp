/*
 * Takes the teaching video through whole app sessions: each test publishes a world template, a
 * video file and a game that names its classes by strings, then steps frames until something
 * happens. The cases are a video that runs to its end, a session paused and then cancelled from
 * the menu, a file that is no video, and a template without its references. They judge by the
 * session's outcome, the logs and the way the app is handed back.
 */
#include "games/teaching-video/TeachingVideoController.h"
#include "host/testing/TestVideo.h"
#include "legacy/host/testing/LegacyAppTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Games::Keldra::Reading::TeachingVideo;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

namespace {

// The references component sets no fields, so `VerifyReferences` has to find all it can. Two
// objects bear the screen's name, and the one under the canvas must win although the other is
// nearer the root.
constexpr auto Cinema =
    R"({"components": [{"type": "Ombrel.Games.Keldra.Reading.TeachingVideo.TeachingVideoReferences"}],
  "children": [
    {"name": "Canvas", "components": [{"type": "Host.Canvas"}, {"type": "Ombrel.Keldra.Reading.Videos.LetterBoxHandler"}],
     "children": [{"name": "FullScreenVideoScreen", "scale": [1280, 720, 1], "components": [{"type": "Host.RawImage"}]}]},
    {"name": "FullScreenVideoScreen", "components": [{"type": "Host.RawImage"}]}]})";

// Its video lasts four seconds.
class TeachingVideoTest : public Ombrel::Testing::LegacyAppTest {
 protected:
  void Launch(std::string_view video, std::string_view world = Cinema) {
    PublishBundle("World", {{"World.template.json", std::string(world)}});
    PublishFile("Video", "video.mp4", std::string(video));
    PublishGame({.Controller = "Ombrel.Games.Keldra.Reading.TeachingVideo.TeachingVideoController",
                 .SettingsType = "Ombrel.Games.Keldra.Reading.TeachingVideo.TeachingVideoControllerSettings",
                 .Bootstrap = "Ombrel.Games.Keldra.Reading.TeachingVideo.Bootstrap",
                 .HasWorld = true});
    Enter(R"({"forced_play": {"NEXT": "40975"}})");
  }
  void LaunchUntilFirstFrame() {
    Launch(Files::Read(Host::Testing::TestVideo()));
    // A "hide" counts only after some earlier loading step, so one that is the very first entry
    // does not end the wait.
    StepUntil([&] { return LoadingSteps.size() > 1 && LoadingSteps.back() == "hide"; });
  }
  // `StepUntil` counts frames; times the length of a frame, that gives the time waited.
  Duration Until(const std::function<bool()>& condition) { return StepUntil(condition) * Frame; }
  Json Score() { return Write(Session()->Outcome()->Scoring)["Score"]; }
};

TEST_F(TeachingVideoTest, EndsWithoutAScoreWhenTheVideoIsOverAndLetsTheForcedActivityFollow) {
  LaunchUntilFirstFrame();
  auto screen = The<Scenes>().Find<TeachingVideoReferences>()->FullScreenVideoScreen;
  EXPECT_EQ(screen->Owner().Parent()->Name(), "Canvas");  // the deeper one, which comes first

  EXPECT_NEAR(Until([&] { return Session()->Outcome().has_value(); }).count(), 4, 0.2);
  EXPECT_EQ(Score(), "PASS");
  EXPECT_THAT(TakeLog(), Contains(HasSubstr(R"({"status":"COMPLETE","duration":)")).Times(1));
  EXPECT_EQ(Session()->Outcome()->FinalScore, std::nullopt);

  // The hand-back follows about two seconds after the outcome. The further second of steps shows
  // that it happens just once.
  EXPECT_NEAR(Until([&] { return !HandBacks.empty(); }).count(), 2, 0.05);
  StepFor(1s);
  EXPECT_THAT(HandBacks, ElementsAre("unload and end"));
}

TEST_F(TeachingVideoTest, PausesWithTheMenuAndIsCancelledByItWhateverShouldFollow) {
  LaunchUntilFirstFrame();
  auto menu = Legacy<IBackButtonService>();
  menu->BackButtonSelected.Raise();
  // Ten seconds are more than the whole video, so if the menu did not stop it, it would end here
  // and the session would have an outcome.
  StepFor(10s);
  menu->NoButtonSelected.Raise();
  // One second after the resume, the four-second video is still short of its end, so there must be
  // no outcome yet.
  StepFor(1s);
  EXPECT_FALSE(Session()->Outcome());

  menu->YesButtonSelected.Raise();
  // No frame is stepped after the choice, so the outcome must be there as soon as the event has
  // been raised.
  EXPECT_EQ(Score(), "CANCEL");
  EXPECT_NEAR(Until([&] { return !HandBacks.empty(); }).count(), 2, 0.05);
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
}

TEST_F(TeachingVideoTest, AVideoThatCannotBePlayedStillCompletes) {
  // These bytes are not a video. The player reports that it skips them, and the session is handed
  // back just as after a full showing.
  Launch("no film");
  StepUntil([&] { return !HandBacks.empty(); });
  EXPECT_THAT(HandBacks, ElementsAre("unload and end"));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("Skipping video")));
}

TEST_F(TeachingVideoTest, ATemplateWithoutItsReferencesBringsTheErrorPopup) {
  // An empty template has no references component, so `SetupGame` fails before it calls the
  // player, and the empty video file plays no part.
  Launch("", "{}");
  LeaveByErrorPopup();
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
  EXPECT_THAT(TakeErrors(), Contains("Game failed to load: Cannot find TeachingVideoReferences!"));
}

}  // namespace
