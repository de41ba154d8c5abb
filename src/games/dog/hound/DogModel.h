#pragma once
#include "games/dog/Names.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog {

enum class DogExpression {
  Bark,
  ReleaseJaw,
  Chomp,
  RaiseEars,
  SpinEars,
  DropEars,
  WhimperSad,
  Celebration,
  VoxlingsExit
};

// The paths below the dog's root, and what its animator calls its parameters.
struct DogViewData {
  struct Range {
    static void Describe(Host::Description<Range>& d);
    float Key = 0, Value = 0;  // the least and the most
  };

  static void Describe(Host::Description<DogViewData>& d);

  std::string CardContainerPath, BoneGoalHitboxPath, SubmitButtonPath, SubmitButtonGlowPath;
  Paths VoxlingGoalPositionPaths, BoneEatWayPointPaths;

  std::string VersionParam;  // of the creatures' exit, or the profile of the word that the seek bar reads
  std::string IsWalkingFlag, IsButtonEnabledFlag, IsDividerInFlag, IsSeekBarOpenFlag, ShouldKeepJawOpenFlag;
  std::string BarkTrigger, ChompTrigger, RaiseEarsTrigger, SpinEarsTrigger, DropEarsTrigger, WhimperSadTrigger;
  std::string CelebrationTrigger, VoxlingsExitTrigger, CorrectAnswerTrigger, WrongAnswerTrigger, BlinkTrigger;
  std::string ButtonPushTrigger, SeekBarPlayTrigger, SeekBarReturnTrigger;
  std::string SpawnCardTrigger, CardPopOutTrigger, CardPopInTrigger, CardRevealWordTrigger, CardHideWordTrigger;
  std::string CardExitTrigger, CardTapTrigger;
  Range BlinkDelayRange;

  std::string CardCorrectAnswerTrigger, ChompVfxPath;  // part of the format only
};

struct DogModel final : Host::Object {
  explicit DogModel(DogViewData viewData) : ViewData(std::move(viewData)) {}
  const DogViewData ViewData;
};

using IDogModel = DogModel;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog
