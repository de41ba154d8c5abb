#pragma once
#include <string>
#include <string_view>

#include "host/core/Object.h"

namespace Ombrel::Keldra::Reading::Tonesled {

// The key of each of the game's sounds. In those with an X, a letter or a sound stands for "{0}"; with a Y too, the
// letter stands for "{0}" and its sound for "{1}".
struct TonesledAudio final : Host::Object {
  void Apply(std::string_view json);  // its members are named as these; others are passed over

  std::string Music, VoxlingPhonemeX, NarrLetterX;

  // The rounds
  std::string ChantX, DragTheSoundToTheLaneWithTheMatchingLetter, DragTheSoundToThisLane;
  std::string EveryTimeYouMakeACorrectMatchYouCollectALetterTile, GreatJobYouMatchedTheLetterAndSound, KeepPracticing;
  std::string LetsFindIt, LetsTryAnotherOne, LetterXStandsForTheSoundY, TapToHearThisSound;
  std::string ThatSoundHasAMatchingLetter, WhoaWayToGoYouWonTheGame, FindTheLetterThatMatchesTheSoundX, OopsTryAgain;
  std::string RememberX, RememberXStandsForY, TryAgain, UhOh, UhOhLetsDoThisTogether;

  // The same for two letters
  std::string WelcomeBackToTonesledLetsMatchSoundsToTheirLetters, ThatSoundHasMatchingLetters, LetsFindThem;
  std::string TheLettersXStandForTheSoundY, GreatJobYouMatchedTheLettersAndSound;
  std::string DragTheSoundToTheLaneWithTheMatchingLetters, FindTheLettersThatMatchTheSoundX;
  std::string WhoaWayToGoYouFoundAllTheLetterTiles;

  // The teaching
  std::string AlrightLetsPlayTheGame, HereIsTheLetterX, SayItWithMe, TapToFindOutWhatAnimalBeginsWithTheSoundX;
  std::string TapToFindOutWhatAnimalEndsWithTheSoundX, WelcomeToTonesledInThisGameYouWillMatchSoundsToTheirLetters;
  std::string AnimalChorusX;

  std::string SFX_Intro, SFX_CorrectAnswer, SFX_WrongAnswer, SFX_BoosterLoop, SFX_VoxlingPickup, SFX_VoxlingDrop;
  std::string SFX_VoxlingReturn, SFX_VoxlingLaunch, SFX_DiscoSequence, SFX_TokensRaise, SFX_TokensSink;
  std::string SFX_TokenAndTileFlip, SFX_TileJumpToSlot, SFX_TokenTap, SFX_TileSlideAway, SFX_LoseOutro, SFX_WinOutro;
  std::string SFX_TileBounceForward, SFX_PhonemePoof;
};

}  // namespace Ombrel::Keldra::Reading::Tonesled
