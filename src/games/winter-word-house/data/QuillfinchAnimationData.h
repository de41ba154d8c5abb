/*
 * Gives the animators' parameter and state names a typed form, grouped by animator and by kind
 * (trigger, bool, int or state). Fire, Switch and CutTo turn an enumerator into its name with
 * NameOf and pass that to the animator, so callers write no strings. The enumerators' numeric
 * values play no part in this; only the spelling counts.
 */
#pragma once
#include "host/animators/Animator.h"
#include "host/types/Enums.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The parameters and states of the game's animators: a member's name is theirs.
inline namespace QuillfinchAnimationData {

// clang-format off
enum class WorldReadAloudAnimationTriggers { Active };
enum class WorldCameraAnimationBools { In };
enum class WorldCameraAnimationStates { PulledOut };
enum class BirdHouseAnimationTriggers { Pen_Up };
enum class BirdHouseAnimationBools { Hatch_Open, ButtonEnabled };
enum class BirdHouseAnimationStates { DoorsClosed };
enum class QuillfinchTileAnimationTriggers {
  Disappointed, Flip, FlipReturn, WAMoveMid, HopHatchL, HopHatchM, HopHatchR, LargeWA, HopAway1, HopAway3,
  UnusedExit_HopIntoHatch, PhonemesNoJump, Reset, IdleBreak
};
enum class QuillfinchTileAnimationBools { Celebrate, UnusedExit_WalkRt, UnusedExit_WalkLf };
enum class QuillfinchTileAnimationStates { Tile_UnusedHopIntoHatch };
enum class BirdHouseSliderAnimationTriggers { LightAttract, LightOff, PosAttract, PosDefault };
enum class ChickadeeAnimationTriggers { TapLarge, TapClosed, NuhUh, Reset };
enum class ChickadeeAnimationBools { Open, Speaking };
enum class ChickadeeAnimationInts { ClosedIdleBreakInt };
enum class CuckooAnimationStates { Idle_In };
// clang-format on

}  // namespace QuillfinchAnimationData

using TileTrigger = QuillfinchTileAnimationTriggers;
using TileBool = QuillfinchTileAnimationBools;

// The parameter accepts enumerators of whatever enum, so the compiler won't notice a Bools member
// passed here; the caller must pick one from a Triggers enum.
inline void Fire(const Host::Ref<Host::Animator>& animator, Host::Enumeration auto trigger) {
  animator->SetTrigger(Host::NameOf(trigger));
}

inline void Switch(const Host::Ref<Host::Animator>& animator, Host::Enumeration auto flag, bool isOn) {
  animator->SetBool(Host::NameOf(flag), isOn);
}

// A fade of zero duration shows the state at once, with no blend from the pose before.
inline void CutTo(const Host::Ref<Host::Animator>& animator, Host::Enumeration auto state) {
  animator->FadeTo(Host::NameOf(state), Host::Duration(0));
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
