/*
 * Plain settings that tell the view where to find its parts and what its animators call their
 * triggers, flags, tags and layer.
 */
#pragma once
#include "games/word-house/Quillfinch.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse {

// The paths of the bird house's parts below its root, and the names in its two animators.
struct BirdHouseViewData {
  static void Describe(Host::Description<BirdHouseViewData>& d);

  // Some paths lack the word in their names: the Tweeble and cuckoo locators and the slider's
  // extremes. DoneButtonMaterialChildPath starts at each look of the button, not at the root, and
  // SpotlightPathFormat is a pattern filled in once per light.
  std::string DiscardBinSceneObjectPath, AnimatorPath, DoneButtonPath, DoneButtonClickablePath, DoneButtonOffPath,
      PendulumPath, TilePositionOneLocatorPath, TilePositionTwoLocatorPath, TilePositionThreeLocatorPath,
      TilePositionFourLocatorPath, WordTileOneLocatorPath, WordTileTwoLocatorPath, WordTileThreeLocatorPath,
      PendulumLocatorPath, DoneButtonLocatorPath, SpotlightPathFormat, ResetTrigger, BirdHouseIdleTrigger,
      BirdHouseShakeTrigger, PendulumIdleTrigger, PendulumUpTrigger, PendulumSwingTrigger, HatchOpenFlag,
      ButtonDownTrigger, ButtonUpTrigger, DoorsOpenTrigger, DoorsCloseTrigger, SliderStartTrigger, SliderFinishTrigger,
      ButtonEnableFlag, CuckooLocator, TweebleLocator, TileDragLocatorZPath, TileMorphEffectPath, PendulumLeftTag,
      PendulumRightTag, PendulumIdleTag, PendulumAnimatorLayerName, SliderLeftExtreme, SliderRightExtreme, SliderPath,
      PendulumUpperRightPath, LeftStartPath, LeftToMidSmallPath, LeftToMidMediumPath, SliderAttractEffectPath,
      DoneButtonMaterialChildPath, GroundColliderPath, Slideranimatorpath, Sliderlightpulsetrigger,
      Sliderlightontrigger, Sliderlightofftrigger, Slidermoveattract, Slidermovedefault;
  // At 0 no light is looked up, and switching a single light then throws.
  int MaxSpotlights = 0;
  // Their order becomes the order of SlotColliders.
  Texts TileSlotPaths;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse
