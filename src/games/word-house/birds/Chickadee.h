#pragma once
#include "games/word-house/birds/Bird.h"
#include "legacy/game-kit/routines/GameRoutineService.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds {

enum class ChickadeeAnimationNames {
  ResetTrigger,
  AlertedTrigger,
  TapSmallTrigger,
  TapLargeTrigger,
  TapClosedTrigger,
  OpenFlag,
  RattleTrigger,
  SpeakingFlag,
  IntroFinishedAnimatorTag,
  IntroTrigger,
  OpenIdleBreakInt,
  ClosedIdleBreakInt,
  AudioCueAnimatorTag,
  NuhUhTrigger
};

// From each closing of its egg on, it takes an idle break every 5 to 10 seconds.
class ChickadeeView final : public BirdView<ChickadeeViewData, ChickadeeAnimationNames> {
 public:
  static void Describe(Host::Description<ChickadeeView>& d);

  void SetBool(Name name, bool isOn) override;

 private:
  NamedAnimator<Name>::Names NamesIn(const Data& data) const override;
  Host::Routine StartRandomIdleBreak();

  Host::Injected<IGameRoutineService> _gameRoutineService;
};

// Tweeble, the child's companion, who knows the round's word.
class ChickadeeController final : public BirdController<ChickadeeView> {
 public:
  std::string GetTweebleAnimString(Name name) const { return Animator().TextOf(name); }
};

using ChickadeeModel = ModelOf<ChickadeeViewData>;
using IChickadeeModel = ChickadeeModel;
using IChickadeeView = ChickadeeView;
using IChickadeeController = ChickadeeController;

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds
