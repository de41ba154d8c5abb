/*
 * Checks blob shadows through the real factory and physics. The fixture gives the factory a round
 * template, spawns shelves and an owner, and steps the game so that the shadow catches up before
 * its position, scale and alpha are read. One test covers the geometry, one the link between the
 * owner's life and the shadow's, and one the lookup of geometries by name and the warnings it
 * logs.
 */
#include "legacy/game-kit/shadows/Shadow.h"

#include "host/looks/Renderer.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using Ombrel::Testing::IsAt;
using testing::ElementsAre;

namespace {

class ShadowTest : public Ombrel::Testing::GameKitTest {
 protected:
  ShadowTest() {
    Factory->Setup(Shadows);
    Factory->SetRoundObjectTemplate(
        MakeTemplate(R"({"children": [{"name": "ShadowMesh", "components": [{"type": "Host.MeshRenderer"}]}]})"));
  }
  // The collider is 0.01 thick and centred 0.005 lower, so its upper face is exactly at `top`. It
  // reaches 4.5 units from the origin along x and z.
  void AddShelf(float top, std::string_view layer = "Default") {
    Spawn(Format(R"({{"position": [0, {0}, 0], "layer": "{1}",
      "components": [{{"type": "Host.BoxCollider", "size": [9, 0.01, 9], "center": [0, -0.005, 0]}}]}})",
                 top, layer));
  }
  Ref<SceneObject> ShadowWithOwnerAt(Vector3 position, Vector3 angles = Vector3(0)) {
    Owner->SetPosition(position);
    Owner->SetLocalAngles(angles);
    Step(3);
    return Shadows->Child(0);
  }
  float Alpha() { return Find<Renderer>("ShadowMesh")->SharedMaterial()->ColorOf("_TintColor").A; }

  Injected<IShadowFactory> Factory = Get<IShadowFactory>();
  Ref<SceneObject> Shadows = Spawn("{}"), Owner = Spawn("{}");
};

TEST_F(ShadowTest, AShadowLiesOnTheNearestSurfaceAndFollowsItsOwnersHeightAndTilt) {
  AddShelf(0.5);
  AddShelf(1);
  AddShelf(1.02, "UI");
  auto geometry = ShadowViewData::Default();
  // A layer name that doesn't exist must be skipped, not break the mask. The UI shelf at 1.02 lies
  // between owner and shelf, so heeding it would change every number below.
  geometry.IgnoreLayers = {"UI", "Unheard of"};
  Factory->Create(Owner, Make<ShadowModel>(geometry), true)->SetIsEnabled(true);
  EXPECT_EQ(Alpha(), 0);

  // The owner is 0.05 above the shelf, half of the default MaxDistance of 0.1. The scale is thus
  // halfway from (0.5, 0.25) to (0.1, 0.1), and the transparency is 0.9 * 0.5 = 0.45, which leaves
  // 0.55 of the alpha.
  auto shadow = ShadowWithOwnerAt({2, 1.05, 3}, {0, 30, 0});
  EXPECT_THAT(shadow->Position(), IsAt(2, 1, 3));
  EXPECT_THAT(shadow->Angles(), IsAt(0, 30, 0));
  EXPECT_THAT(shadow->LocalScale(), IsAt(0.3, 1, 0.175));
  EXPECT_NEAR(Alpha(), 0.35 * 0.55, 0.001);

  // At twice MaxDistance both the scale and the fade are clamped at their ends.
  EXPECT_THAT(ShadowWithOwnerAt({0, 1.2, 0})->LocalScale(), IsAt(0.1, 1, 0.1));
  EXPECT_EQ(Alpha(), 0);
  // On the shelf the standing scale is (0.5, 0.25) and the lying extent 0.3. A roll of 90 takes x
  // all the way to 0.3, a roll of 180 counts as upright again, and a pitch of 45 takes z halfway,
  // to 0.275.
  EXPECT_THAT(ShadowWithOwnerAt({0, 1, 0}, {0, 0, 90})->LocalScale(), IsAt(0.3, 1, 0.25));
  EXPECT_THAT(ShadowWithOwnerAt({0, 1, 0}, {0, 0, 180})->LocalScale(), IsAt(0.5, 1, 0.25));
  EXPECT_THAT(ShadowWithOwnerAt({0, 1, 0}, {-45, 0, 0})->LocalScale(), IsAt(0.5, 1, 0.275));
  // Beyond the shelves' edge the ray hits nothing, and the shadow falls to height 0.
  EXPECT_THAT(ShadowWithOwnerAt({20, 1, 0})->Position(), IsAt(20, 0, 0));
}

TEST_F(ShadowTest, AShadowComesAndGoesWithItsOwnerUnlessToldOtherwise) {
  Ref controller = *Factory->Create(Owner, Make<ShadowModel>(ShadowViewData::Default()), true);
  auto shadow = Shadows->Child(0);
  EXPECT_FALSE(shadow->IsActive());
  Step(2);
  Owner->SetActive(false);
  Owner->SetActive(true);
  EXPECT_TRUE(shadow->IsActive());

  controller->AutoOnEnableOnDisable = false;
  Owner->SetActive(false);
  EXPECT_TRUE(shadow->IsActive());
  // With the switch off this leaves the shadow as it is, so the owner is active again when it is
  // destroyed.
  Owner->SetActive(true);

  controller->AutoOnEnableOnDisable = true;
  Owner->Destroy();
  Step(3);
  EXPECT_FALSE(shadow->IsActive());
  // The reference doesn't keep the controller alive: it goes with its owner, while the shadow's
  // object stays behind, hidden.
  EXPECT_FALSE(controller);
}

TEST_F(ShadowTest, GeometriesAreFoundByNameAndWhatIsMissingIsLogged) {
  auto info = Make<ShadowSetupInfo>();
  info->ShadowViewDatas = Make<TextAsset>(R"({"BigCar": {"max_distance": 7, "renderer_path": "Box"}})");
  // Holds both renderer paths used below: Box for BigCar, and ShadowMesh for the default geometry
  // that Bus gets.
  info->SquareObjectTemplate = MakeTemplate(R"({"children": [{"name": "Box"}, {"name": "ShadowMesh"}]})");
  Factory->Setup(Shadows, info);
  // A missing setup only logs a warning. BigCar must still be found afterwards, so what the first
  // call loaded stays.
  Factory->Setup(Shadows, nullptr);

  EXPECT_EQ(Factory->Create(Owner, "BigCar", false)->Model()->ViewData.MaxDistance, 7);
  EXPECT_EQ(Factory->Create(Owner, "Bus", false)->Model()->ViewData.MaxDistance, 0.1f);
  EXPECT_THAT(TakeLog(LogLevel::Warning),
              ElementsAre("Game box artwork failed to load.",
                          "No ShadowViewData named: Bus. Attempting to create a default one."));
}

}  // namespace
