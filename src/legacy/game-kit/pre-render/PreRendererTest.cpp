/*
 * Queues a car that is inactive, scaled and away from the origin, so that a failure to restore any
 * of these shows. The tests step the fixed updates by hand: the first step draws, the second puts
 * back and resolves.
 */
#include "host/looks/Renderer.h"
#include "legacy/game-kit/pre-render/PreRenderer.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using Ombrel::Testing::IsAt;

namespace {

class PreRendererTest : public Ombrel::Testing::GameKitTest {
 protected:
  void FixedStep() { Step(1, Frames::FixedStep); }
  void ExpectCarAsItWas() {
    EXPECT_FALSE(Car->IsActive());
    EXPECT_THAT(Car->Position(), IsAt(30, 2, 1));
    EXPECT_THAT(Car->LocalScale(), IsAt(2, 2, 2));
    EXPECT_THAT(Find("Body")->LocalPosition(), IsAt(1, 0, 0));
  }

  // The inactive spare lies far to the side, and would spoil the fit if its bounds were counted.
  Ref<SceneObject> Car = Spawn(R"({"name": "Car", "active": false, "position": [30, 2, 1], "scale": 2, "children": [
    {"name": "Body", "position": [1, 0, 0], "components": [
      {"type": "Host.MeshRenderer", "shape": "Box", "materials": [{"colors": {"color": "#FF0000"}}]}]},
    {"name": "Spare", "active": false, "position": [9, 0, 0], "components": [{"type": "Host.MeshRenderer", "shape": "Box"}]}]})");
};

TEST_F(PreRendererTest, AnObjectFillsTheHiddenViewIsDrawnAndIsPutBackAStepLater) {
  auto done = Get<IPreRenderer>()->PreRender(Car);
  auto bounds = Find<Renderer>("Body")->WorldBounds();
  // The view is 8 wide and high, and the depth of 7 begins at the near plane, 1.
  EXPECT_THAT(bounds.Min(), IsAt(-4, -4, 1));
  EXPECT_THAT(bounds.Max(), IsAt(4, 4, 8));

  FixedStep();
  EXPECT_EQ(Find<Camera>("PreRenderer")->Target->PixelAt(16, 16), (Color{1, 0, 0, 1}));
  EXPECT_EQ(done->State(), PromiseState::Pending);
  FixedStep();
  EXPECT_EQ(done->State(), PromiseState::Resolved);
  ExpectCarAsItWas();
}

TEST_F(PreRendererTest, APartQueuedBeforeItsWholeComesBackAndAHandlerMayQueueMore) {
  Shared<IPreRenderer> preRenderer = Get<IPreRenderer>();
  // The car has to come back before its body. Were the body given its old world position while the
  // car is still stretched, restoring the car would move it again.
  auto again = preRenderer->PreRender(Find("Body"))->Chain([&] { return preRenderer->PreRender(Car); });
  preRenderer->PreRender(Car);
  Settled(again);
  ExpectCarAsItWas();
}

TEST_F(PreRendererTest, DisposingPutsItsOwnObjectsBackAndLeavesAnothersQueueAlone) {
  auto other = Make<IPreRenderer>();
  // Both renderers use the same update service, so disposing one must remove its own listener
  // only.
  Container->Injector().Inject(other);
  auto gone = Spawn("{}");
  auto cancelled = Get<IPreRenderer>()->PreRender(Car), finished = other->PreRender(gone);
  // A queued object that is destroyed must still let its promise resolve.
  gone->Destroy();

  Get<IPreRenderer>()->Dispose();
  ExpectCarAsItWas();
  EXPECT_TRUE(cancelled->Error().Is<PromiseCanceledException>());
  Settled(finished);
}

}  // namespace
