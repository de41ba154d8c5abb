/*
 * Tests both loading screens by stepping frames and reading what the scene then shows. The fixture
 * starts a screen from its template's key, and the tests look up its parts by name, so renaming a
 * part in a template breaks them.
 */
#include "app/states/LoadingScreenActions.h"
#include "app/testing/AppTest.h"
#include "app/ui/DefaultLoadingScreen.h"
#include "app/ui/LumoraLoadingScreen.h"
#include "host/testing/Pictures.h"
#include "host/window/Screen.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Shell;
using namespace Ombrel::ApplicationStateLoader::Loading;

struct LoadingScreens : Ombrel::Testing::AppTest {
  Task<Ref<LoadingScreen>> Show(const std::string& key) {
    return Get<LoadingScreenActions>()->ShowAndReturnLoadingScreen(Load<Template>(key));
  }

  // Heights count upwards in pixels: a bottom at or above the screen's height means out of sight,
  // and 0 means that the panel has landed.
  float PanelBottom() { return Find<RectTransform>("Panel/Background")->PixelBounds(nullptr).Min.y; }
  std::string Caption() { return Find<Label>("Caption")->Text(); }
};

TEST_F(LoadingScreens, TheDefaultOneIsThereAtOnceAndFadesInTwoSecondsItsSignFirst) {
  auto screen = Show("DefaultLoadingScreen").Result();
  auto cover = screen->Owner().Get<CanvasGroup>();
  screen->Report(0.5f);
  Step();
  SavePicture("loading-default");
  EXPECT_EQ(cover->Alpha(), 1);

  auto hiding = screen->Hide();
  StepFor(1s);
  EXPECT_NEAR(cover->Alpha(), 0.5, 0.02);
  EXPECT_EQ(Find<CanvasGroup>("Sign")->Alpha(), 0);
  // One second has passed already, so about 60 more frames make up the two seconds.
  EXPECT_NEAR(StepUntil([&] { return hiding.IsDone(); }), 60, 1);
  EXPECT_NEAR(cover->Alpha(), 0, 0.01);
}

TEST_F(LoadingScreens, TheDefaultOneTellsTheProgressIfItHasAText) {
  auto object = Spawn(R"({"components": [{"type": "Host.Label"},
    {"type": "Ombrel.Shell.DefaultLoadingScreen", "_progressTextComponent": ""}]})");

  for (auto [value, text] : {std::pair{0.425f, "Loading: 42.5%"}, {0.3f, "Loading: 30%"}, {1, "Loading: 100%"}}) {
    object->Get<DefaultLoadingScreen>()->Report(value);
    EXPECT_EQ(object->Get<Label>()->Text(), text);
  }
}

TEST_F(LoadingScreens, TheProductsOwnBeginsOutOfSightOnALargeScreenToo) {
  The<Screen>().SetSize({3840, 2160});
  // No frame is stepped here, so this checks the place where the panel starts.
  Show("LumoraLoadingScreen").Forget();
  EXPECT_GE(PanelBottom(), 2160);
}

TEST_F(LoadingScreens, TheProductsOwnDropsInCountsDotsAndRisesOutOfSight) {
  auto showing = Show("LumoraLoadingScreen");
  EXPECT_GE(PanelBottom(), The<Screen>().Height());

  // Six steps of 0.25 seconds make 1.5 seconds, which outlasts the drop of one second.
  for (auto caption : {"Loading.", "Loading..", "Loading...", "Loading", "Loading.", "Loading.."}) {
    StepFor(0.25s);
    EXPECT_EQ(Caption(), caption);
  }
  EXPECT_NEAR(PanelBottom(), 0, 0.5);

  auto screen = showing.Result();
  for (auto [reported, shown] : {std::pair{1.5f, 1.0f}, {-0.2f, 0}, {0.6f, 0.6f}}) {
    screen->Report(reported);
    EXPECT_EQ(Find<Slider>("Progress")->Value(), shown);
  }
  SavePicture("loading-lumora");

  Await(screen->Hide());
  EXPECT_GE(PanelBottom(), The<Screen>().Height());
  // Hiding takes 0.75 seconds, time for three more changes, so the same caption shows that the
  // dots have stopped.
  EXPECT_EQ(Caption(), "Loading..");
}

}  // namespace
