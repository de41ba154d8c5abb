#pragma once
#include "legacy/framework/mvc/Controller.h"
#include "legacy/game-kit/helping-hand/HelpingHandView.h"

namespace Ombrel::Keldra::Reading::HelpingHand {

// Owns the hand's view, and gives it the two components that it works with.
class HelpingHandController final : public BrambletMVC::Core::Controller<HelpingHandView> {
 public:
  void SetupAnimationManager(const Host::Ref<HelpingHandAnimationManager>& manager) {
    View()->AnimationManager = manager;
  }
  void SetupShadowManager(const Host::Ref<HelpingHandShadow>& shadow) { View()->ShadowManager = shadow; }
};

using IHelpingHandController = HelpingHandController;

}  // namespace Ombrel::Keldra::Reading::HelpingHand
