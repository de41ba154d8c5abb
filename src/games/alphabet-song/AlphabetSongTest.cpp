/*
 * Runs the alphabet song as a whole game: the fixture publishes a small world and test videos,
 * enters the game and steps it until the awaited moment. The tests cover the normal course with a
 * pause, a missing video, a single video's routine and the version lookup. Times are counted in
 * stepped frames, not by the clock.
 */
#include "games/alphabet-song/SongController.h"
#include "host/testing/TestVideo.h"
#include "legacy/host/testing/LegacyAppTest.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Games::Keldra::Reading::Song;
using testing::Contains, testing::ElementsAre, testing::HasSubstr;

namespace {

// The smallest world for the game: `SongReferences` finds the screen and the letter box handler by
// their paths from the root, so the children's names must match them.
constexpr auto Cinema = R"({"components": [{"type": "Ombrel.Games.Keldra.Reading.Song.SongReferences",
                                            "FullScreenVideoScreen": "Canvas/Screen", "LetterBoxHandler": "Canvas"}],
  "children": [
    {"name": "Canvas", "components": [{"type": "Host.Canvas"}, {"type": "Ombrel.Keldra.Reading.Videos.LetterBoxHandler"}],
     "children": [{"name": "Screen", "scale": [1280, 720, 1], "components": [{"type": "Host.RawImage"}]}]}]})";

// Each of its videos lasts four seconds.
class AlphabetSongTest : public Ombrel::Testing::LegacyAppTest {
 protected:
  void Launch(const Lines& videos) {
    PublishBundle("World", {{"World.template.json", Cinema}});
    // The same clip serves under each id.
    for (auto& id : videos) PublishFile(id, id + ".mp4", Files::Read(Host::Testing::TestVideo()));
    PublishGame({.Controller = "Ombrel.Games.Keldra.Reading.Song.SongController",
                 .SettingsType = "Ombrel.Games.Keldra.Reading.Song.SongControllerSettings",
                 .Bootstrap = "Ombrel.Games.Keldra.Reading.Song.Bootstrap",
                 .HasWorld = true});
    Enter();
  }
  void LaunchUntilFirstFrame(const Lines& videos = {"Intro", "Song"}) {
    Launch(videos);
    // A lone "hide" isn't enough; an earlier loading step must have come before it.
    StepUntil([&] { return LoadingSteps.size() > 1 && LoadingSteps.back() == "hide"; });
  }
  double SecondsUntilEnd() {
    return (StepUntil([&] { return Session()->Outcome().has_value(); }) * Frame).count();
  }
};

TEST_F(AlphabetSongTest, PassesWhenBothVideosHavePlayedAndAPauseHoldsThem) {
  LaunchUntilFirstFrame();
  StepFor(5s);
  auto song = The<Scenes>().Find<SongController>();
  song->OnPause();
  StepFor(10s);
  song->OnResume();

  // Two videos of 4 s make 8 s. Five have played and the 10 s of pause don't count, so 3 s remain.
  EXPECT_NEAR(SecondsUntilEnd(), 3, 0.3);
  EXPECT_EQ(Write(Session()->Outcome()->Scoring)["Score"], "PASS");
  EXPECT_EQ(Session()->Outcome()->FinalScore, 0);
}

TEST_F(AlphabetSongTest, WithoutTheSongNotEvenTheIntroPlays) {
  // The intro is there but the song is not, and the game must fail while loading, not halfway
  // through.
  Launch({"Intro"});
  LeaveByErrorPopup();
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("Game failed to load")));
}

TEST_F(AlphabetSongTest, AVideoOfItsRoutineLastsUntilTheChildGoesOn) {
  LaunchUntilFirstFrame();
  auto screen = The<Scenes>().Find<SongReferences>()->FullScreenVideoScreen;
  auto hasStarted = std::make_shared<bool>();
  auto video = The<Routines>().Run(The<Scenes>().Find<SongController>()->PlayVideo(
      "Song", screen, {}, [hasStarted] { *hasStarted = true; }, /*adjustAspectRatio=*/false));
  // Longer than the four seconds of the video, so the routine is seen to outlast it.
  StepFor(6s);
  EXPECT_TRUE(*hasStarted);
  // The world gives the screen a scale of 1280 by 720, so a scale of one shows that it has been
  // changed since.
  EXPECT_EQ(screen->Owner().LocalScale(), Vector3(1));
  EXPECT_TRUE(video);

  GameContainer().Resolve<Videos::VideoPlayer>()->ExitVideoPlayer();
  // The routine needs a step to notice the exit and end.
  Step();
  EXPECT_FALSE(video);
}

TEST_F(AlphabetSongTest, OnlyItsOwnActivityHasItsVersions) {
  auto versions = Make<Sdk::GameVersionService>();
  EXPECT_EQ(versions->GetGameAssetsVersion("49718"), "v10");
  EXPECT_EQ(versions->GetGameCodeVersion("49718"), "v9");
  // An id without an entry gives no version at all, not an empty text.
  EXPECT_EQ(versions->GetGameAssetsVersion("49719"), std::nullopt);
}

}  // namespace
