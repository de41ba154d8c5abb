#include "host/physics/Physics.h"

#include "host/looks/Renderer.h"
#include "host/physics/BoxCollider.h"
#include "host/physics/SphereCollider.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre, testing::IsEmpty;

struct TriggerLog : Component, ITriggerHandler {
  void OnTriggerEnter(Collider& other) override {
    Log::Info("enter {0}", other.Owner().Name());
    AtEnter(other);
  }
  void OnTriggerStay(Collider&) override { ++Stays; }
  void OnTriggerExit(Collider& other) override { Log::Info("exit {0}", other.Owner().Name()); }
  Callback<Collider&> AtEnter;
  int Stays = 0;
};

struct PhysicsTest : Testing::HostTest {
  Ref<SceneObject> Box(std::string name, Vector3 position, Vector3 size = Vector3(1)) {
    auto box = SceneObject::Create(name);
    box->SetPosition(position);
    box->Add<BoxCollider>()->SetSize(size);
    return box;
  }
  Ref<SceneObject> Trigger(std::string name, Vector3 position, Vector3 size = Vector3(1)) {
    auto box = Box(name, position, size);
    box->Get<Collider>()->IsTrigger = true;
    return box;
  }
  Ref<TriggerLog> Mover(Ref<SceneObject> object) {
    object->Add<Body>()->SetKinematic(true);
    return object->Add<TriggerLog>();
  }
  void FixedSteps(int count = 1) { Step(count, Frames::FixedStep); }
  void LetRest(Ref<Body> body) {
    StepUntil([&] { return body->IsAsleep(); }, 10s);
  }

  Physics& physics = The<Physics>();
};

TEST_F(PhysicsTest, RaysAnswerNearestFirstAndSeeMovesOfTheSameCall) {
  Layer::Define({"Ground"});
  auto floor = Box("Floor", {0, -5, 0}, {-4, 0, 4}), shelf = Box("Shelf", {9, -2, 0});
  floor->SetLayer(*Layer::Named("Ground"));
  Box("Around the start", {0, 0, 0});
  Spawn(R"({"position": [0, -9, 0], "scale": [1, 2, 1], "components": [{"type": "Host.SphereCollider"}]})");
  Ray down{{0, 0, 0}, {0, -1, 0}};
  auto distances = [&](auto... limits) {
    std::vector<float> found;
    for (auto& hit : physics.CastAll(down, limits...)) found.push_back(hit.Distance);
    return found;
  };

  EXPECT_THAT(distances(), ElementsAre(5, 8));
  shelf->SetPosition({0, -2, 0});
  EXPECT_THAT(distances(7.0f), ElementsAre(1.5f, 5));
  EXPECT_THAT(distances(INFINITY, LayerMask::Of(floor->Layer())), ElementsAre(5));
  EXPECT_EQ(physics.Cast(down)->Normal, Vector3(0, 1, 0));
  shelf->SetLocalAngles({0, 0, 45});
  EXPECT_NEAR(physics.Cast(down)->Point.y, -2 + std::sqrt(0.5f), 1e-5);

  EXPECT_THAT(physics.Overlapping({1, -5, 1}, 0), ElementsAre(floor->Get<Collider>()));
  EXPECT_THAT(physics.Overlapping({1, -4.999f, 1}, 0), IsEmpty());
}

TEST_F(PhysicsTest, ARayMeetsPlanesAndBoxesOnlyInFront) {
  Ray ray{{0, 0, 0}, {0, 0, 1}};
  EXPECT_EQ(ray.DistanceTo(Plane{{0, 0, -1}, {5, 5, 3}}), 3);
  EXPECT_FALSE(ray.DistanceTo(Plane{{0, 0, 1}, {0, 0, -3}}));
  EXPECT_FALSE(ray.DistanceTo(Plane{{0, 1, 0}, {0, 0, 3}}));
  EXPECT_EQ(ray.DistanceTo(Bounds{{1, 0, 4}, {2, 2, 0}}), 4);
  EXPECT_EQ(ray.DistanceTo(Bounds{{0, 0, 0}, {2, 2, 2}}), 0);
  EXPECT_FALSE(ray.DistanceTo(Bounds{{0, 0, -4}, {2, 2, 2}}));
}

TEST_F(PhysicsTest, ABoxFitsItsPictureAndHasBoundsOnlyWhileItRuns) {
  struct Picture : Renderer {
    static void Describe(Description<Picture>& d) { d.Bases<Renderer>(); }
    Bounds LocalBounds() const override { return {{1, 0, 0}, {4, 2, 0}}; }
    void Draw(DrawList&) override {}
  };
  auto card = Spawn(R"({"position": [10, 0, 0], "scale": 2})");
  card->Add<Picture>();
  auto box = card->Add<BoxCollider>();
  EXPECT_EQ(box->WorldBounds(), (Bounds{{12, 0, 0}, {8, 4, 0}}));
  box->SetSize({4, 2, -50});
  EXPECT_EQ(box->WorldBounds(), (Bounds{{12, 0, 0}, {8, 4, 100}}));
  box->SetEnabled(false);
  EXPECT_EQ(box->WorldBounds().Size, Vector3(0));
}

TEST_F(PhysicsTest, ATriggerNeedsABodyAndCountsAnewWhenSwitchedOn) {
  auto slot = Trigger("Slot", {1, 0, 0}), word = Box("Word", {0, 0, 0}, {1, 1, 0});
  slot->Add<TriggerLog>();
  FixedSteps(2);
  EXPECT_THAT(TakeLog(), IsEmpty());

  auto heard = Mover(word);
  FixedSteps(4);
  EXPECT_THAT(TakeLog(), ElementsAre("enter Word", "enter Slot"));
  EXPECT_EQ(heard->Stays, 3);

  slot->SetActive(false);
  slot->SetActive(true);
  FixedSteps();
  word->SetPosition({-0.001f, 0, 0});
  FixedSteps();
  EXPECT_THAT(TakeLog(), ElementsAre("enter Word", "enter Slot", "exit Word", "exit Slot"));

  physics.SetCollide(slot->Layer(), word->Layer(), false);
  word->SetPosition({1, 0, 0});
  FixedSteps();
  EXPECT_THAT(TakeLog(), IsEmpty());
}

TEST_F(PhysicsTest, AFastMoverMeetsThinWallsInTheOrderOfTravel) {
  for (int x : {90, 30, 60}) Trigger(Format("{0}", x), {x, 0, 0}, {0.001f, 5, 5});
  auto ball = SceneObject::Create("Ball");
  ball->Add<SphereCollider>()->SetRadius(0.01f);
  for (auto runner : {Box("Box", {0, 0, 0}), ball}) {
    Mover(runner);
    FixedSteps();
    runner->SetPosition({112, 0, 0});
    FixedSteps();
    EXPECT_THAT(TakeLog(), ElementsAre("enter 30", "exit 30", "enter 60", "exit 60", "enter 90", "exit 90"));
  }
}

TEST_F(PhysicsTest, AFrameWithoutAFixedStepCutsNoCornerAndHandlersMayDestroy) {
  auto corner = Trigger("Corner", {10, 0, 0}), after = Trigger("After", {10, 5, 0}), runner = Box("Runner", {0, 0, 0});
  Mover(runner)->AtEnter = [&](Collider&) { after->DestroyNow(); };
  FixedSteps();
  runner->SetPosition({10, 0, 0});
  Step(1, 1ms);
  runner->SetPosition({10, 10, 0});
  FixedSteps();
  EXPECT_THAT(TakeLog(), ElementsAre("enter Corner", "exit Corner"));
}

TEST_F(PhysicsTest, BodiesOfAllSizesLandOnAFlatFloorAndSleep) {
  Box("Floor", {0, 0, 0}, {100, 0, 100});
  for (auto [size, height] : {std::pair(0.05f, 0.07f), {0.05f, 3}, {1, 2}, {4, 20}}) {
    SCOPED_TRACE(Format("size {0} from {1}", size, height));
    auto creature = Box("Creature", {0, height, 2}, Vector3(size));
    creature->SetLocalAngles({0, 0, 20});
    auto body = creature->Add<Body>();
    body->Frozen.Z = true;
    LetRest(body);
    EXPECT_NEAR(creature->Position().y, size / 2, 0.002);
    EXPECT_NEAR(creature->Position().z, 2, 1e-4);
    creature->DestroyNow();
  }
}

TEST_F(PhysicsTest, ABodyWakesWhenSwitchedOnCarriedOffOrLeftInTheAir) {
  Box("Floor", {0, -0.5f, 0}, {100, 1, 100});
  auto shelf = Box("Shelf", {0, 2, 0}), cart = SceneObject::Create("Cart"), creature = Box("Creature", {0, 4, 0});
  creature->SetParent(cart);
  auto body = creature->Add<Body>();
  auto restsAt = [&](Vector3 place) {
    FixedSteps();
    LetRest(body);
    EXPECT_LT(glm::distance(creature->Position(), place), 0.03f) << creature->Position().y;
  };

  body->SetKinematic(true);
  restsAt({0, 4, 0});
  body->SetKinematic(false);
  EXPECT_FALSE(body->IsAsleep());
  restsAt({0, 3, 0});
  shelf->SetActive(false);
  restsAt({0, 0.5f, 0});
  cart->SetPosition({5, 1, 0});
  restsAt({5, 0.5f, 0});

  physics.SetCollide(creature->Layer(), creature->Layer(), false);
  StepFor(1s);
  EXPECT_LT(creature->Position().y, -2);
}

}  // namespace
}  // namespace Host
