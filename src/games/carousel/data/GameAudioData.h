/*
 * Holds the sound keys as plain strings in groups, with one object over them all. The carousel,
 * its robot and its photos have that object injected, and hand a key such as
 * SFXKeys.SfxScoreboardFlip to the sound player. A new key needs a member here and a line in its
 * group's Describe.
 */
#pragma once
#include <string>

#include "host/types/Description.h"

// The keys of the game's sounds. In a "Format" key, {0} stands for a word, a letter or a number. One that the
// content leaves out is empty, and plays nothing.
namespace Ombrel::Keldra::Reading::Spinnertext {
namespace Audio {

// Building a word.
struct NarratorVOBAWKeys {
  static void Describe(Host::Description<NarratorVOBAWKeys>& d);

  std::string NarrBawDragHereFormat, NarrBawDragTheTileToMakeTheWordFormat, NarrBawDragTheTilesToMakeTheWordFormat,
      NarrBawGreat, NarrBawGreatNowTapHereForTheNextWord, NarrBawPracticePromptAre, NarrBawLookAtSaysItsNameFormat,
      NarrBawThatsRightNowTapHere, NarrBawWhatsThatWord, NarrBawYouDidIt, NarrRoundIntro;
};

// Identifying a word.
struct NarratorVOITWKeys {
  static void Describe(Host::Description<NarratorVOITWKeys>& d);

  std::string NarrItwClickTheButtonWhenYouSeeTheWord, NarrItwClickTheButtonWhenYouSeeTheWordFormat, NarrItwFindTheWord,
      NarrItwFindTheWordFormat, NarrItwTimesAndYouWinFormat, NarrItwGetReady, NarrItwGo, NarrItwNiceWork,
      NarrItwNowLetsFindTheCorrectWord, NarrItwTapHereWhenYouSeeTheWordFormat, NarrItwTapTheButtonWhenYouSeeTheWord,
      NarrItwTapTheButtonWhenYouSeeTheWordFormat, NarrItwTapThePhoto, NarrGeneralKeepGoing;
};

// The photo sequence takes the line for its bonus picture from this group.
struct NarratorVOSharedKeys {
  static void Describe(Host::Description<NarratorVOSharedKeys>& d);

  std::string NarrElongatedFormat, NarrElongatedSegmentedFormat, VoxlingExclamatoryWordFormat,
      NarrNormalYayYouEarnedASpecialPhoto;
};

// After a wrong answer.
struct NarratorVOWAFBKeys {
  static void Describe(Host::Description<NarratorVOWAFBKeys>& d);

  std::string NarrBawWafbDragToTheCarouselFormat1, NarrBawWafbDragToTheCarouselFormat2,
      NarrBawWafbDragToTheCarouselFormat3, NarrBawWafbListen, NarrBawWafbOopsListen, NarrBawWafbUhOhListen,
      NarrItwWafbGreatLetsTryAnother, NarrItwWafbOops, NarrItwWafbRememberWereLookingForTheWordFormat, NarrItwWafbUhOh;
};

// None of these is a Format key, so they can be played as they stand, as the carousel does with
// SfxButtonPressCorrect.
struct SFXKeys {
  static void Describe(Host::Description<SFXKeys>& d);

  std::string SfxIntroPractice, SfxAnimalCelebration, SfxButtonPressWrong, SfxButtonPressCorrect, SfxButtonReveal,
      SfxCorrectBaw, SfxMascotTap, SfxTilePickup, SfxTileDrop, SfxTileMove1, SfxTileMove2, SfxTileMove3, SfxTileMove4,
      SfxTilesExit, SfxCheckmarkSpawn, SfxExtendedPlayWin, SfxExtendedPlayLose, SfxPhotoSequenceIntro, SfxPhotoChange,
      SfxScoreboardFlip;
};

struct MusicKeys {
  static void Describe(Host::Description<MusicKeys>& d);

  std::string Music;
};

// The groups are held by value, so they live exactly as long as this object and are never null.
struct GameAudioData final : Host::Object {
  static void Describe(Host::Description<GameAudioData>& d);

  // The member has the same name as its type, so the type must be written with Audio:: in front;
  // inside the struct the bare name means the member.
  Audio::NarratorVOBAWKeys NarratorVOBAWKeys;
  Audio::NarratorVOITWKeys NarratorVOITWKeys;
  Audio::NarratorVOSharedKeys NarratorVOSharedKeys;
  Audio::NarratorVOWAFBKeys NarratorVOWAFBKeys;
  Audio::SFXKeys SFXKeys;
  Audio::MusicKeys MusicKeys;
};

}  // namespace Audio

using Audio::GameAudioData;

}  // namespace Ombrel::Keldra::Reading::Spinnertext
