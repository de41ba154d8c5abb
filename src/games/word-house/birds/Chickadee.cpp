/*
 * Ties the animation names of one bird to the texts in its view data, and repeats a small idle
 * break while its open flag is off. Changes of that flag pass through SetBool, which ends the
 * running routine before it may start a new one.
 */
#include "games/word-house/birds/Chickadee.h"

#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds {

void ChickadeeView::Describe(Description<ChickadeeView>& d) {
  d.Bases<BirdView>().Mark(Injects<&ChickadeeView::_gameRoutineService>());
}

NamedAnimator<ChickadeeAnimationNames>::Names ChickadeeView::NamesIn(const Data& data) const {
  using enum ChickadeeAnimationNames;
  return {{ResetTrigger, data.ResetTrigger},
          {AlertedTrigger, data.AlertedTrigger},
          {TapSmallTrigger, data.TapSmallTrigger},
          {TapLargeTrigger, data.TapLargeTrigger},
          {TapClosedTrigger, data.TapClosedTrigger},
          {OpenFlag, data.OpenFlag},
          {RattleTrigger, data.RattleTrigger},
          {SpeakingFlag, data.SpeakingFlag},
          {IntroFinishedAnimatorTag, data.IntroFinishedAnimatorTag},
          {IntroTrigger, data.IntroTrigger},
          {OpenIdleBreakInt, data.OpenIdleBreakInt},
          {ClosedIdleBreakInt, data.ClosedIdleBreakInt},
          {AudioCueAnimatorTag, data.AudioCueAnimatorTag},
          {NuhUhTrigger, data.NuhUhTrigger}};
}

void ChickadeeView::SetBool(Name name, bool isOn) {
  BirdView::SetBool(name, isOn);
  if (name != Name::OpenFlag) return;
  // Killed on opening and on a repeated closing alike, so a second closing restarts the wait
  // instead of adding a second loop beside the first.
  _gameRoutineService->KillAll(RoutineTags::ChickIdleBreak);
  // The routine may have been killed between its 1 and its 0, which would leave the integer at 1.
  Animator.SetInt(Name::ClosedIdleBreakInt, 0);
  if (!isOn) _gameRoutineService->Run(StartRandomIdleBreak(), RoutineTags::ChickIdleBreak);
}

Routine ChickadeeView::StartRandomIdleBreak() {
  while (true) {
    co_yield Duration(MathUtilities::GetRandom(5.f, 10.f));
    Animator.SetInt(Name::ClosedIdleBreakInt, 1);
    // Without a yield between the two writes, the animator would not get to see the 1.
    co_yield 0s;
    Animator.SetInt(Name::ClosedIdleBreakInt, 0);
  }
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds
