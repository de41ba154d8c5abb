/*
 * Ties the view's members to objects in the bird house template by their paths. Describe lists a
 * path for each single part, and OnReady then searches the root object for the lists of anchors.
 * The controller reads the resulting references directly, so a renamed or moved object in the
 * template has to be followed here.
 */
#include "games/winter-word-house/house/BirdHouseView.h"

#include "legacy/framework/mvc/InjectReference.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void BirdHouseView::Describe(Description<BirdHouseView>& d) {
  using Self = BirdHouseView;
  // The spelling, BridHouse included, is that of the objects in the template; correcting it here
  // alone would break each path built on it.
  const std::string body =
      "BirdHouse_Components/BirdHouse_Base_grp/BridHouse_Ctrl_Base/BirdHouse_Base_ROT_grp/BridHouse_Ctrl_Base_ROT/";
  // The collider sits on this parent, with the on and off looks as its children. Swapping those
  // leaves the collider active, so a press on a disabled button still arrives.
  const std::string button = body + "BridHouse_Button_grp/BirdHouse_Ctrl_Button";
  d.Bases<View>()
      .Mark(InjectReference(&Self::RootObject))
      .Mark(InjectReference(&Self::BirdHouseAnimator, "BirdHouse_Components"))
      .Mark(InjectReference(&Self::ChickadeeSpawnLocation, body + "Locator_Chick"))
      .Mark(InjectReference(&Self::CuckooSpawnLocation, body + "Locator_Cuckoo"))
      .Mark(InjectReference(&Self::SubmitButtonHelpingHandPos, body + "Locator_Button"))
      .Mark(InjectReference(&Self::SubmitButtonColliderObject, button))
      .Mark(InjectReference(&Self::SubmitButtonOnObject, button + "/Button"))
      .Mark(InjectReference(&Self::SubmitButtonOnGlowEffect, button + "/Button/FX_ButtonGlow"))
      .Mark(InjectReference(&Self::SubmitButtonOnGeo, button + "/Button/Button_Geo"))
      .Mark(InjectReference(&Self::SubmitButtonOffObject, button + "/Button_Off"))
      .Mark(InjectReference(&Self::SubmitButtonOffGeo, button + "/Button_Off/Button_Geo"))
      .Mark(InjectReference(&Self::SliderAnimator,
                            body + "BirdHouse_Slider_grp/BirdHouse_Ctrl_Slider/GlobalSlider_Prefab"))
      .Mark(InjectReference(&Self::SliderLeftExtremePos, "SliderLeftExtreme"))
      .Mark(InjectReference(&Self::SliderRightExtremePos, "SliderRightExtreme"))
      .Mark(
          InjectReference(&Self::PendulumObject, body + "BirdHouse_Pendulum_grp/BirdHouse_Ctrl_Pendulum/Pendulum_Geo"))
      .Mark(InjectReference(&Self::PendulumHelpingHandPos, body + "Locator_Pendulum"))
      .Mark(InjectReference(&Self::GroundObject, body + "BirdHouse_Mesh/Birdhouse_Geo"))
      .Mark(InjectReference(&Self::ElkoninBoxParent, "ElkoninBoxTray"))
      .Mark(InjectReference(&Self::TileDragZParent, "Tile_Drag_Locator_Z"))
      .Mark(InjectReference(&Self::TileMorphVfx, "Tile_Morph_VFX"))
      .Mark(InjectReference(&Self::IsolationTrayTileEntryPositionTracker, "IsolationTileLocations/PositionTracker"));
}

void BirdHouseView::OnReady() {
  // Needs RootObject to be set by now. The loop names each AnchorList of the view; a new one must
  // be added here, or its anchors are never looked up.
  for (auto list : {&DraggableTileParentTransforms, &UnusedTileExitOutroParentTransforms,
                    &DraggableBossTileParentTransforms, &DraggableIsolationTrayTileEntryStartTransforms,
                    &DraggableIsolationTrayTileEntryMiddleTransforms, &DraggableIsolationTrayTileEntryEndTransforms})
    list->Find(*RootObject);
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
