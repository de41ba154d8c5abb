/*
 * Builds the tables that tie the keys used in code to the names held in the view data. There is
 * one function for each kind of animator, and each returns a fresh table from what the data holds
 * at that moment, so later changes to the data do not show in a table already built. Code such as
 * the machine's scenes then works with the keys and need not know the names.
 */
#include "games/slime-machine/machine/AnimationNames.h"

#include "games/slime-machine/machine/PinballMachineViewData.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

// Triggers, a flag, tags and layer names share this table. A wait such as
// UntilTag(DoorFullOpenTag, DoorLayerName) needs two entries from it, one for the tag and one for
// the layer.
MachineAnimator::Names MachineNamesIn(const PinballMachineViewData& data) {
  using enum PinballMachineAnimationNames;
  // A value belongs to the key written beside it, whatever its place in the enum. Similar keys are
  // still separate entries: Pool_Shake and PoolShakeTrigger each have a field of their own.
  return {{DoneButton_Push, data.Donebuttonpushtrigger},
          {Door_FullOpen, data.Doorfullopentrigger},
          {Door_HalfOpen, data.Doorhalfopentrigger},
          {Door_Close, data.Doorclosetrigger},
          {DunkShelf_Up, data.Dunkshelfuptrigger},
          {DunkShelf_Down, data.Dunkshelfdowntrigger},
          {LeftLever_Flip, data.Leftleverfliptrigger},
          {Pool_Shake, data.Poolshaketrigger},
          {Shelf_In, data.Shelfintrigger},
          {Shelf_Out, data.Shelfouttrigger},
          {Spring_Pull, data.Springpulltrigger},
          {Spring_Release, data.Springreleasetrigger},
          {Sun_Hit, data.Sunhittrigger},
          {Sun_Out_Flag, data.Sunoutflag},
          {Target_Hit, data.Targethittrigger},
          {ReleaseTag, data.Releasetag},
          {SpringLayerName, data.SpringLayerName},
          {DoorFullOpenTag, data.DoorFullOpenTag},
          {DoorLayerName, data.DoorLayerName},
          {SunHit4voxlingsTrigger, data.SunHit4voxlingsTrigger},
          {PoolShakeTrigger, data.PoolShakeTrigger},
          {PoolSplashTrigger, data.PoolSplashTrigger},
          {PoolWavesTrigger, data.PoolWavesTrigger},
          {PoolFillTrigger, data.PoolFillTrigger},
          {RightLeverFlipTrigger, data.RightLeverFlipTrigger},
          {LeftLeverResetTrigger, data.LeftLeverResetTrigger},
          {RightLeverResetTrigger, data.RightLeverResetTrigger},
          {LeftLever2ResetTrigger, data.Leftleverresettrigger2},
          {RightLever2ResetTrigger, data.Rightleverresettrigger2},
          {LeftLever2Flip, data.Leftleverfliptrigger2},
          {RightLever2Flip, data.Rightleverfliptrigger2},
          {Dunk_Flip_Up, data.Dunkshelffliptrigger},
          {SunIntroHitTrigger, data.Sunintrohittrigger},
          {PoolSmallSplash, data.PoolSmallSplashTrigger},
          {TubeLightsOffTrigger, data.Tubelightsofftrigger},
          {TubeLightsPlayTrigger, data.Tubelightsplaytrigger},
          {ShadowOutTrigger, data.Shadowouttrigger},
          {ShadowInTrigger, data.Shadowintrigger}};
}

// PlaySlimeEffects uses these keys: it sets three of the triggers together, then waits for the
// start, splash and detach tags on the slime layer.
SlimeAnimator::Names SlimeNamesIn(const PinballMachineViewData& data) {
  using enum SlimeAnimationNames;
  // TargetHitTrigger reads the same field as Target_Hit in the machine's table, so a change to
  // that field reaches both.
  return {{SlimeScrollTrigger, data.Slimescrolltrigger},
          {SlimeDrainTrigger, data.Slimedraintrigger},
          {StartTag, data.Starttag},
          {SplashTag, data.Splashtag},
          {DetachTag, data.Detachtag},
          {SlimeLayerName, data.Slimelayername},
          {TargetHitTrigger, data.Targethittrigger}};
}

// Holds triggers and no tags, so the puddle keeps time by the creature's tags: DunkInSlime fires
// OnTrigger and PlayTrigger when the creature reaches them.
PuddleAnimator::Names PuddleNamesIn(const PinballMachineViewData& data) {
  using enum PuddleAnimationNames;
  return {{PlayTrigger, data.Puddleplaytrigger},
          {ResetTrigger, data.Puddleresettrigger},
          {OnTrigger, data.Puddleontrigger}};
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
