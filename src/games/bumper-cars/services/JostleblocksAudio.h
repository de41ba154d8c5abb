#pragma once
#include <string>
#include <string_view>

#include "host/core/Object.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// The key of each of the game's sounds. Those with an X take a letter for "{0}".
struct JostleblocksAudio final : Host::Object {
  void Apply(std::string_view json);  // its members are named as these; others are passed over

  std::string Music, CarMotors;
  std::string NibbetX, TileX, TileConfusedX;
  std::string TimeToLearnSomeNewLetters, Fantastic, NiceWork, Terrific, GreatJobYouLearnedSomeNewLetters;
  std::string IfYouWantToHearTheLetterYoureLookingForTapHere, LetsPlayJostleblocks, NiceTry, GoodTry, TryAgain;
  std::string OnlyTapTheLetterTilesThatHaveTheLetter, ReadySetGo, TapAllOfTheTilesThatHaveTheLetter;
  std::string TheLetterXLooksLikeThis;
  std::string TileDisappointed1, TileDisappointed2;
  std::string TileExcited1, TileExcited2, TileExcited3, TileExcited4, TileExcited5;
  std::string SFX_CorrectAnswer, SFX_WrongAnswer, SFX_CarPickUp, SFX_Intro, SFX_Outro;
  std::string SFX_SignPickUp, SFX_SignFlip, SFX_Checkmark, SFX_FlagWipe, SFX_CraneMove1, SFX_CraneMove2;
};

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
