/*
 * Groups the sound keys of the game by who or what makes the sound, as plain data with no logic.
 * BasicGameplaySettings holds one of each struct, and the level controllers and tiles read keys
 * from there. A plain key is played as it is, while a format must first be filled in. Whoever
 * stops a sound has to build the same key that was played, with the same arguments.
 */
#pragma once
#include "games/word-house/Quillfinch.h"

// The keys of the game's sounds, as its settings name them. A format takes the round's word, a letter or a sound as
// {0}.
namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// `XWordsFormat` takes a number of words and the ending of their plural. One of the `Congrats` is drawn.
struct NarratorVoKeys {
  static void Describe(Host::Description<NarratorVoKeys>& d);

  // Many lines come in a form for one letter and another for a team, and the controllers choose by
  // the length of the letters: "s" takes TheFirstLetterIs, "sh" takes TheFirstLettersAre. The
  // middle box has no plural form. DragTheLetters is passed through Format too, though its name
  // doesn't say so.
  std::string DragThatLetterIntoTheBox, DragTheFirstLetterOfTheWord, DragTheLastLetterOfTheWord,
      DragTheSliderToBlendTheSoundsOfTheLetter, FillInAllTheNestsBeforeTimesUpToWinTheGame, FindTheWord, HeyBird,
      IfYouThinkTheseLettersMakeTheWord, IfYouThinkThisIsTheWord, LetsSoundItOut, ListenToTheSoundsInThisWord, TapHere,
      TapTheCheckmark, ThatDoesntSoundRight, ThatsAlmostRight, TheBirdWantsTheWord, TheBirdsGotTheWordAlt,
      TheBirdsGotTheWord, WhatsTheWord, WhatsTheFirstLetterInTheWord, WhatsTheMiddleLetterInTheWord,
      WhatsTheLastLetterInTheWord, WindTheClockForANewWord, WindUpTheClockToGetStarted, BuildTheWord,
      DragTheMiddleLetterOfTheWord, ThatsRight, TimeToPlayQuillfinch, ToTheBox, YouveEarnedThisWord, AndWonTheGame,
      ALetterIsMissingNoticing, ALetterIsMissingShocked, BuildTheWordAlt, DragItToTheBox, DragItToTheFirstSpot,
      DragItToTheLastSpot, DragItToTheMiddleSpot, DragTheLettersInOrderToBuildTheWord, DragTheLettersThatStand,
      DragThisWordToTheBox, FillAllTheNestsWithWordsYouMake, FindTheWordsTheBirdWants, Here, IsTheFirstLetterInTheWord,
      IsTheLastLetterInTheWord, IsTheMiddleLetterInTheWord, LetsTryThatAgainLater, LetsTryThisWordAgainLater, NoWords,
      NowYouHave, ThatsIt, ThatsTheFirstSoundInTheWord, ThatsTheLastSoundInTheWord, ThatsTheMiddleSoundInTheWord,
      ThatsTheWord, TheFirstLetterIs, TheLastLetterIs, TheMiddleLetterIs, ThisTimeReadAllTheWords,
      TimeToBuildTheWholeWord, WhenIBlendTheLettersIGet, WindUpTheClockLikeThis, YouCanBuildTheWholeWord,
      YouFilledInAllTheNests, YouveEarnedAWordForYourTree, YouveEarnedABonusWord, YouveEarnedABonus,
      YouveEarnedAllTheWords, WordEmphasizedAllFormat, DragLetterXFormat, XWordsFormat, GoodTry, ButYouDidntWinThisTime,
      KeepPracticingYoullGetBetter, Listen, WelcomeBack, TheseLettersMakeTheWord,
      LetsCheckToSeeIfTheseLettersMakeTheWord, DragTheSliderUnderTheLettersAndBlendTheirSoundsAsYouGo, DragHere,
      LetsMakeWordsForTheBird, ReadyToPlay, TapHereToGetStarted, YouGotIt, DragTheLetters, DragTheLettersAlt,
      ThatsItAlt, AreTheFirstLettersInTheWord, AreTheLastLettersInTheWord, DragTheFirstLetterOrLetters,
      DragTheFirstLetterOrLettersOfTheWord, DragTheFirstLetters, DragTheFirstLettersOfTheWord,
      DragTheLastLetterOrLetters, DragTheLastLetterOrLettersOfTheWord, DragTheLastLetters, DragTheLastLettersOfTheWord,
      DragTheLetterOrLetters, DragTheLetterOrLettersInOrderToBuildTheWord, LetsPracticeThatWordAgainLater,
      TheFirstLettersAre, TheLastLettersAre, Dragthesliderandblendthelettersoutloud, Letscheckouranswer,
      Narratorwordemphasizedformat, Wegotit, Whatsthewordleading, Dragthesliderthisway,
      Dragthesliderandblendoutloudtocheckyouranswer, Narratorwordformat, Alettertileismissing,
      Whatisthefirstletterorlettersintheword, Dragthemtothefirstspot, Dragthemtothelastspot;
  Texts Congrats;
};

struct SfxKeys {
  static void Describe(Host::Description<SfxKeys>& d);

  // TileDance is started 0.35 s after a guided tile begins to celebrate, and TileClick once a
  // slide has come to its end.
  std::string CorrectAnswerBellAlt, CorrectAnswerBell, Poof, Dong, DoorOpen, Tick, Tock, TileGasp, Wrong, TileClick,
      ButtonClick, TilesSeparate, GroupGiggle, BirdSwoop, GroupFail, GroupYay, SingleFail, TileLand, TileMovement,
      TickAlt, TockAlt, DongLight, TileSlide, TweebleEggClose, TweebleEggOpen, TileFlip, SingleYay, CuckooClock,
      CuckooSpring, CaTransition, GroupAww, BinLand, BinHop, SingleLaugh, TileEntrance, TileDance, BackgroundMusic;
};

// What the chickadee says.
struct TweebleKeys {
  static void Describe(Host::Description<TweebleKeys>& d);

  std::string WordFormat, WordEmphasizedFormat, Ununh, Alright, Awesome, Bonus, LetsPlay, Mmhmmm, Nope, Ok, Uhhunh,
      WannaPlay, QuillfinchFormat, Yeah, AwesomeAlt, AlrightAlt, NopeAlt, Word, WordAlt, OhYeahAlt, Yes, Nice;
  // The one number among these structs; it stays 0 until the settings give a value.
  int QuillfinchMaxLines = 0;
};

struct PhonemeKeys {
  static void Describe(Host::Description<PhonemeKeys>& d);

  // QuillfinchTile::PlayPhoneme doesn't read these: it puts prefixes of its own before the
  // recording's name, so a change here doesn't alter what it plays.
  std::string PhonemeFormat, PhonemeElongatedFormat, PhonemeElongatedNasalizedFormat;
};

struct TileKeys {
  static void Describe(Host::Description<TileKeys>& d);

  // PlayPhoneme takes its key for a whole word from a constant as well, not from here.
  std::string WordPartiallyElongatedFormat, WordFormat, Tilewordelongatedformat;
};

// `NormalLetterFormat` takes "s" for a team of letters or else nothing, and then the letters.
struct NarratorLetterKeys {
  static void Describe(Host::Description<NarratorLetterKeys>& d);

  // For "sh" the arguments are "s" and "sh", for "m" nothing and "m". The first is passed even
  // when empty, so that the letters keep their place.
  std::string NormalLetterFormat, AnimalFormat;
};

struct NarratorChantKeys {
  static void Describe(Host::Description<NarratorChantKeys>& d);

  // Takes a team whole if it has an animal, as "sh" does, and else a first letter, so "ll" comes
  // in as "l".
  std::string ChantFormat;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
