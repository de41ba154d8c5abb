#pragma once
#include <map>

#include "games/common/voxlings/VoxlingModel.h"
#include "legacy/game-kit/look-at/LookAtTargetView.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings {

// What code calls the parameters and tags of a creature's animator.
enum class VoxlingAnimationNames {
  DunkTrigger,
  ExitPoolTrigger,
  VersionFloat,
  VoxlingPositionInt,
  VoxlingCountInt,
  LaunchTrigger,
  ChimeLaunchTrigger,
  ResetToEmptyTrigger,
  ResetToIdleTrigger,
  ToLaunchTubeTrigger,
  WordsTrigger,
  DropRollTrigger,
  DropReactTrigger,
  IdleTag,
  TargetHitTag,
  ChimeTag,
  ReadyToLaunchTag,
  SlimeFinishedTag,
  EndEntranceTag,
  EndChimeTag,
  StartFallingTag,
  HitPoolTag,
  TapTrigger,
  ExitTrigger,
  ExitToFloorTrigger,
  ExitFromFloorTrigger,
  SlimeExitingTag,
  WA_Exit_Trigger,
  BothArmsFlag,
  FlipperInt,
  ChimeLaunchInt,
  WATrigger,
  OutroTrigger,
  CATrigger,
  SlimePuddle1Tag,
  SlimePuddle2Tag,
  SlimePuddle3Tag,
  SlimeParticlesTag,
  IdleBreakTag,
  PuddlePlayTag
};

// The paths and names of a creature that rides through the machine.
struct VoxlingViewData final : Games::Common::VoxlingViewDataBase {
  static void Describe(Host::Description<VoxlingViewData>& d);
  std::map<VoxlingAnimationNames, std::string> Names() const;

  std::string WordFormat, WordOnsetFormat;  // of its word, give the keys of its sounds
  std::string FacePath, Voxlingslimebitsparticlepath;
  std::vector<std::string> Slimerigpath;  // the first that it has counts

  std::string Dunktrigger, Exitpooltrigger, Versionfloat, Voxlingpositionint, Voxlingcountint, Launchtrigger,
      Chimelaunchtrigger, Resettoemptytrigger, Resettoidletrigger, Tolaunchtubetrigger, Wordstrigger, Droprolltrigger,
      Dropreacttrigger, ExitToFloorTrigger, ExitFromFloorTrigger, Waexittrigger, Botharmsflag, Flipperint,
      Chimelaunchint, Watrigger, Outrotrigger, Catrigger;
  std::string IdleTag, TargetHitTag, ChimeTag, ReadyToLaunchTag, SlimeFinishedTag, EndEntranceTag, EndChimeTag,
      StartFallingTag, HitPoolTag, SlimeExitingTag, Voxlingslimepuddletag1, Voxlingslimepuddletag2,
      Voxlingslimepuddletag3, Voxlingslimeparticlestag, Idlebreaktag, Puddleplaytag;

  // Part of the format only.
  std::string SlimePoolTag, FaceAnchor;
  Ombrel::LookAtViewData LookAtViewData;
  Host::Vector3 FaceOffset{0};
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings
