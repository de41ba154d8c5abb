/*
 * Plays the loading screen through its service in a test scene, stepping time by hand and looking
 * up objects by name. The cases cover both looks, the cancel button, the flash, the hidden game
 * and the end of the screen's life. Timings are checked in frames or with a wait longer than the
 * motion, so a change to a duration in the looks or the controller can need a new number here.
 */
#include "host/tasks/Routines.h"
#include "host/testing/Ear.h"
#include "host/testing/Pictures.h"
#include "legacy/screens/loading/LoadingScreenService.h"
#include "legacy/screens/loading/LoadingScreenSingleColorIndexManager.h"
#include "legacy/screens/testing/ScreensTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading;
using Host::Testing::ColorAt, Host::Testing::SavePicture;
using testing::Each, testing::ElementsAre, testing::StartsWith;

namespace {

class LegacyLoadingScreen : public Ombrel::Testing::ScreensTest {
 protected:
  float Bar() { return Find<Slider>("ProgressBar")->Value(); }
  void TapAndWait(std::string_view path, int times) {
    for (int i = 0; i < times; ++i) {
      Tap(path);
      StepFor(0.6s);
    }
  }

  Injected<ILoadingScreenService> _screen = Get<ILoadingScreenService>();
};

TEST_F(LegacyLoadingScreen, ItCoversTheGameMutesTheBackKeyAndLeavesNothingRunning) {
  auto key = Get<BackButton::IKeldricReadingBackButtonHandler>();
  auto shown = _screen->ShowScreen(true);
  EXPECT_TRUE(IsResolved(_screen->ShowScreen(true)));
  // The panel's slide of 0.65 s is 39 frames at 60 a second, and the slide out below, 0.55 s, is
  // 33.
  EXPECT_NEAR(StepUntil([&] { return IsResolved(shown); }), 39, 1);
  EXPECT_TRUE(key->IsLoading);
  EXPECT_FALSE(ReachesTheGame());
  EXPECT_EQ(Find<Label>("Loading_Text")->Text(), "Loading...");

  auto hidden = _screen->ShowScreen(false);
  EXPECT_FALSE(key->IsLoading);
  EXPECT_NEAR(StepUntil([&] { return IsResolved(hidden); }), 33, 1);
  EXPECT_EQ(Bar(), 1);
  EXPECT_TRUE(ReachesTheGame());
  // Routines that have ended may still be listed, so each must be marked destroyed; an empty list
  // passes too.
  EXPECT_THAT(The<Routines>().Running(), Each(testing::Truly([](auto& routine) { return routine->IsDestroyed(); })));
  EXPECT_TRUE(IsResolved(_screen->ShowScreen(false)));
}

// Step 1 of 7 is to rest at (1 + 0.9) / 7, about 0.27. By the same sum step 6 would reach 0.986,
// but 0.95 is expected, and a max of 0 is to give a full bar.
TEST_F(LegacyLoadingScreen, TheBarCreepsTowardsTheNextStepAndOnlyTheLastFillsIt) {
  struct Case {
    int Step, Max;
    float Settles;
  } cases[] = {{1, 7, 1.9f / 7}, {6, 7, 0.95f}, {3, 0, 1}};
  _screen->ShowScreen(true);
  for (auto [step, max, settles] : cases) {
    // Sets the step before and then advances, so that the service's own count is tried as well.
    _screen->SetProgressBar(step - 1, max);
    _screen->AdvanceProgressBar();
    Step(120, 0.1s);
    EXPECT_NEAR(Bar(), settles, 0.002) << step << " of " << max;
  }
}

TEST_F(LegacyLoadingScreen, TheCancelButtonFollowsTheNewestCallback) {
  Lines calls;
  Settled(_screen->ShowScreen(true, [&] { calls.push_back("first"); }));
  // The screen is already up, so this only swaps the callback and "first" is never called.
  _screen->ShowScreen(true, [&] { calls.push_back("second"); });
  Tap("CancelButton");
  // The button stays in sight without a callback, so the next tap adds no entry.
  _screen->DisableCancelButton(/*hide=*/false);
  Tap("CancelButton");
  _screen->DisableCancelButton();
  EXPECT_FALSE(IsSeen("CancelButton"));

  // Hiding clears the stored callback while it is still running, and the entry after that shows
  // that it ran on to its end.
  _screen->EnableCancelButton([&] {
    _screen->ShowScreen(false);
    calls.push_back("third");
  });
  Tap("CancelButton");
  EXPECT_FALSE(IsSeen("CancelButton"));
  EXPECT_THAT(calls, ElementsAre("second", "third"));
}

TEST_F(LegacyLoadingScreen, AShowingDuringAHidingOutlastsIt) {
  for (auto [first, second] : {std::pair{"", ""}, {"1", "1"}, {"", "2"}, {"2", ""}}) {
    SCOPED_TRACE(Format("\"{0}\" then \"{1}\"", first, second));
    Settled(_screen->ShowScreen(true, {}, first));
    auto hidden = _screen->ShowScreen(false);
    // Two frames in, the hiding is still under way when the next showing starts.
    Step(2);
    _screen->ShowScreen(true, {}, second);
    StepFor(1s);

    bool isPretest = *second;
    EXPECT_TRUE(IsResolved(hidden));
    EXPECT_EQ(IsSeen("PretestScreen"), isPretest);
    EXPECT_EQ(IsSeen("Loading_Robot"), !isPretest);
    EXPECT_EQ(Find<Image>("BlackFade")->Color().A, isPretest ? 0 : 1);
    EXPECT_EQ(Find<Graphic>(isPretest ? "Loading_Icon/Image" : "Loading_Background")->Color().A, 1);
    Settled(_screen->ShowScreen(false));
  }
}

TEST_F(LegacyLoadingScreen, TheFifthTapOnTheRobotBringsOutAVoxlingThatPlaysHideAndSeek) {
  Host::Testing::Ear ear;
  Settled(_screen->ShowScreen(true, [] {}));
  _screen->SetProgressBar(4, 7);
  TapAndWait("Loading_Robot", 4);
  EXPECT_THAT(ear.Take(), Each(StartsWith("loading_TapNibbet")));
  EXPECT_EQ(Find("Voxling")->LocalScale(), Vector3(0));

  The<Chance>().Script({/*skin*/ 2, /*x*/ 300, /*to the left*/ 1, /*y*/ 130, /*down*/ 1});
  // The fifth tap brings the Voxling out and the sixth is an ordinary one again.
  TapAndWait("Loading_Robot", 2);
  SavePicture("LegacyLoadingScreen");
  EXPECT_THAT(ear.Take(), ElementsAre("loading_Celebrate", StartsWith("loading_TapNibbet")));
  EXPECT_EQ(Find("Voxling")->LocalPosition(), Vector3(-300, -130, 0));
  EXPECT_TRUE(IsSeen("Voxling/Bunny"));

  TapAndWait("Voxling", 6);
  EXPECT_THAT(ear.Take(), ElementsAre("loading_TapVoxling1", "loading_TapVoxling2", "loading_TapVoxling3",
                                      "loading_TapVoxling4", "loading_Celebrate", "loading_TapVoxling1"));
  EXPECT_NE(Find("Voxling")->LocalPosition(), Vector3(-300, -130, 0));
}

TEST_F(LegacyLoadingScreen, APretestHasItsColoursAndAnIconThatStaysWhereItIsDropped) {
  Settled(_screen->ShowScreen(true, {}, "3"));
  StepFor(0.6s);
  SavePicture("LegacyLoadingPretest");
  auto icon = Find("Loading_Icon/Image");
  EXPECT_EQ(ColorAt(20, 20), "#8888EE");
  EXPECT_EQ(icon->Get<Image>()->Color(), *Color::Parse("#FFC9BF"));

  Vector2 home = icon->Position();
  // Grabbed 30 to the right of its position and dragged by (300, 100), the icon must move by the
  // same and not jump to the finger.
  Finger.Drag(home + Vector2(30, 0), home + Vector2(330, 100));
  StepFor(1s);
  EXPECT_LT(glm::distance(Vector2(icon->Position()), home + Vector2(300, 100)), 1);

  Settled(_screen->ShowScreen(false));
  EXPECT_TRUE(ReachesTheGame());
}

TEST_F(LegacyLoadingScreen, AnUnknownPretestIsWhiteAndAnUnreadableColourIsClear) {
  auto iconColorFor = [&](std::string id) {
    // A look that is up ignores a new id, so the screen has to be hidden before each.
    Settled(_screen->ShowScreen(false));
    Settled(_screen->ShowScreen(true, {}, id));
    return Find<Image>("Loading_Icon/Image")->Color();
  };
  EXPECT_EQ(iconColorFor("99"), Color::White());
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("Did not find a single color index for this Pretest = 99"));

  auto table = Find<LoadingScreen::LoadingScreenSingleColorIndexManager>("SolidColorScreens");
  table->LoadingScreenSingleColorDatas.push_back({"99", Find("SolidColorScreens/Grass"), "no colour"});
  EXPECT_EQ(iconColorFor("99"), Color());
}

TEST_F(LegacyLoadingScreen, TheFlashWipesInFromTheMiddleLineAndOutToTheRight) {
  auto filled = _screen->ShowFlash(true);
  auto lines = Find("Transition")->Children();
  StepFor(0.4s);
  SavePicture("LegacyLoadingFlash");
  EXPECT_GT(lines[4]->LocalPosition().x, lines[3]->LocalPosition().x);
  EXPECT_EQ(lines[0]->LocalPosition().x, lines[8]->LocalPosition().x);
  Settled(filled);
  EXPECT_EQ(lines[0]->LocalPosition().x, 0);
  EXPECT_FALSE(ReachesTheGame());

  Settled(_screen->ShowFlash(false));
  EXPECT_EQ(lines[0]->LocalPosition().x, 1920);
  EXPECT_TRUE(ReachesTheGame());
}

TEST_F(LegacyLoadingScreen, ItSurvivesTheNextSceneAndCanBeDestroyedInTheMiddleOfAMove) {
  _screen->ShowScreen(true);
  OpenScene(R"({"objects": []})");
  Step(5);
  EXPECT_TRUE(IsSeen("Loading_Robot"));

  Settled(_screen->Destroy());
  // There is no screen now, so this may change only the service's count.
  _screen->AdvanceProgressBar();
  StepFor(1s);
  EXPECT_FALSE(The<Scenes>().Find("Loading_Robot", Inactive::Included));
  EXPECT_THAT(The<Routines>().Running(), testing::IsEmpty());
}

}  // namespace
