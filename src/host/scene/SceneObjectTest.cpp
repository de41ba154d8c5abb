/*
 * Tests scene objects through trees written as JSON: world poses, changes of parent, look-ups and
 * destruction. Milestone is a component without behaviour that gives the look-ups something to
 * find, by class or by interface. Expected positions are compared with a small tolerance, except
 * where a value must read back exactly.
 */
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre;

MATCHER_P(IsNear, expected, "") {
  *result_listener << Format("it is ({0}, {1}, {2})", arg.x, arg.y, arg.z);
  return glm::length(arg - expected) < 1e-3f;
}

struct IMilestone {
  virtual ~IMilestone() = default;
};
// The interface is a virtual base, so finding it from a Component takes a dynamic_cast, as the
// look-ups do.
struct Milestone : Component, virtual IMilestone {};

struct SceneObjectTest : Testing::HostTest {
  SceneObjectTest() { TypeRegistry::Add<Milestone>(); }
  template <class T>
  static Lines Names(const std::vector<Ref<T>>& found) {
    Lines names;
    for (auto& each : found) names.push_back(each.template As<Component>()->Owner().Name());
    return names;
  }
};

TEST_F(SceneObjectTest, WorldPosesFollowEveryParent) {
  Spawn(R"({"name": "Top", "position": [1, 0, 0], "rotation": [0, 90, 0], "scale": 2, "children": [
    {"name": "Middle", "children": [{"name": "Leaf", "position": [0, 0, 1]}]}]})");
  auto leaf = Find("Leaf");
  // The leaf's z of 1 is doubled by the scale and turned onto the x axis by the 90 degrees; with
  // the 1 of Top that makes 3.
  EXPECT_THAT(leaf->Position(), IsNear(Vector3(3, 0, 0)));
  EXPECT_THAT(leaf->Forward(), IsNear(Vector3(1, 0, 0)));
  Find("Top")->SetLocalPosition({0, 5, 0});
  EXPECT_THAT(leaf->Position(), IsNear(Vector3(2, 5, 0)));

  leaf->SetPosition({0.1f, 0.7f, 1e-3f});
  EXPECT_EQ(leaf->Position(), Vector3(0.1f, 0.7f, 1e-3f));
  leaf->LookAt({0.1f, 0.7f, -5});
  // The target differs from the leaf only in z, on the negative side, which is half a turn about
  // y.
  EXPECT_EQ(leaf->Angles(), Vector3(0, 180, 0));
}

TEST_F(SceneObjectTest, ReparentingKeepsTheWorldPoseAlsoInAMirror) {
  auto piece = Spawn(R"({"position": [1, 2, 3], "rotation": [10, 20, 30], "scale": [1, 2, 3]})");
  auto corner = piece->ToWorld({1, 1, 1});
  for (auto parent :
       {R"({"scale": 5000, "rotation": [0, 0, 45]})", R"({"scale": [-2, 2, 2], "position": [4, 0, 0]})"}) {
    piece->SetParent(Spawn(parent));
    EXPECT_THAT(piece->ToWorld({1, 1, 1}), IsNear(corner)) << parent;
    EXPECT_THAT(piece->Scale(), IsNear(Vector3(1, 2, 3))) << parent;
  }
  piece->SetParent(nullptr);
  EXPECT_FALSE(piece->Parent());
  EXPECT_EQ(piece->Angles(), Vector3(10, 20, 30));

  piece->SetParent(Spawn(R"({"scale": 0})"));
  // A scale of 0 can't be undone by division, so the local pose must at least hold no NaN.
  EXPECT_FALSE(glm::any(glm::isnan(piece->LocalPosition() + piece->LocalScale())));
  // The piece is already a child of that parent, so this would close a circle.
  EXPECT_THROW(piece->Parent()->SetParent(piece), InvalidOperationException);
}

TEST_F(SceneObjectTest, AnglesReadBackWithoutNoise) {
  auto ring = SceneObject::Create("Ring");
  // Angles read back from 0 up to 360: 750 loses two full turns and gives 30, -60 gains one and
  // gives 300.
  for (auto [written, read] : {std::pair{300.f, 300.f}, {360.f, 0.f}, {-60.f, 300.f}, {750.f, 30.f}}) {
    ring->SetLocalRotation(FromEuler({0, written, 0}));
    EXPECT_EQ(ring->LocalAngles(), Vector3(0, read, 0));
  }
}

TEST_F(SceneObjectTest, LookUpsGoDepthFirstAndAsFarAsAsked) {
  auto top = Spawn(R"({"name": "Top", "children": [
    {"name": "Hidden", "active": false, "components": [{"type": "Host.Milestone"}]},
    {"name": "A", "components": [{"type": "Host.Milestone"}], "children": [{"name": "A1", "components": [{"type": "Host.Milestone"}]}]},
    {"name": "B", "components": [{"type": "Host.Milestone"}]}]})");
  EXPECT_THAT(Names(top->GetAllBelow<IMilestone>()), ElementsAre("A", "A1", "B"));
  EXPECT_THAT(Names(top->GetAllBelow<IMilestone>(Inactive::Included)), ElementsAre("Hidden", "A", "A1", "B"));
  EXPECT_THAT(Names(Find("A1")->GetAllAbove<Milestone>()), ElementsAre("A1", "A"));
  EXPECT_EQ(Find("A1")->Find("../../Hidden")->Path(), "Top/Hidden");
  // A path names direct children step by step, and A1 is below A. FindBelow would find it.
  EXPECT_FALSE(top->Find("A1"));
  EXPECT_FALSE(top->Find(".."));

  // Puts A behind B, the last place there is.
  Find("A")->SetSiblingIndex(99);
  Find("A1")->Get<Milestone>()->Destroy();
  // Hidden is switched off and the milestone of A1 is destroyed, which leaves B and then A in
  // their new order.
  EXPECT_THAT(Names(The<Scenes>().FindAll<Milestone>()), ElementsAre("B", "A"));
}

TEST_F(SceneObjectTest, AChildCanBeSavedFromItsDestroyedParent) {
  auto shelf = Spawn(R"({"position": [3, 0, 0], "children": [{"name": "Saved"}, {"name": "Lost"}]})");
  auto saved = Find("Saved"), lost = Find("Lost");
  shelf->Destroy();
  // The second call must do nothing.
  shelf->Destroy();
  // Children are taken down at the end of the frame, so this one can still leave, while Lost goes
  // with the shelf.
  saved->SetParent(nullptr);
  Step();
  EXPECT_EQ(saved->Position(), Vector3(3, 0, 0));
  EXPECT_FALSE(lost);
}

}  // namespace
}  // namespace Host
