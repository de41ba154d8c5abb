/*
 * Drives the wrap-up screen as a loaded application state, fed through the JSON text that the
 * state carries. `Open` resets the count of end events, loads the state and lets half a second
 * pass. The tests then step the time, tap the button and compare `Ends`, the golden stars and the
 * error log. A screen that was set up leaves through the end event, while a failed set-up shows in
 * `WaysBack`.
 */
#include "app/states/StateLoaderActions.h"
#include "host/testing/Ear.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "shell/testing/ShellTest.h"
#include "shell/wrap-up/ReadingWrapUpScreenInstaller.h"
#include "shell/wrap-up/WrapUpScreenController.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Shell;
using testing::ElementsAre, testing::IsEmpty, testing::SizeIs;
using Sounds = Ombrel::AudioService::AudioService;

struct WrapUp : Ombrel::Testing::ShellTest {
  WrapUp() {
    ReadingWrapUpScreenInstaller::InstallBindings(Services());
    // Counts the events instead of setting a flag, so that an end raised twice shows up as 2.
    Get<WrapUpScreenEndEvent>()->Register([this] { ++Ends; });
  }

  void Open(const std::string& data) {
    Ends = 0;
    auto state =
        Load<Ombrel::ApplicationFramework::ApplicationStateConfiguration>("KeldraWrapUp_WrapUpStateConfiguration");
    state->SetData(data);
    ASSERT_TRUE(Await(Get<Ombrel::ApplicationStateLoader::StateLoaderActions>()->LoadState(state)));
    StepFor(0.5s);
  }

  int StarsShown() {
    // A star counts once its gold part has grown past 0.9 in x, so one that is still hidden or
    // growing is left out.
    return std::ranges::count_if(Lines{"Star1/Gold", "Star2/Gold", "Star3/Gold"},
                                 [&](auto& star) { return Find(star)->LocalScale().x > 0.9f; });
  }

  int Ends = 0;
};

TEST_F(WrapUp, CelebratesTheStarsAndEndsByItself) {
  for (int stars : {1, 2, 3}) {
    // Thirty seconds is far beyond the half second that `Open` steps, so a stop seen right after
    // it means that the sound was cut off.
    auto leftOver = Get<Sounds>()->PlaySound(Tone("activity", 30s), {});
    bool wasStopped = false;
    leftOver->AddSoundStoppedListener([&](auto) { wasStopped = true; });
    Ear ear;
    Open(JsonText({{"stars_earned", stars}, {"other", true}}));
    EXPECT_TRUE(wasStopped);
    EXPECT_FALSE(ShownLoadingScreen());

    StepFor(4s);
    SavePicture(Format("WrapUp{0}", stars));
    StepFor(8s);  // time to show them to somebody
    EXPECT_EQ(Ends, 0);
    // No end may have come after 0.5 + 4 + 8 = 12.5 seconds, and exactly one must come within the
    // next 5.
    StepUntil([&] { return Ends == 1; }, 5s);
    EXPECT_EQ(StarsShown(), stars);
    EXPECT_TRUE(ear.Heard(Format("KeldraWrapUp_nibbet_{0}_star", stars)));
  }
}

TEST_F(WrapUp, TheButtonIsAlwaysAWayOnAndEndsItOnce) {
  Open(R"({"stars_earned": 0})");
  StepFor(8s);
  SavePicture("WrapUp0");
  EXPECT_EQ(StarsShown(), 0);
  EXPECT_EQ(Ends, 0);
  Finger(*this).Tap(Find("WrapUpContinue"));
  EXPECT_EQ(Ends, 1);

  Open(R"({"stars_earned": 1})");
  Finger(*this).Tap(Find("WrapUpContinue"));
  StepFor(8s);
  EXPECT_EQ(Ends, 1);
}

TEST_F(WrapUp, WithoutReadableDataItEndsBehindTheLoadingScreen) {
  // No text at all, broken JSON and a value of the wrong type lead to the same message and the
  // same single end.
  for (auto data : {"", "{stars", R"({"stars_earned": "many"})"}) {
    Open(data);
    EXPECT_EQ(Ends, 1) << data;
    EXPECT_TRUE(ShownLoadingScreen());
    EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("Failed to get wrap-up data; short circuiting back to the hub"));
  }
  EXPECT_THAT(WaysBack, IsEmpty());
}

TEST_F(WrapUp, AFailedSetUpTakesTheWayBack) {
  // The scene has the installer and the controller but no stars or button, so the set-up fails
  // although the data could be read.
  AddContent("Broken.scene.json", R"({"objects": [{"components": [
    {"type": "Ombrel.Shell.ReadingWrapUpScreenSceneInstaller"}, {"type": "Ombrel.Shell.WrapUpScreenController"}]}]})");
  LoadState("Broken", R"({"stars_earned": 2})");
  Step(2);
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(1));
  EXPECT_THAT(WaysBack, ElementsAre(ShellState::Activity));
}

}  // namespace
