/*
 * Checks closest points on a concave path, and which 2D colliders a pointer meets and in what
 * order.
 */
#include "host/physics/BoxCollider2D.h"
#include "host/physics/PolygonCollider2D.h"
#include "host/pointers/Pointers.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre;
using Collider2DTest = Testing::HostTest;

TEST_F(Collider2DTest, TheClosestPointOfAConcaveStroke) {
  auto stroke = Spawn(R"({"position": [10, 0, 0], "scale": 2})")->Add<PolygonCollider2D>();
  // Scaled by 2 and moved by 10, this is an L whose foot spans x from 10 to 16 up to y = 2, and
  // whose upright spans x from 10 to 12 up to y = 6.
  stroke->SetPath({{0, 0}, {3, 0}, {3, 1}, {1, 1}, {1, 3}, {0, 3}});
  EXPECT_EQ(stroke->ClosestPoint({11, 5}), Vector2(11, 5));
  // The point lies in the notch, 1 from the upright and 3 from the foot.
  EXPECT_EQ(stroke->ClosestPoint({13, 5}), Vector2(12, 5));
  EXPECT_EQ(stroke->ClosestPoint({20, -3}), Vector2(16, 0));
  stroke->Owner().SetPosition({11, 0, 0});
  // The upright now ends at x = 13; measures kept from before the move would end it at 12.
  EXPECT_TRUE(stroke->Contains({12.5f, 5}));
}

TEST_F(Collider2DTest, PointersMeetShapesByTheirDepth) {
  OpenScene(R"({"objects": [
    {"position": [640, 400, -10], "components": [
      {"type": "Host.Camera", "lens": {"orthographic": true, "halfHeight": 400}}, {"type": "Host.ColliderRaycaster2D"}]},
    {"name": "Box", "position": [100, 100, 0], "components": [{"type": "Host.BoxCollider2D", "size": [-100, 100]}]},
    {"name": "Disc", "position": [90, 100, -1], "components": [
      {"type": "Host.CircleCollider2D", "radius": 50, "offset": [10, 0]}]}]})");
  auto under = [](Vector2 position) {
    Lines names;
    for (auto& hit : The<Pointers>().HitsAt(position)) names.push_back(hit.Target->Name());
    return names;
  };

  // The disc's offset centres it on x = 100 like the box, and its object is 1 nearer to the
  // camera.
  EXPECT_THAT(under({145, 100}), ElementsAre("Disc", "Box"));
  // At 45 by 45 from the centre, the distance is about 64, beyond the disc's 50 but within the
  // box's half size.
  EXPECT_THAT(under({145, 145}), ElementsAre("Box"));
  Find<BoxCollider2D>("Box")->SetSize({10, 10});
  // The box now ends at x = 105.
  EXPECT_THAT(under({145, 100}), ElementsAre("Disc"));
}

}  // namespace
}  // namespace Host
