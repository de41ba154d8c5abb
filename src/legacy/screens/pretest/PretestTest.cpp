/*
 * Tests the pretest's overlay as its real template builds it, with the buttons served from the
 * test's container. One test checks the state that Init leaves and then a partly filled bar, the
 * other which touches reach the callback, the waits and the analytics.
 */
#include "host/assets/Resources.h"
#include "host/testing/Pictures.h"
#include "legacy/screens/pretest/PretestUIContainer.h"
#include "legacy/screens/testing/ScreensTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::Pretest;
using testing::ElementsAre;

namespace {

class PretestOverlay : public Ombrel::Testing::ScreensTest {
 protected:
  PretestOverlay() {
    Find("Game")->Destroy();
    Spawn(R"({"template": "ScreenCamera"})");
    _overlay->Init(Container->Injector(), "FFF9EC", "A6DF62");
  }

  Host::Ref<PretestUIContainer> _overlay =
      The<Resources>().Load<Template>("PretestUI")->Copy()->Get<PretestUIContainer>();
};

TEST_F(PretestOverlay, ItBeginsWithHiddenButtonsAndAnEmptyBarInItsColours) {
  // Init starts each button's fade to 0.35, which takes half a second, so the alpha can be checked
  // only after that time.
  StepFor(0.5s);
  for (auto& button : {_overlay->DoneButton(), _overlay->IDontKnowButton(), _overlay->RepeatButton()}) {
    EXPECT_EQ(button->Owner().LocalScale(), Vector3(0));
    EXPECT_FALSE(button->IsInteractable());
    EXPECT_FLOAT_EQ(button->Owner().Get<Image>()->Color().A, 0.35f);
    // Init left the scale at zero, and the picture saved below is to show the buttons.
    button->Owner().SetLocalScale(Vector3(1));
  }
  EXPECT_EQ(Find<Image>("Progress/Track/Fill")->Color(), *Color::Parse("#A6DF62"));
  EXPECT_EQ(Find<Slider>("Progress")->Value(), 0);

  _overlay->FillProgressBar(0.6f);
  _overlay->RepeatButton()->SetInteractable(true);
  _overlay->IDontKnowButton()->SetInteractable(true);
  StepFor(0.5s);
  Host::Testing::SavePicture("LegacyPretest");
  EXPECT_FLOAT_EQ(Find<Slider>("Progress")->Value(), 0.6f);
}

TEST_F(PretestOverlay, EveryTouchIsReportedButOnlyAnInteractableButtonAnswersTheNewestWait) {
  auto done = _overlay->DoneButton();
  int taps = 0;
  done->OnTap = [&] { ++taps; };
  done->Owner().SetLocalScale(Vector3(1));
  auto earlier = done->WaitForTap(), newest = done->WaitForTap();
  Step();

  // Not interactable yet, so this touch is only logged, which gives the name in brackets below.
  Tap("Done");
  EXPECT_FALSE(IsResolved(newest));
  done->SetInteractable(true);
  Tap("Done");
  // Runs the callback again but finds no wait left, since the tap before took it.
  Tap("Done");

  EXPECT_EQ(taps, 2);
  EXPECT_TRUE(IsResolved(newest));
  EXPECT_FALSE(IsResolved(earlier));
  EXPECT_THAT(TakeTaps(), ElementsAre("(done_btn)", "done_btn", "done_btn"));
}

}  // namespace
