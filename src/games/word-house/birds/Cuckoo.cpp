/*
 * Finds the talon's place when the view gets ready, maps animation names to the texts of the view
 * data, and fires the numbered drop trigger, whose name is only made at the call.
 */
#include "games/word-house/birds/Cuckoo.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds {

void CuckooView::OnReady() {
  BirdView::OnReady();
  TileParentSceneObject = TransformUtilities::GetChild(MyTransform, Model()->ViewData.TileTalonParentSceneObjectPath);
}

NamedAnimator<CuckooAnimationNames>::Names CuckooView::NamesIn(const Data& data) const {
  using enum CuckooAnimationNames;
  return {{ResetTrigger, data.ResetTrigger},
          {SpringOutTrigger, data.SpringOutTrigger},
          {FlipTileTrigger, data.FlipTileTrigger},
          {FlipTileResetTrigger, data.FlipTileResetTrigger},
          {ReturnToHouseTrigger, data.ReturnToHouseTrigger},
          {CloseUpTrigger, data.CloseUpTrigger},
          {DropInTileTrigger, data.DropInTileTrigger},
          {DropTileTag, data.DropTileTag},
          {TileAttachTag, data.TileAttachTag},
          {OpenTrigger, data.OpenTrigger},
          {SpringOutFinishTrigger, data.SpringOutFinishTrigger},
          {DropTileTrigger, data.DropTileTrigger},
          {DropTileFormat, data.DropTileFormat},
          {BonusTileOut, data.BonusTileOutTrigger}};
}

void CuckooController::SetDropTileTrigger(int num) {
  // With no card on the tree num is 0 and the name is made with 1; with four cards it is made with
  // 5. The finished name is no entry of NamesIn, so it goes straight to the inner animator.
  Animator().Animator()->SetTrigger(Host::Format(GetCuckooAnimString(Name::DropTileFormat), num + 1));
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds
