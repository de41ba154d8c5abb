#pragma once
#include <optional>
#include <string>
#include <vector>

#include "legacy/game-kit/animated-textures/AnimatedTexture.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

// Where the machine's parts are, below its root, and what its animators call things. Some names differ only in case.
struct PinballMachineViewData {
  static void Describe(Host::Description<PinballMachineViewData>& d);

  // Paths: of the creatures' places,
  std::string VoxlingTriggerLocator1, VoxlingTriggerLocator2, VoxlingTriggerLocator3, VoxlingTriggerLocator4,
      BossVoxlingTriggerLocator1, BossVoxlingTriggerLocator2, BossVoxlingTriggerLocator3, BossVoxlingTriggerLocator4,
      VoxlingDunkShelfLocator, VoxlingTubeLocator1, VoxlingTubeLocator2, VoxlingTubeLocator3, VoxlingTubeLocator4,
      VoxlingTubeLocator5, VoxlingShelfLocator1, VoxlingShelfLocator2, VoxlingShelfLocator3, VoxlingDoorLocator1,
      VoxlingDoorLocator2, VoxlingDoorLocator3, VoxlingDoorLocator4, VoxlingDoorLocator5;
  // of the lights,
  std::string Leftshelfattractpath, Rightshelfattractpath, Leftflipper1attractpath, Rightflipper1attractpath,
      Leftflipper2attractpath, Rightflipper2attractpath, Slimeflipperattractpath, Metersixpath, Metereightpath,
      Metertenpath;
  // of the robot and its set,
  std::string Robotpath, Robotlocator, RobotlocatorIntro, Introoutropath, RobotvoxlingpathRoot, Outroslimeanimatorpath,
      Robotpuddlespath, Robotslimesplashpath, Robotrootpath, Outroeffect1, Outroeffect2, Outroeffect3, Outroeffect4,
      Outroeffect5, Outroeffect6, Outropuddleanimator1, Outropuddleanimator2, Outropuddleanimator3, Robotshadowpath;
  // and of the rest.
  std::string AnimatorPath, LeverPath, DoneButtonPath, DoneButtonLocator, SlimePoolSplashPath, Leftflipperlocatorpath,
      Rightflipperlocatorpath, Slimeseatlocatorpath, Slimeanimatorpath, Slimegushpath, Slimesplashpath, Slimedetachpath,
      Flipperset1Path, Flipperset2Path, Flipperset2Rightpath, Puddlepath1, Puddlepath2, Puddlepath3, Sunlocatorpath,
      Slimeareatransform, Homeareatransform, Chimearea0level1transform, Chimearea0level2transform, Chimearea1transform;
  std::vector<std::string> Materialswapobjects;  // which turn to night for first sounds

  // Paths within a meter, of the two digits of a ray's number. The glow lies below the lit ray.
  std::string SunrayGlowControlFormat, SunrayOffButtonFormat, OuterGlowFormat;

  // Parameters, tags and layers.
  std::string ResetTrigger, Donebuttonpushtrigger, Doorfullopentrigger, Doorhalfopentrigger, Doorclosetrigger,
      Dunkshelfuptrigger, Dunkshelfdowntrigger, Leftleverfliptrigger, Poolshaketrigger, Shelfintrigger, Shelfouttrigger,
      Springpulltrigger, Springreleasetrigger, Sunhittrigger, Targethittrigger, SunHit4voxlingsTrigger,
      PoolShakeTrigger, PoolSplashTrigger, PoolWavesTrigger, PoolFillTrigger, RightLeverFlipTrigger,
      LeftLeverResetTrigger, RightLeverResetTrigger, Slimedraintrigger, Slimescrolltrigger, Dunkshelffliptrigger,
      Leftleverfliptrigger2, Leftleverresettrigger2, Rightleverfliptrigger2, Rightleverresettrigger2,
      Sunintrohittrigger, PoolSmallSplashTrigger, Puddleplaytrigger, Puddleresettrigger, Puddleontrigger,
      Tubelightsofftrigger, Tubelightsplaytrigger, Shadowouttrigger, Shadowintrigger;
  std::string ButtonEnableFlag, Sunoutflag;
  std::string Releasetag, DoorFullOpenTag, Starttag, Splashtag, Detachtag;
  std::string SpringLayerName, DoorLayerName, Slimelayername;

  std::optional<AnimatedTextureSetupData> RobotAnimatedTextureSetupData;  // its face

  // Part of the format only.
  std::string TubeLight1, TubeLight2, TubeLight3, TubeLight4, SlimeIdleTrigger, Slimepoollocatorpath, Slimeidletrigger,
      Flipperset1Leftpath, Flipperset1Rightpath, Flipperset2Leftpath;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
