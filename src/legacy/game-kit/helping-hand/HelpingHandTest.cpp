/*
 * Plays the hand's service frame by frame in a scene with one camera, and checks the hand's place,
 * scale, gesture and promises, and in places the pixels drawn. Many step counts follow from two
 * times: a pulse of 0.32 s, and the 1.42 s for which the hand takes hold before it drags. The
 * fixture builds the hand, so each test begins with a hidden one.
 */
#include "host/cameras/Cameras.h"
#include "host/testing/Pictures.h"
#include "legacy/game-kit/helping-hand/HelpingHandAnimationManager.h"
#include "legacy/game-kit/helping-hand/HelpingHandRenderingSetup.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/helping-hand/HelpingHandShadow.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using Host::Testing::ColorAt;
using Ombrel::Testing::IsAt;
using testing::ElementsAre;

namespace {

class HelpingHandTest : public Ombrel::Testing::GameKitTest {
 protected:
  // The members below are initialized before this body runs, so the camera and the service already
  // exist.
  HelpingHandTest() {
    MainCamera->Background = *Color::Parse("#88CC66");
    Service->Initialize();
  }
  // Searches inactive objects as well, since a hidden hand is inactive. Gives null once the hand
  // is destroyed.
  Ref<SceneObject> Hand() {
    auto shadow = The<Scenes>().Find<Keldra::Reading::HelpingHand::HelpingHandShadow>(Inactive::Included);
    return shadow ? &shadow->Owner() : nullptr;
  }
  std::string Gesture() { return Hand()->GetBelow<Animator>()->State().Name(); }
  static bool IsCancelled(const IPromise<>& promise) { return promise->Error().Is<PromiseCanceledException>(); }

  Ref<Camera> MainCamera = AddCamera()->Get<Camera>();
  Shared<IHelpingHandService> Service = Get<IHelpingHandService>();
};

TEST_F(HelpingHandTest, ItPopsUpAtItsScaleAndPointsOrTaps) {
  Service->SetScaleOffset({2, 2, 1});
  EXPECT_FALSE(Hand()->IsActive());

  auto shown = Service->Show({1, 2, 0});
  // 0.16 s is the middle of the pulse, where the hand is 1.2 times its size: 2 * 1.2 = 2.4.
  Step(2, 0.08s);
  EXPECT_THAT(Hand()->LocalScale(), IsAt(2.4, 2.4, 1));
  EXPECT_EQ(Gesture(), "Point");
  Step(2, 0.08s);
  EXPECT_EQ(shown->State(), PromiseState::Resolved);
  EXPECT_THAT(Hand()->LocalScale(), IsAt(2, 2, 1));

  // Without a point the hand stays where it was. The second show replaces the first, whose promise
  // then fails as cancelled.
  auto replaced = Service->Show(true);
  Settled(Service->Show(true));
  Step();
  EXPECT_TRUE(IsCancelled(replaced));
  EXPECT_EQ(Gesture(), "Tap");
  EXPECT_THAT(Hand()->Position(), IsAt(1, 2, 0));
}

TEST_F(HelpingHandTest, ItShowsEachGestureUntilThatIsStopped) {
  using Gestures = Keldra::Reading::HelpingHand::HelpingHandAnimationManager;
  using enum Gestures::Gesture;
  Settled(Service->Show());
  // Pointing, tapping and dragging are checked in the tests of shows and demonstrations.
  for (auto gesture : {Pan, Pinch, Scroll, Swipe}) {
    // Gestures add up, so the one before has to go first, or the chart might keep showing it.
    Hand()->Get<Gestures>()->StopGestures();
    StepFor(0.3s);
    EXPECT_EQ(Gesture(), "Rest");
    Hand()->Get<Gestures>()->PlayGesture(gesture);
    StepFor(0.3s);
    EXPECT_EQ(Gesture(), NameOf(gesture));
  }
}

TEST_F(HelpingHandTest, AShowDuringTheShrinkKeepsIt) {
  Settled(Service->Show());
  Service->Hide();
  // Still within the shrink, which the end of this test expects to be over after 0.35 s.
  StepFor(0.2s);
  Service->Show();
  // Longer than the shrink, so a hide that was still at work would have shown by now.
  StepFor(1s);
  EXPECT_TRUE(Hand()->IsActive());
  EXPECT_THAT(Hand()->LocalScale(), IsAt(1, 1, 1));

  Service->Hide();
  StepFor(0.35s);
  EXPECT_FALSE(Hand()->IsActive());
}

TEST_F(HelpingHandTest, ItDemonstratesADragAndHidesItself) {
  Service->SetScaleOffset(Vector3(8));
  auto done = Service->TweenFromTo({-2, 0, 0}, {2, 0, 0}, 1s);
  // Just short of the 1.42 s hold, so the hand is still at its start.
  StepFor(1.4s);
  EXPECT_THAT(Hand()->Position(), IsAt(-2, 0, 0));
  EXPECT_EQ(Gesture(), "Drag");
  // The last test samples a hand at x 0 at pixel 652. Two units to the left at 100 pixels each
  // make 452.
  EXPECT_EQ(ColorAt(Host::Testing::SavePicture("HelpingHandDrags"), 452, 382), "#FFFFFF");

  // At 2.5 s the hold and the drag, 2.42 s together, are over, yet the promise needs two more
  // frames.
  StepFor(1.1s);
  EXPECT_THAT(Hand()->Position(), IsAt(2, 0, 0));
  EXPECT_EQ(StepUntil([&] { return done->State() == PromiseState::Resolved; }), 2);
  StepFor(0.35s);
  EXPECT_FALSE(Hand()->IsActive());
  // The demonstration hid the hand by itself, but the flag stays until `Hide` or `Reset`.
  EXPECT_TRUE(Service->IsVisible());
}

TEST_F(HelpingHandTest, ItReachesInFromAnotherSideWhereItsCuffWouldLeaveTheScreen) {
  Service->SetScaleOffset(Vector3(8));
  // The cuff lies to the right of and below the fingertip, so it leaves the screen near the right
  // and lower edges and not near the upper left.
  for (auto [point, isTurned] : {std::pair{Vector3(0), false},
                                 {{-6.3, 3.9, 0}, false},
                                 {{0, -3.9, 0}, true},
                                 {{6.3, 0, 0}, true},
                                 {{6.3, -3.9, 0}, true}}) {
    Settled(Service->Show(point, /*continuePulsing=*/true));
    // Time for the eased swing to come to rest.
    StepFor(0.5s);
    EXPECT_EQ(Find("Drawing")->LocalAngles().z != 0, isTurned);
    EXPECT_THAT(Hand()->Position(), IsAt(point.x, point.y, 0));
    for (Vector3 corner : {Vector3(0.08, -0.81, 0), {0.93, -0.36, 0}}) {
      auto seen = MainCamera->WorldToViewport(Find("Glove")->ToWorld(corner));
      EXPECT_TRUE(seen.x >= 0 && seen.x <= 1 && seen.y >= 0 && seen.y <= 1) << seen.x << ", " << seen.y;
    }
  }
}

// Shows the hand from within a frame, so that the test can measure it in the very frame in which
// it appears. The service is taken by value, so the coroutine holds its own share while it waits.
Task<> ShowInTheNextFrame(Shared<IHelpingHandService> service) {
  co_await NextFrame();
  service->Show(Vector3(0), /*continuePulsing=*/true);
}

TEST_F(HelpingHandTest, ItNeverReachesFurtherThanAFifthOfTheScreen) {
  // Big enough to reach far past the limit if nothing held it back.
  Service->SetScaleOffset(Vector3(40));
  auto reach = [&] {
    auto drawing = Find("Drawing");
    Vector2 tip = MainCamera->WorldToScreen(drawing->Position());
    // The corner given here is the cuff's far one, in the drawing's own units.
    return glm::distance(tip, Vector2(MainCamera->WorldToScreen(drawing->ToWorld({0.98f, -1.96f, 0}))));
  };
  ShowInTheNextFrame(Service).Forget();
  Step();
  auto first = reach();
  Step();
  EXPECT_LT(first, reach()) << "it grows from its first frame on";
  StepFor(0.5s);
  EXPECT_NEAR(reach(), 0.2 * MainCamera->ViewSize().y, 1);
}

TEST_F(HelpingHandTest, APathSharesItsTimeByLength) {
  // The legs are 3 and 1 long, so they get 1.5 s and 0.5 s of the 2 s.
  auto done = Service->TweenMultiplePoints({{0, 0, 0}, {3, 0, 0}, {3, 1, 0}}, 2s);
  // 146 * 0.02 = 2.92 s, which is the hold of 1.42 s and the first leg of 1.5 s.
  Step(146, 0.02s);
  EXPECT_THAT(Hand()->Position(), IsAt(3, 0, 0));
  Step(25, 0.02s);
  EXPECT_THAT(Hand()->Position(), IsAt(3, 1, 0));
  EXPECT_EQ(done->State(), PromiseState::Resolved);

  // A path without length has nothing to share its time by, yet still takes it: 1.42 + 0.58 = 2 s,
  // or 120 steps.
  auto onTheSpot = Service->TweenMultiplePoints({{1, 1, 0}, {1, 1, 0}}, 0.58s);
  EXPECT_EQ(StepUntil([&] { return onTheSpot->State() == PromiseState::Resolved; }), 120);
  // A single point is no path: it logs an error and resolves at once rather than failing.
  EXPECT_EQ(Service->TweenMultiplePoints({{1, 1, 0}}, 1s)->State(), PromiseState::Resolved);
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("You must have at least 2 poitns!"));
}

TEST_F(HelpingHandTest, ALoopBeginsAgainUntilItIsStopped) {
  auto loop = Service->TweenFromTo({-2, 0, 0}, {2, 0, 0}, 1s, true);
  // The second round can't begin before 2.42 s and holds for 1.42 s, so at 3 s the hand is back at
  // its start.
  StepFor(3s);
  EXPECT_THAT(Hand()->Position(), IsAt(-2, 0, 0));
  // At 5 s the second drag is over and the hand hasn't yet gone back for a third.
  StepFor(2s);
  EXPECT_THAT(Hand()->Position(), IsAt(2, 0, 0));
  StepFor(0.1s);

  Service->Reset();
  EXPECT_TRUE(IsCancelled(loop));
  // Longer than a whole round, so a loop that had survived would have brought the hand back.
  StepFor(3s);
  EXPECT_FALSE(Hand()->IsActive());
  EXPECT_FALSE(Service->IsVisible());
}

TEST_F(HelpingHandTest, TheNextGameGetsANewHand) {
  // Left looping on purpose, so that `Dispose` meets a hand at work.
  Service->TweenTo({1, 0, 0}, 1s, true);
  Step();
  Service->Dispose();
  // Must be harmless without a hand.
  Service->Hide();
  StepFor(3s);
  EXPECT_FALSE(Hand());

  Service->Initialize();
  // The hand outlives the scene but the camera doesn't. It can still be shown, and its shadow just
  // warns.
  OpenScene(R"({"objects": []})");
  Settled(Service->Show());
  EXPECT_THAT(TakeLog(LogLevel::Warning), ElementsAre("No main camera found."));
}

TEST_F(HelpingHandTest, ItsShadowGrowsAndFadesTowardsTheLowerRight) {
  // Packs three readings into one vector: scale, alpha and sideways shift.
  auto shadowAt = [&](Vector3 corner) {
    Settled(Service->Show(corner, true));
    auto alpha = Find<Renderer>("Shadow")->SharedMaterial()->ColorOf("_TintColor").A;
    return Vector3(Find("Light")->LocalScale().x, alpha, Find("Light")->LocalPosition().x);
  };
  // These corners are the two ends of the falloff. The numbers differ from the defaults in the
  // class because the hand's template brings its own.
  EXPECT_THAT(shadowAt({-6.4, 4, 0}), IsAt(0.95, 0.3, 0.02));
  EXPECT_THAT(shadowAt({6.4, -4, 0}), IsAt(1.05, 0.18, 0.1));
}

TEST_F(HelpingHandTest, ASceneCanGiveTheHandsLayerACameraOfItsOwn) {
  auto setup = Hand()->Get<Keldra::Reading::HelpingHand::HelpingHandRenderingSetup>();
  setup->RenderingSetup(*MainCamera, "Nowhere");
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("Specified layer 'Nowhere' does not exist."));

  setup->RenderingSetup(*MainCamera, "HUD");
  // The main camera now draws no layer, so a hand in the picture can come only from the added
  // camera.
  MainCamera->Layers = LayerMask::Of({});
  Hand()->SetLayerOfTree(*Layer::Named("HUD"));
  Service->SetScaleOffset(Vector3(8));
  Settled(Service->Show({0, 0, 0}, true));
  auto picture = Host::Testing::TakePicture();
  EXPECT_EQ(ColorAt(picture, 652, 382), "#FFFFFF");
  // The main camera's background is still there, so the added camera hasn't painted over it.
  EXPECT_EQ(ColorAt(picture, 100, 100), "#88CC66");
}

}  // namespace
