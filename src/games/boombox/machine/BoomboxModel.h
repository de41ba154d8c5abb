#pragma once
#include "legacy/game-kit/shadows/ShadowView.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox {

// Where the parts of the boombox are, from its root, and what its animator's parameters are called.
struct BoomboxViewData {
  static void Describe(Host::Description<BoomboxViewData>& d);

  // Parameters of its animator.
  std::string MainDoorToggle, HatchToggle, TrayToggle, ButtonEnableToggle, VibrateToggle, SpeakersOnToggle,
      LeverTrigger, LeverOfferTrigger, RoundStartTrigger, ShuffleTrigger, DomeCountAnimatorInt, DomeIdleResetTrigger;

  // Parameters of the creatures' animators.
  std::string SleepFlag, IntroTrigger;

  // What a creature hangs on while it sits in a slot.
  std::string BoxLeftPath, BoxMidPath, BoxRightPath, ShelfLeftPath, ShelfMidPath, ShelfRightPath, CubbyPath,
      OutOfHatchPath;

  // What can be touched.
  std::string SubmitButtonPath, LeverPath, ShelfColliderPath, CubbyColliderPath;

  // Further parts.
  std::string CardAttachPath, CheckmarkDummyPath, LeverDummyPath, ShadowOwnerPath, BodyPath, GlassPath,
      SubmitButtonGlowPath, SubmitButtonMaterialChildPath;

  // The texture of the dome, in either kind of material.
  std::string MainTextureShaderStringGlass, MainTextureShaderStringStandard;

  // Part of the format only.
  std::string IdleTrigger, AnimatorPath, ButtonPath, DividersPath, HandlePath, MainHatchPath, RoundHatchPath, ShelfPath,
      DoneButtonColorShaderString;

  std::vector<std::string> LightPaths, ElkoninSlotPaths;  // one for each answer box
  std::string VoxlingSlotPathFormat;                      // of a slot's number: where a creature travels to
  std::string VoxlingAttachPath;  // a format of "s" from the eleventh place in the dome on, and of that place, from 1
  Ombrel::ShadowViewData ShadowViewData;
};

struct BoomboxModel final : Host::Object {
  explicit BoomboxModel(BoomboxViewData viewData = {}) : ViewData(std::move(viewData)) {}
  const BoomboxViewData ViewData;
};

using IBoomboxModel = BoomboxModel;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox
