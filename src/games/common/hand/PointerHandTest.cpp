/*
 * Drives a hand through its controller and measures, in screen pixels, how near the pointer comes
 * to points of the world. The constructor binds the hand and creates it over the canvas of the
 * spawned stage; the tests enable it, give it an order and step time.
 */
#include "games/common/hand/PointerHand.h"

#include "legacy/framework/mvc/EngineMvcRequest.h"
#include "legacy/framework/mvc/MvcFactory.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Games::Common;

namespace {

class PointerHandTest : public Ombrel::Testing::GameKitTest {
 protected:
  PointerHandTest() {
    PointerHand::Bind(*Container);
    // The root is looked up in the stage, which exists by now because its member initialiser runs
    // before this body.
    auto request = Get<BrambletMVC::Engine::Interfaces::IEngineMvcRequestFactory>()
                       ->Create()
                       ->WithRootSceneObject(Stage->Find("Hand"))
                       ->WithModel(Make<PointerHand::HelpingHandModel>(HelpingHandViewData{"Pointer"}));
    Hand = Get<BrambletMVC::Interfaces::IMvcFactory>()
               ->Create<PointerHand::IHelpingHandController, PointerHand::IHelpingHandModel,
                        PointerHand::IHelpingHandView>(request);
  }

  // On the screen, in pixels.
  float DistanceTo(Vector3 point) {
    auto camera = Find<Camera>("Eye");
    return glm::distance(Vector2(camera->WorldToScreen(point)),
                         Vector2(camera->WorldToScreen(Find("Pointer")->Position())));
  }

  Ref<SceneObject> Stage = Spawn(R"({"name": "Stage", "children": [
    {"name": "Eye", "position": [0, 0, -20], "components": [{"type": "Host.Camera"}]},
    {"name": "Frog", "position": [-3, 1, 0]},
    {"name": "Hand", "components": [{"type": "Host.Canvas", "mode": "Camera", "camera": "../Eye"}],
     "children": [{"name": "Pointer", "components": [{"type": "Host.RectTransform"}]}]}]})");
  Shared<PointerHand::IHelpingHandController> Hand;
};

TEST_F(PointerHandTest, StaysOverWhatItFollowsWhileItPunches) {
  EXPECT_FALSE(Find("Hand")->IsActive());
  Hand->Enable(true);
  Step();
  Hand->HoverWorldTransform(Find("Frog"), /*punch=*/true, /*follow=*/true);
  StepFor(0.2s);
  // The frog jumps after the order was given, so the hand gets there only by following.
  Find("Frog")->SetPosition({4, -2, 0});
  Step();
  EXPECT_GT(Find("Pointer")->LocalScale().x, 1);
  EXPECT_LT(DistanceTo({4, -2, 0}), 0.5f);

  Hand->Enable(false);
  Step();
  EXPECT_EQ(Find("Pointer")->LocalScale(), Vector3(1));
}

TEST_F(PointerHandTest, EachPassOfADragBeginsWhereTheFollowedIsByThen) {
  Hand->Enable(true);
  Step();
  Hand->Drag({0, 0, 0}, {5, 0, 0}, /*follow=*/true, Find("Frog"));
  // A pass takes 1.5 s by default, so 1.45 s ends just short of the target. The next one has to
  // begin at the frog, (-3, 1, 0), not at the origin given above.
  StepFor(1.45s);
  EXPECT_LT(DistanceTo({5, 0, 0}), 1);
  StepUntil([&] { return DistanceTo(Find("Frog")->Position()) < 10; }, 0.1s);

  // 2 s is longer than a pass, so a drag that outlived this order would show.
  Hand->HoverWorldPoint({1, 1, 0}, /*punch=*/false);
  StepFor(2s);
  EXPECT_LT(DistanceTo({1, 1, 0}), 0.5f);
}

}  // namespace
