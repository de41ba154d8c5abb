#include "games/dog/hound/DogModel.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog {

void DogViewData::Range::Describe(Description<Range>& d) { d.Field("Key", &Range::Key).Field("Value", &Range::Value); }

void DogViewData::Describe(Description<DogViewData>& d) {
  using Self = DogViewData;
  d.Field("CardContainerPath", &Self::CardContainerPath)
      .Field("VoxlingGoalPositionPaths", &Self::VoxlingGoalPositionPaths)
      .Field("BoneGoalHitboxPath", &Self::BoneGoalHitboxPath)
      .Field("BoneEatWayPointPaths", &Self::BoneEatWayPointPaths)
      .Field("SubmitButtonPath", &Self::SubmitButtonPath)
      .Field("SubmitButtonGlowPath", &Self::SubmitButtonGlowPath)
      .Field("VersionParam", &Self::VersionParam)
      .Field("IsWalkingFlag", &Self::IsWalkingFlag)
      .Field("CorrectAnswerTrigger", &Self::CorrectAnswerTrigger)
      .Field("WrongAnswerTrigger", &Self::WrongAnswerTrigger)
      .Field("BlinkTrigger", &Self::BlinkTrigger)
      .Field("BlinkDelayRange", &Self::BlinkDelayRange)
      .Field("BarkTrigger", &Self::BarkTrigger)
      .Field("IsButtonEnabledFlag", &Self::IsButtonEnabledFlag)
      .Field("ButtonPushTrigger", &Self::ButtonPushTrigger)
      .Field("IsDividerInFlag", &Self::IsDividerInFlag)
      .Field("IsSeekBarOpenFlag", &Self::IsSeekBarOpenFlag)
      .Field("SeekBarPlayTrigger", &Self::SeekBarPlayTrigger)
      .Field("SeekBarReturnTrigger", &Self::SeekBarReturnTrigger)
      .Field("CardCorrectAnswerTrigger", &Self::CardCorrectAnswerTrigger)
      .Field("CardPopOutTrigger", &Self::CardPopOutTrigger)
      .Field("CardPopInTrigger", &Self::CardPopInTrigger)
      .Field("CardRevealWordTrigger", &Self::CardRevealWordTrigger)
      .Field("CardHideWordTrigger", &Self::CardHideWordTrigger)
      .Field("ShouldKeepJawOpenFlag", &Self::ShouldKeepJawOpenFlag)
      .Field("ChompTrigger", &Self::ChompTrigger)
      .Field("RaiseEarsTrigger", &Self::RaiseEarsTrigger)
      .Field("SpawnCardTrigger", &Self::SpawnCardTrigger)
      .Field("CardExitTrigger", &Self::CardExitTrigger)
      .Field("SpinEarsTrigger", &Self::SpinEarsTrigger)
      .Field("DropEarsTrigger", &Self::DropEarsTrigger)
      .Field("WhimperSadTrigger", &Self::WhimperSadTrigger)
      .Field("ChompVfxPath", &Self::ChompVfxPath)
      .Field("CelebrationTrigger", &Self::CelebrationTrigger)
      .Field("VoxlingsExitTrigger", &Self::VoxlingsExitTrigger)
      .Field("CardTapTrigger", &Self::CardTapTrigger);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog
