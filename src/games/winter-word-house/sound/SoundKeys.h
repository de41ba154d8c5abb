/*
 * Defines the keys by which the game names its sounds, and the common SoundKey they convert to. A
 * caller passes an enum member, its constructor records the family's map and the member's name,
 * and the audio manager looks the sound up by that pair. For sentences about a box of the tray,
 * GetNarratorVoKeyForSlot chooses the NarratorVo member.
 */
#pragma once
#include "games/winter-word-house/Pieces.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// clang-format off
// Those that end in "Format" take a letter, a word or a count.
enum class NarratorVo {
  // The spelling of these names is part of the content's format. RegisterAudioMap parses a map's
  // keys against them in exact case, so after a renaming, a map that lists the old name throws.
  TapHere, TapTheCheckmark, DragTheFirstLetterOfTheWord, DragTheFirstLettersOfTheWord, DragTheMiddleLetterOfTheWord,
  DragTheLastLetterOfTheWord, DragTheLastLettersOfTheWord, DragTheSecondLetterOfTheWord, DragTheThirdLetterOfTheWord,
  Here, IfYouThinkTheseLettersMakeTheWord, DragSliderAndBlendOutLoudToCheckAnswer, ThatDoesntSoundRight,
  ListenToTheSoundsInThisWord, DragTheLettersThatStandForThoseSoundsToTheBox, ThatsAlmostRight,
  IsTheFirstLetterInTheWord, IsTheMiddleLetterInTheWord, IsTheSecondLetterInTheWord, IsTheThirdLetterInTheWord,
  IsTheLastLetterInTheWord, AreTheFirstLettersInTheWord, AreTheLastLettersInTheWord, DragItToTheFirstSpot,
  DragThemToTheFirstSpot, DragItToTheMiddleSpot, DragItToTheSecondSpot, DragItToTheThirdSpot, DragItToTheLastSpot,
  DragThemToTheLastSpot, AnimalChantFormat, NormalLetterFormat, NormalLettersFormat, DragTheLetterFormat,
  DragTheLetters, ToTheBox, Listen, TheFirstLetterIs, TheFirstLettersAre, TheMiddleLetterIs, TheSecondLetterIs,
  TheThirdLetterIs, TheLastLetterIs, TheLastLettersAre, FindTheWord, TheBirdWantsTheWord, DragItToTheBox,
  DragThisWordToTheBox, IfYouThinkThisIsTheWord, LetsSoundItOut, ThatsItAlt, LetsTryThisWordAgainLater,
  LetsPracticeThatWordAgainLater, DragSliderUnderLettersAndBlendSoundsAsYouGo, DragSliderAndBlendLettersOutLoud,
  TapHereToGetStarted, HeyBird, WhatsTheWord, ALetterIsMissingShocked, WhatsTheFirstLetterInTheWord,
  WhatsTheFirstLetterOrLettersInTheWord, WhatsTheMiddleLetterInTheWord, WhatsTheSecondLetterInTheWord,
  WhatsTheThirdLetterInTheWord, WhatsTheLastLetterInTheWord, WhatsTheLastLetterOrLettersInTheWord,
  ThatsTheFirstSoundInTheWord, ThatsTheMiddleSoundInTheWord, ThatsTheSecondSoundInTheWord,
  ThatsTheThirdSoundInTheWord, ThatsTheLastSoundInTheWord, NowYouHave, LetsCheckOurAnswer, WeGotIt,
  NarrWordElongatedFormat, YouCanBuildTheWholeWord, OneWord, NumWordsFormat
};

enum class SoundEffects {
  SubmitButtonPress, Poof, Dong, DoorOpen, ClockTick, ClockTock, ClockTickAlt, ClockTockAlt, ClockDongLight, TileGasp,
  TileEntrance, TileMovement, TileSlide, TileJoinClick, TilesSeparate, TileBinLand, TileFallHatch, TileSingleYay,
  TileSingleLaugh, ScoreboardGroupGiggle, ScoreboardBirdSwoop, ScoreboardGroupFail, GroupYay, ScoreboardSingleFail,
  ScoreboardTileLand, TweebleEggClose, TweebleEggOpen, WafbWrong, WafbGroupAww, CorrectAnswerBellAlt,
  // BackgroundMusic is the one effect that may be absent from the content when fetched through
  // FindBackgroundMusic, which then gives null.
  CorrectAnswerBell, CafbTileFlip, CafbCuckooClock, CafbCuckooSpring, CafbTransition, CafbTileDance, BackgroundMusic,
  PendulumTickTocks
};

// The first two take a word.
enum class ChickadeeSoundKeys {
  // SoundName silences a missing word only for the word and phoneme families, so Word and
  // ElongatedWord need theirs passed.
  Word, ElongatedWord, Ununh, Alright, Awesome, Bonus, LetsPlay, Mmhmmm, Nope, Ok, Uhhunh, WannaPlay, Yeah,
  AwesomeAlt, AlrightAlt, NopeAlt, OhYeahAlt, Yes, Nice
};
// clang-format on

// A key of any of the five families.
struct SoundKey {
  // The constructors aren't explicit, so an enum member can be given wherever a SoundKey is
  // expected. A further family needs a constructor here and a line in FamilyOf.
  SoundKey(NarratorVo key);
  SoundKey(SoundEffects key);
  SoundKey(ChickadeeSoundKeys key);
  SoundKey(WordSoundKeys key);
  SoundKey(PhonemeSoundKeys key);

  // A view that owns no text, so the name it refers to must outlive the key.
  std::string_view Map;  // the name of its family's
  std::string Name;
};

// The numbers index the table in GetNarratorVoKeyForSlot, so the order here must match its rows.
// For the first box and a single letter, DragTheXLetter gives DragTheFirstLetterOfTheWord and
// DragItToTheXSlot gives DragItToTheFirstSpot.
enum class NarratorLetterSlotVoType {
  DragTheXLetter,
  DragItToTheXSlot,
  TheXLetterIs,
  IsTheXLetter,
  WhatsTheXLetter,
  ThatsTheXSound
};

// The narrator's sentence about one box of a tray of three or four, which holds a single letter or several.
NarratorVo GetNarratorVoKeyForSlot(int slotIndex, int traySize, NarratorLetterSlotVoType type, bool isSingle);

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
