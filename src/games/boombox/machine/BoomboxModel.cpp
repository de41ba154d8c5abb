#include "games/boombox/machine/BoomboxModel.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox {

void BoomboxViewData::Describe(Description<BoomboxViewData>& d) {
  using Self = BoomboxViewData;
  d.Field("MainDoorToggle", &Self::MainDoorToggle)
      .Field("HatchToggle", &Self::HatchToggle)
      .Field("TrayToggle", &Self::TrayToggle)
      .Field("ButtonEnableToggle", &Self::ButtonEnableToggle)
      .Field("VibrateToggle", &Self::VibrateToggle)
      .Field("SpeakersOnToggle", &Self::SpeakersOnToggle)
      .Field("LeverTrigger", &Self::LeverTrigger)
      .Field("LeverOfferTrigger", &Self::LeverOfferTrigger)
      .Field("RoundStartTrigger", &Self::RoundStartTrigger)
      .Field("ShuffleTrigger", &Self::ShuffleTrigger)
      .Field("DomeCountAnimatorInt", &Self::DomeCountAnimatorInt)
      .Field("DomeIdleResetTrigger", &Self::DomeIdleResetTrigger)
      .Field("SleepFlag", &Self::SleepFlag)
      .Field("IntroTrigger", &Self::IntroTrigger)
      .Field("BoxLeftPath", &Self::BoxLeftPath)
      .Field("BoxMidPath", &Self::BoxMidPath)
      .Field("BoxRightPath", &Self::BoxRightPath)
      .Field("ShelfLeftPath", &Self::ShelfLeftPath)
      .Field("ShelfMidPath", &Self::ShelfMidPath)
      .Field("ShelfRightPath", &Self::ShelfRightPath)
      .Field("CubbyPath", &Self::CubbyPath)
      .Field("OutOfHatchPath", &Self::OutOfHatchPath)
      .Field("SubmitButtonPath", &Self::SubmitButtonPath)
      .Field("LeverPath", &Self::LeverPath)
      .Field("ShelfColliderPath", &Self::ShelfColliderPath)
      .Field("CubbyColliderPath", &Self::CubbyColliderPath)
      .Field("CardAttachPath", &Self::CardAttachPath)
      .Field("CheckmarkDummyPath", &Self::CheckmarkDummyPath)
      .Field("LeverDummyPath", &Self::LeverDummyPath)
      .Field("ShadowOwnerPath", &Self::ShadowOwnerPath)
      .Field("BodyPath", &Self::BodyPath)
      .Field("GlassPath", &Self::GlassPath)
      .Field("SubmitButtonGlowPath", &Self::SubmitButtonGlowPath)
      .Field("SubmitButtonMaterialChildPath", &Self::SubmitButtonMaterialChildPath)
      .Field("MainTextureShaderStringGlass", &Self::MainTextureShaderStringGlass)
      .Field("MainTextureShaderStringStandard", &Self::MainTextureShaderStringStandard)
      .Field("IdleTrigger", &Self::IdleTrigger)
      .Field("AnimatorPath", &Self::AnimatorPath)
      .Field("ButtonPath", &Self::ButtonPath)
      .Field("DividersPath", &Self::DividersPath)
      .Field("HandlePath", &Self::HandlePath)
      .Field("MainHatchPath", &Self::MainHatchPath)
      .Field("RoundHatchPath", &Self::RoundHatchPath)
      .Field("ShelfPath", &Self::ShelfPath)
      .Field("DoneButtonColorShaderString", &Self::DoneButtonColorShaderString)
      .Field("LightPaths", &Self::LightPaths)
      .Field("ElkoninSlotPaths", &Self::ElkoninSlotPaths)
      .Field("VoxlingSlotPathFormat", &Self::VoxlingSlotPathFormat)
      .Field("VoxlingAttachPath", &Self::VoxlingAttachPath)
      .Field("ShadowViewData", &Self::ShadowViewData);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox
