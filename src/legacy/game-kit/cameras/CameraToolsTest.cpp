/*
 * Runs the coordinator and the focus controller on small scenes written as text, and checks them
 * through the log, the layers and the veil's alpha. Both tests spawn the scene, read the start-up
 * messages with TakeLog, then change something and step time so that updates and animations run.
 */
#include "host/cameras/Camera.h"
#include "host/testing/HostTest.h"
#include "legacy/game-kit/cameras/ObjectFocusController.h"

using namespace Host;
using Ombrel::Keldra::Reading::CameraTools::ObjectFocusController;
using testing::ElementsAre;
using testing::StartsWith;

namespace {

using CameraToolsTest = Host::Testing::HostTest;

// Against a main field of view of 60, Near is off by 0.0005 and stays within the 0.001 tolerance,
// while Off is off by 0.002. Stray's camera is disabled yet still reported, whereas Hidden is
// inactive as an object and is passed over.
TEST_F(CameraToolsTest, TheCoordinatorWarnsOfStrayCamerasAndKeepsTheFieldOfViewInStep) {
  Spawn(R"({"name": "Main", "components": [{"type": "Host.Camera"},
      {"type": "Ombrel.Keldra.Reading.CameraTools.CameraCoordinator", "_mainCamera": "",
       "_synchronizedCameraList": ["Near", "Off"]}],
    "children": [
      {"name": "Near", "components": [{"type": "Host.Camera", "lens": {"fieldOfView": 60.0005}}]},
      {"name": "Off", "position": [0.001, 0, 0], "rotation": [0, 1, 0],
       "components": [{"type": "Host.Camera", "lens": {"fieldOfView": 60.002}}]},
      {"name": "Stray", "components": [{"type": "Host.Camera", "enabled": false}]},
      {"name": "Hidden", "active": false, "components": [{"type": "Host.Camera"}]}]})");
  // The order matters: the scan for unlisted cameras comes before the checks, and Check tests
  // field of view, position and rotation in that order.
  EXPECT_THAT(TakeLog(),
              ElementsAre("Camera found that is not synchronized <color=white>Stray</color>",
                          StartsWith("Field of view on <color=white>Off<"), StartsWith("Position of <color=white>Off<"),
                          StartsWith("Rotation of <color=white>Off<")));

  Find<Camera>("Main")->Lens.FieldOfView = 30;
  Step();
  EXPECT_EQ(Find<Camera>("Off")->Lens.FieldOfView, 30);
}

TEST_F(CameraToolsTest, ObjectsKeepTheFocusLayerUntilTheVeilHasGone) {
  auto focus = Spawn(R"({"name": "Veil", "children": [{"name": "Cat"}, {"name": "Hat"}], "components": [
    {"type": "Host.MeshRenderer", "shape": "Quad"},
    {"type": "Ombrel.Keldra.Reading.CameraTools.ObjectFocusController", "_focusLayer": "HUD", "_animatorCmp": "",
     "_rendererCmp": "", "_focusCollections": [{"_description": "Word", "_focusObjects": ["Cat"]}]},
    {"type": "Host.Animator", "chart": {"parameters": {"TargetStateFadedIn": false, "TargetStateFadedOut": false},
      "states": {
        "Clear": {"transitions": [{"to": "In", "when": "TargetStateFadedIn"}]},
        "In": {"keys": {"_opacity": [[0, 0], [1, 0.8]]}, "transitions": [{"to": "Out", "when": "TargetStateFadedOut"}]},
        "Out": {"keys": {"_opacity": [[0, 0.8], [1, 0]]}, "transitions": [{"to": "Clear"}],
                "behaviours": [{"type": "Ombrel.Keldra.Reading.CameraTools.FadeOut_Behaviour"}]}}}}]})")
                   ->Get<ObjectFocusController>();
  auto layers = [&] { return Lines{Find("Cat")->Layer().Name(), Find("Hat")->Layer().Name()}; };
  // Cat is already in the collection, so this adds just Hat. No collection is called Rhyme, and
  // the next call logs that without creating one.
  focus->AddToCollection("Word", {Find("Cat"), Find("Hat")});
  focus->AddToCollection("Rhyme", {});
  EXPECT_THAT(TakeLog(), ElementsAre("Found: Word", "Did not find: Rhyme"));

  focus->EnableFocus(0);
  StepFor(1.2s);
  EXPECT_FLOAT_EQ(Find<Renderer>("Veil")->SharedMaterial()->MainColor().A, 0.8f);

  focus->DisableFocus();
  // The fade out lasts 1 s. It has run for 0.5 s when the pause begins, and the paused second does
  // not count, or the objects would be back by now. The last 0.6 s bring it to 1.1 s, so the state
  // is left and the layers change.
  StepFor(0.5s);
  focus->SetIsPaused(true);
  StepFor(1s);
  EXPECT_THAT(layers(), ElementsAre("HUD", "HUD"));
  focus->SetIsPaused(false);
  StepFor(0.6s);
  EXPECT_THAT(layers(), ElementsAre("Default", "Default"));
}

}  // namespace
