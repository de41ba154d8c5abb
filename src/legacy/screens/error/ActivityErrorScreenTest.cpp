/*
 * Tests the error popup through its service: how often it speaks, when the back action runs,
 * whether it blocks the game, and how long it lives.
 */
#include "host/testing/Ear.h"
#include "host/testing/Pictures.h"
#include "legacy/screens/testing/ScreensTest.h"
#include "legacy/sdk/app/IActivityErrorScreenService.h"
#include "legacy/sdk/app/ILoadingScreenService.h"

using namespace Host;
using namespace Ombrel;
using testing::ElementsAre;

namespace {

class ErrorPopup : public Ombrel::Testing::ScreensTest {
 protected:
  ErrorPopup() {
    _popup->BackButtonSelected = [this] { ++_backs; };
  }

  Injected<IActivityErrorScreenService> _popup = Get<IActivityErrorScreenService>();
  int _backs = 0;
};

TEST_F(ErrorPopup, ItSpeaksOnceOverTheLoadingScreenAndGoesBackOnceWhenItHasClosed) {
  Host::Testing::Ear ear;
  Settled(Get<ILoadingScreenService>()->ShowScreen(true));
  auto shown = _popup->ShowPopup(true);
  // The first showing is still under way, yet this one resolves at once, and the single sound
  // below shows that it started nothing.
  EXPECT_TRUE(IsResolved(_popup->ShowPopup(true)));
  Settled(shown);
  Host::Testing::SavePicture("LegacyErrorPopup");
  EXPECT_THAT(ear.Take(), ElementsAre("narr_ActivityFailed"));

  Tap("BackButton");
  // The first press has already copied the constructor's action, and the second finds the popup
  // closing, so this replacement must never run.
  _popup->BackButtonSelected = [] { ADD_FAILURE() << "the action of the moment of the press counts"; };
  Tap("BackButton");
  EXPECT_TRUE(_popup->IsActive());
  EXPECT_EQ(_backs, 0);

  // Just longer than the 0.32 s that the closing takes.
  StepFor(0.35s);
  EXPECT_FALSE(_popup->IsActive());
  EXPECT_EQ(_backs, 1);
}

TEST_F(ErrorPopup, InitializingForgetsTheActionAndAHiddenPopupIsInNobodysWay) {
  // Drops the action set in the constructor, so the tap below leaves the count at 0.
  Settled(_popup->Initialize());
  EXPECT_TRUE(IsResolved(_popup->ShowPopup(false)));
  EXPECT_TRUE(ReachesTheGame());

  Settled(_popup->ShowPopup(true));
  EXPECT_FALSE(ReachesTheGame());
  Tap("BackButton");
  StepFor(0.35s);

  EXPECT_EQ(_backs, 0);
  EXPECT_TRUE(ReachesTheGame());
}

TEST_F(ErrorPopup, ShownAgainWhileClosingItStaysEvenInTheNextSceneUntilItIsDestroyed) {
  Settled(_popup->ShowPopup(true));
  _popup->ShowPopup(false);
  // Leaves the closing unfinished, so that the next showing interrupts it.
  Step(5);
  Settled(_popup->ShowPopup(true));
  OpenScene(R"({"objects": []})");
  EXPECT_TRUE(_popup->IsActive());

  Settled(_popup->Destroy());
  EXPECT_FALSE(_popup->IsActive());
  // Inactive objects are searched too, so a popup that was merely hidden would be found.
  EXPECT_FALSE(The<Scenes>().Find("BackButton", Inactive::Included));
}

}  // namespace
