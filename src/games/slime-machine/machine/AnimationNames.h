/*
 * Defines the keys for the machine, slime and puddle animators, with an enum and a NamedAnimator
 * type for each. The enums are scoped, so a key of one does not turn into a key of another, and
 * each type has a function that fills its table from the view data.
 */
#pragma once
#include "games/common/world/NamedAnimator.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

// A forward declaration is enough, as the functions below take the data by reference.
struct PinballMachineViewData;

// What code calls the parameters, tags and layers of the machine's animators.

enum class PinballMachineAnimationNames {
  // Triggers, tags and layers are of one type here, so the compiler will not notice a layer key
  // passed as a trigger.
  DoneButton_Push,
  Door_FullOpen,
  Door_HalfOpen,
  Door_Close,
  DunkShelf_Up,
  DunkShelf_Down,
  LeftLever_Flip,
  Pool_Shake,
  Shelf_In,
  Shelf_Out,
  Spring_Pull,
  Spring_Release,
  Sun_Hit,
  Sun_Out_Flag,
  Target_Hit,
  ReleaseTag,
  SpringLayerName,
  DoorFullOpenTag,
  DoorLayerName,
  SunHit4voxlingsTrigger,
  PoolShakeTrigger,
  PoolSplashTrigger,
  PoolWavesTrigger,
  PoolFillTrigger,
  RightLeverFlipTrigger,
  LeftLeverResetTrigger,
  RightLeverResetTrigger,
  LeftLever2ResetTrigger,
  RightLever2ResetTrigger,
  LeftLever2Flip,
  RightLever2Flip,
  Dunk_Flip_Up,
  SunIntroHitTrigger,
  PoolSmallSplash,
  TubeLightsOffTrigger,
  TubeLightsPlayTrigger,
  ShadowOutTrigger,
  ShadowInTrigger
};

enum class SlimeAnimationNames {
  SlimeIdleTrigger,
  SlimeScrollTrigger,
  SlimeDrainTrigger,
  StartTag,
  SplashTag,
  DetachTag,
  SlimeLayerName,
  TargetHitTrigger
};

enum class PuddleAnimationNames { PlayTrigger, ResetTrigger, OnTrigger };

using MachineAnimator = Games::Common::NamedAnimator<PinballMachineAnimationNames>;
using SlimeAnimator = Games::Common::NamedAnimator<SlimeAnimationNames>;
using PuddleAnimator = Games::Common::NamedAnimator<PuddleAnimationNames>;

MachineAnimator::Names MachineNamesIn(const PinballMachineViewData& data);
SlimeAnimator::Names SlimeNamesIn(const PinballMachineViewData& data);
PuddleAnimator::Names PuddleNamesIn(const PinballMachineViewData& data);

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
