#pragma once
#include "games/word-house/Quillfinch.h"

// The paths of the two birds' parts below their roots, and the names in their animators.
namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds {

// `DropTileFormat` takes the number of a nest, from 1.
struct CuckooViewData {
  static void Describe(Host::Description<CuckooViewData>& d);

  std::string AnimatorPath, ResetTrigger, SpringOutTrigger, FlipTileTrigger, FlipTileResetTrigger,
      TileTalonParentSceneObjectPath, ReturnToHouseTrigger, CloseUpTrigger, DropInTileTrigger, DropTileTrigger,
      DropTileTag, TileAttachTag, OpenTrigger, SpringOutFinishTrigger, DropTileFormat, BonusTileOutTrigger;
};

struct ChickadeeViewData {
  static void Describe(Host::Description<ChickadeeViewData>& d);

  std::string AnimatorPath, ResetTrigger, AlertedTrigger, OpenFlag, RattleTrigger, TapSmallTrigger, TapLargeTrigger,
      TapClosedTrigger, SpeakingFlag, IntroFinishedAnimatorTag, IntroTrigger, OpenIdleBreakInt, ClosedIdleBreakInt,
      AudioCueAnimatorTag, NuhUhTrigger;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds
