/*
 * Tests two separate things: the provider that finds cameras by the name of their layer, and the
 * orthographic camera that fits its view to the screen. The layer tests build their cameras as
 * JSON through `Register` and then go through the provider's interface alone. The overscan tests
 * change the screen, the zoom or an animated node and read the resulting lens. Log entries are
 * taken and compared as a whole, so an unexpected message fails a test as well.
 */
#include "app/cameras/MimicMayaCameraAnimationAddOn.h"
#include "app/cameras/TemplateCameraUtilitiesInstaller.h"
#include "app/cameras/TemplateCameraUtilityExceptions.h"
#include "host/pointers/Raycaster.h"
#include "host/testing/HostTest.h"
#include "host/window/Screen.h"

namespace Ombrel::CameraUtilities {
namespace {

using namespace Host;
using namespace Exceptions;
using API::Enums::PhysicsRaycasterType;
using testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::IsEmpty, testing::SizeIs;
using testing::ThrowsMessage;

struct CameraLayersTest : Host::Testing::HostTest {
  CameraLayersTest() {
    API::Installers::TemplateCameraUtilitiesInstaller::InstallBindings(Services());
    Layers = Services().Resolve<API::Interfaces::ITemplateCameraUtilitiesProvider>();
  }

  // The cameras "Camera0", "Camera1" ... with a root each, which stands at x = 10.
  void Register(const Lines& layerNames) {
    Json hierarchy = ParseJson(
        R"({"components": [{"type": "Ombrel.CameraUtilities.API.Defaults.DefaultTemplateCameraHandlerContainer"}]})");
    for (auto& layerName : layerNames) {
      Json camera = ParseJson(R"({
        "components": [{"type": "Ombrel.CameraUtilities.API.Defaults.DefaultTemplateCameraHandler", "_parent": "Root"}],
        "children": [{"name": "Root", "position": [10, 0, 0], "children": [{"name": "Resident"}]}]})");
      // The number is the count of cameras added so far, so the first is "Camera0".
      camera["name"] = Format("Camera{0}", hierarchy["children"].size());
      camera["components"][0]["_layerNameString"] = layerName;
      hierarchy["children"].push_back(camera);
    }
    Layers->RegisterCameraUtilities(
        Spawn(JsonText(hierarchy))->Get<API::Interfaces::ITemplateCameraHandlerContainer>());
  }

  Injected<API::Interfaces::ITemplateCameraUtilitiesProvider> Layers;
};

TEST_F(CameraLayersTest, MovesAnObjectIntoALayerWhereItStands) {
  Register({"HUD", "Popup", "Popup"});
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("duplicated ITemplateCameraHandler")));
  EXPECT_EQ(Find("Camera0/Root/Resident")->Layer().Name(), "HUD");
  // Of the two "Popup" cameras the first one keeps the layer.
  EXPECT_EQ(Layers->GetStackOverlayCameraForCameraLayer("Popup"), Find<Camera>("Camera1"));

  auto bubble = Spawn(R"({"name": "Bubble", "position": [1, 2, 3], "children": [{"name": "Text", "active": false}]})");
  Layers->AddSceneObjectToRootParentTransformForCameraLayer("Popup", bubble);
  EXPECT_EQ(bubble->Parent(), Find("Camera1/Root"));
  // The world position stays although the new parent stands at x = 10, so the local x becomes 1 -
  // 10 = -9. Had the local position been kept, the bubble would now be at x = 11.
  EXPECT_EQ(bubble->Position(), Vector3(1, 2, 3));
  // The child is inactive, so this also shows that the change of layer reaches inactive objects.
  EXPECT_EQ(Find("Text")->Layer().Name(), "Popup");

  // A layer without a camera is enough for a conversion, which logs nothing. Only the unknown name
  // is logged, and it leaves the object in "Menu".
  Layers->ConvertSceneObjectToCameraLayer("Menu", bubble);  // which has no handler
  Layers->ConvertSceneObjectToCameraLayer("Nowhere", bubble);
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no render layer \"Nowhere\"")));
  EXPECT_EQ(Find("Text")->Layer().Name(), "Menu");
}

TEST_F(CameraLayersTest, AddsEachKindOfRaycasterOnceAndRemovesThemAll) {
  Register({"Popup"});
  using enum PhysicsRaycasterType;
  // The second `Raycaster3D` adds nothing, which leaves one of each kind.
  for (auto type : {Raycaster3D, Raycaster2D, Raycaster3D}) Layers->AddPhysicsRaycasterToCameraByLayer("Popup", type);
  EXPECT_THAT(Find("Camera0")->GetAll<Raycaster>(), SizeIs(2));

  Layers->RemoveAllPhysicsRaycastersFromCameraByLayer("Popup");
  EXPECT_THAT(Find("Camera0")->GetAll<Raycaster>(), IsEmpty());
}

TEST_F(CameraLayersTest, ErrorsNameTheOperationThatWasCalled) {
  // Nothing is registered yet, so even a name that is valid later on fails, with one log entry.
  EXPECT_THROW(Layers->GetRootParentTransformForCameraLayer("Popup"), TemplateCameraUtilityCameraLayerInvalidException);
  EXPECT_THAT(TakeLog(), SizeIs(1));
  Register({"Popup"});

  // Each call is filed under its own name, since the messages are expected to end with the name of
  // the function that was called.
  const std::map<std::string, std::function<void(std::string)>> lookUps{
      {"GetRootParentTransformForCameraLayer", [&](auto name) { Layers->GetRootParentTransformForCameraLayer(name); }},
      {"GetStackOverlayCameraForCameraLayer", [&](auto name) { Layers->GetStackOverlayCameraForCameraLayer(name); }},
      {"AddPhysicsRaycasterToCameraByLayer", [&](auto name) { Layers->AddPhysicsRaycasterToCameraByLayer(name, {}); }},
      {"RemoveAllPhysicsRaycastersFromCameraByLayer",
       [&](auto name) { Layers->RemoveAllPhysicsRaycastersFromCameraByLayer(name); }}};
  // `std::bind` makes a call without arguments, as `ThrowsMessage` needs one that it can run
  // itself.
  for (auto& [function, lookUp] : lookUps) {
    EXPECT_THAT(std::bind(lookUp, ""),
                ThrowsMessage<TemplateCameraUtilityCameraLayerNullorEmptyException>(EndsWith(function)));
    // Differs from the registered "Popup" only in its first letter: the names are case-sensitive.
    EXPECT_THAT(std::bind(lookUp, "popup"), ThrowsMessage<TemplateCameraUtilityCameraLayerInvalidException>(
                                                EndsWith("(popup) in function " + function)));
    // One entry for the two calls above: only the name that was looked up in vain is logged.
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no matching element")));
  }

  EXPECT_THROW(Layers->AddSceneObjectToRootParentTransformForCameraLayer("Popup", nullptr),
               TemplateCameraUtilityTargetSceneObjectTransformNullException);
  // A layer without a handler gives another exception here than in the look-ups above.
  EXPECT_THROW(Layers->AddSceneObjectToRootParentTransformForCameraLayer("HUD", Spawn("{}")),
               InvalidOperationException);
}

using OverscanTest = Host::Testing::HostTest;

TEST_F(OverscanTest, ShowsTheWholeSafeAreaOnEveryScreen) {
  auto rig = Spawn(R"({"components": [{"type": "Host.Camera", "lens": {"orthographic": true}},
    {"type": "Ombrel.CameraUtilities.OverscanOrthographicCamera", "_camera": ""}]})");
  auto overscan = rig->Get<OverscanOrthographicCamera>();
  auto& lens = rig->Get<Camera>()->Lens;
  EXPECT_FLOAT_EQ(lens.HalfHeight, 600);

  // Both views have the shape of their screen and hold an area of 1920 by 1080. On the upright
  // screen the width decides: 1920 * 1920 / 1080 = 3413.33. On the wide one the height does, and
  // 2400 by 1080 fits as it is.
  const std::pair<PixelSize, Vector2> views[] = {{{1080, 1920}, {1920, 3413.33f}}, {{2400, 1080}, {2400, 1080}}};
  for (auto [screen, view] : views) {
    The<Screen>().SetSize(screen);
    EXPECT_LT(glm::distance(overscan->GetViewportSize(), view), 0.01f);
    // The lens has followed the screen without a call to `UpdateCameraSize`. The tolerance covers
    // the rounded 3413.33.
    EXPECT_LT(glm::distance(rig->Get<Camera>()->WorldSizeAt(1), view), 0.01f);
  }

  // The screen is still 2400 by 1080. After two calls the viewport's height is 1080 halved twice,
  // 270, while the lens keeps its 540 until `UpdateCameraSize` and is then halved once.
  overscan->SetCameraZoom(2);
  overscan->SetCameraZoom(2);
  EXPECT_FLOAT_EQ(overscan->GetViewportSize().y, 270);
  EXPECT_FLOAT_EQ(lens.HalfHeight, 540);
  overscan->UpdateCameraSize();
  EXPECT_FLOAT_EQ(lens.HalfHeight, 270);
  // A zoom of 0 still gives a finite size, the same as a division by 0.001 would.
  EXPECT_FLOAT_EQ(OverscanOrthographicCamera::CalculateCameraZoomedSize(1, 0), 1000);
}

TEST_F(OverscanTest, FollowsAnAnimatedMoveFromItsSecondUpdateOn) {
  auto rig = Spawn(R"({"position": [0, 0, -9], "components": [
      {"type": "Ombrel.CameraUtilities.OverscanOrthographicCamera", "_camera": "Real", "_virtualCamera": "Virtual"},
      {"type": "Ombrel.CameraUtilities.MimicMayaCameraAnimationAddOn",
       "_scaleObject": "Move", "_sceneTranslationNode": "Move"}],
    "children": [{"name": "Real", "components": [{"type": "Host.Camera"}]},
                 {"name": "Virtual", "components": [{"type": "Host.VirtualCamera"}]},
                 {"name": "Move", "position": [30, 40, 5], "scale": [1, 360, 1]}]})");
  // The first update leaves the lens at the size it has without the add-on; the scale of "Move"
  // shows only after the next one.
  Step();
  EXPECT_FLOAT_EQ(Find<Camera>("Real")->Lens.HalfHeight, 600);

  rig->Get<OverscanOrthographicCamera>()->UpdateCameraSize();
  EXPECT_FLOAT_EQ(Find<Camera>("Real")->Lens.HalfHeight, 300);
  EXPECT_FLOAT_EQ(Find<VirtualCamera>("Virtual")->Lens.HalfHeight, 300);
  // x and y come from "Move", but z stays at the rig's -9, so the camera keeps its distance.
  EXPECT_EQ(Find("Real")->Position(), Vector3(30, 40, -9));

  // The add-on has no translation node here and reports this as soon as it is spawned, with no
  // step needed.
  Spawn(R"({"components": [{"type": "Ombrel.CameraUtilities.MimicMayaCameraAnimationAddOn", "_scaleObject": ""}]})");
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Scene Translation Node is missing")));
}

}  // namespace
}  // namespace Ombrel::CameraUtilities
