/*
 * Ties the keys of the cuckoo's and the chickadee's data to the members that hold their animator
 * paths, triggers, flags and tags. The values reach the birds' views through their model, so
 * animator names can change in the data without a change to the code that directs the birds.
 */
#include "games/word-house/birds/BirdViewData.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds {

void CuckooViewData::Describe(Description<CuckooViewData>& d) {
  using Self = CuckooViewData;
  // The key is what the data is matched by, so a member can be renamed freely, but its key only
  // together with the data. BirdView looks for the animator at AnimatorPath, below the bird's
  // transform.
  d.Field("AnimatorPath", &Self::AnimatorPath)
      .Field("ResetTrigger", &Self::ResetTrigger)
      .Field("SpringOutTrigger", &Self::SpringOutTrigger)
      .Field("FlipTileTrigger", &Self::FlipTileTrigger)
      .Field("FlipTileResetTrigger", &Self::FlipTileResetTrigger)
      .Field("TileTalonParentSceneObjectPath", &Self::TileTalonParentSceneObjectPath)
      .Field("ReturnToHouseTrigger", &Self::ReturnToHouseTrigger)
      .Field("CloseUpTrigger", &Self::CloseUpTrigger)
      .Field("DropInTileTrigger", &Self::DropInTileTrigger)
      .Field("DropTileTrigger", &Self::DropTileTrigger)
      .Field("DropTileTag", &Self::DropTileTag)
      .Field("TileAttachTag", &Self::TileAttachTag)
      .Field("OpenTrigger", &Self::OpenTrigger)
      .Field("SpringOutFinishTrigger", &Self::SpringOutFinishTrigger)
      .Field("DropTileFormat", &Self::DropTileFormat)
      .Field("BonusTileOutTrigger", &Self::BonusTileOutTrigger);
}

void ChickadeeViewData::Describe(Description<ChickadeeViewData>& d) {
  using Self = ChickadeeViewData;
  // A name added to the bird needs its Field here and its place in the view's NamesIn, or the
  // data's value does not reach the animator.
  d.Field("AnimatorPath", &Self::AnimatorPath)
      .Field("ResetTrigger", &Self::ResetTrigger)
      .Field("AlertedTrigger", &Self::AlertedTrigger)
      .Field("OpenFlag", &Self::OpenFlag)
      .Field("RattleTrigger", &Self::RattleTrigger)
      .Field("TapSmallTrigger", &Self::TapSmallTrigger)
      .Field("TapLargeTrigger", &Self::TapLargeTrigger)
      .Field("TapClosedTrigger", &Self::TapClosedTrigger)
      .Field("SpeakingFlag", &Self::SpeakingFlag)
      .Field("IntroFinishedAnimatorTag", &Self::IntroFinishedAnimatorTag)
      .Field("IntroTrigger", &Self::IntroTrigger)
      .Field("OpenIdleBreakInt", &Self::OpenIdleBreakInt)
      .Field("ClosedIdleBreakInt", &Self::ClosedIdleBreakInt)
      .Field("AudioCueAnimatorTag", &Self::AudioCueAnimatorTag)
      .Field("NuhUhTrigger", &Self::NuhUhTrigger);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds
