/*
 * Drives the controller with a screen whose animations end only when a test completes them, so
 * each test can stop in the middle of a show or a dismissal. Completing a source resumes the
 * waiting code at once, which lets the tests check results without stepping a frame.
 */
#include "app/states/LoadingScreenController.h"

#include "host/testing/HostTest.h"

namespace Ombrel::ApplicationStateLoader::Loading {
namespace {

using namespace Host;
using testing::ElementsAre;
using testing::HasSubstr;

// Comes and goes when the test says so.
struct Curtain : LoadingScreen {
  static void Describe(Description<Curtain>& d) { d.Name("Curtain"); }
  Task<> Show() override { return Shown.Task(); }
  Task<> Hide() override { return Hidden.Task(); }
  void Report(float) override {}

  TaskSource<> Shown, Hidden;
};

struct LoadingScreenControllerTest : Host::Testing::HostTest {
  LoadingScreenControllerTest() {
    TypeRegistry::Add<Curtain>();
    screens = Make<LoadingScreenController>(SceneObject::Create("Canvas"),
                                            MakeTemplate(R"({"components": [{"type": "Curtain"}]})"));
  }
  // Shows a screen and ends its animation. If one is up already, the search finds that one and the
  // result is none.
  Ref<Curtain> Show() {
    auto show = screens->ShowLoadingScreen(nullptr);
    The<Scenes>().Find<Curtain>()->Shown.Complete();
    return show.Result().As<Curtain>();
  }

  Shared<LoadingScreenController> screens;
};

TEST_F(LoadingScreenControllerTest, ThereIsOneScreenAndOneDismissalAtATime) {
  auto curtain = Show();
  // The second is forced but still has to wait, because the first has set `_dismissing` and hangs
  // on `Hidden`.
  auto first = screens->DismissLoadingScreen(false), second = screens->DismissLoadingScreen(true);
  Step(3);
  EXPECT_FALSE(Show());
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("while one is already active")));
  ASSERT_TRUE(curtain);

  curtain->Hidden.Complete();
  EXPECT_FALSE(curtain);
  // On a later frame the second sees the flag cleared, finds no screen and only warns.
  Await(second);
  EXPECT_THAT(TakeLog(), ElementsAre("[LOADING_SCREEN] You are trying to Dismiss a NULL loading screen"));
}

TEST_F(LoadingScreenControllerTest, AForcedDismissalAndAnInactiveScreenSkipTheHiding) {
  // With true the screen is active and the force skips the hiding; with false it is inactive and
  // that skips it. `Hidden` stays open both times, so a dismissal that waited for it would not be
  // done.
  for (bool force : {true, false}) {
    auto curtain = Show();
    curtain->Owner().SetActive(force);
    EXPECT_TRUE(screens->DismissLoadingScreen(force).IsDone());
    EXPECT_FALSE(curtain);
  }
}

TEST_F(LoadingScreenControllerTest, AScreenThatFailsToHideGoesAndBlocksNobody) {
  // The failure is set before the dismissal begins, and surfaces as soon as `Hide` is awaited.
  Show()->Hidden.Fail(FormatException("stuck"));
  EXPECT_THROW(Await(screens->DismissLoadingScreen(false)), FormatException);
  // A new screen can come and go only if the failed dismissal has destroyed the old one and
  // cleared the flag.
  EXPECT_TRUE(Show());
  EXPECT_TRUE(screens->DismissLoadingScreen(true).IsDone());
}

TEST_F(LoadingScreenControllerTest, AShowThatIsDismissedMeanwhileGivesNone) {
  // `Shown` is never completed: the show ends because the screen's lifetime does.
  auto show = screens->ShowLoadingScreen(nullptr);
  Await(screens->DismissLoadingScreen(true));
  EXPECT_FALSE(Await(show));
}

TEST_F(LoadingScreenControllerTest, WithoutAnyTemplateTheShowFails) {
  // The error arrives in the task, not as a throw from the call.
  auto show = Make<LoadingScreenController>(Find("Canvas"), nullptr)->ShowLoadingScreen(nullptr);
  EXPECT_THAT(show.Failure().Message(), HasSubstr("CAN'T SHOW A LOADING SCREEN"));
}

}  // namespace
}  // namespace Ombrel::ApplicationStateLoader::Loading
