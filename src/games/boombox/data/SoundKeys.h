#pragma once
#include "host/Host.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// The narrator's lines.
struct NarratorVoKeys {
  static void Describe(Host::Description<NarratorVoKeys>& d);

  std::string ToGetStartedPullTheCrank, PullTheCrankToPlayANewWord, WhichSoundDoYouNeedToTakeAwayToMakeTheWord,
      DragTheSoundThatDoesntBelongOutOfTheBox, Oops, TryAgain, ThoseSoundsDontMakeTheWord, YouveEarnedThisWordCard,
      YouFilledInAllTheCards, AndWonTheGame, IfYouThinkThisSound, DoesNotBelongInTheWord, TapTheCheckmarkButton,
      DragItOutOfTheBox, WhichSoundDoesNotBelongInTheWord, ThatsASillyWord, YouCanTakeAwayJustOneSound,
      ThisGameIsTricky, YouCanTakeAwayEitherTheFirstOrTheLastSound, ThereItIs, DragTheSoundThatDoesNotBelongInTheWord,
      OutOfTheBox, ThatsRight, NowTheSoundsInTheBoxAre, TheseTwoSoundsTogetherMake, YouveEarnedYourFirstWordCard,
      FillInAllTheSlotsToPlayAllTheSoundsAndWin, KeepGoing, GoodTry, ButYouDidntWinThisTime,
      KeepPracticingYoullGetBetter, ToPlayAWordCrankTheBassbangle, ThisTimeWereGoingToTakeASoundOut,
      ThenAddANewSoundIntoTheBox, IsNotASoundInTheWord, NowAddASoundToTheBoxToMakeTheWord, Yes,
      TheSoundsWeStartedWithWere, WhichSoundDoYouNeedToChangeToMakeTheWord, LetsTryAnotherOne, HitIt,
      IfYouThinkTheseSounds, MakeTheWord, UhOh, TheSoundsInTheBoxAre, DragOneSoundOutOfTheBox,
      HereAreTheSoundsInTheWord, ButThe, DragThisSoundOutOfTheBox, ToMakeThisNewWord, WelcomeBack,
      YouveEarnedABonusWordCard, EarnMoreWordCardsAsYouPlayTheGame, ChangeOneSoundToMakeTheWord;

  std::vector<std::string> Congrats;  // the fourth is for a level's first card
  std::string XCards;                 // a format of their number, and of "s" unless that is 1

  // When that line names the first sound, and when the last.
  float YouCanTakeAwayEitherTheFirstOrTheLastSoundDelayOne = 0;
  float YouCanTakeAwayEitherTheFirstOrTheLastSoundDelayTwo = 0;
};

struct VoxlingEmoteKeys {
  static void Describe(Host::Description<VoxlingEmoteKeys>& d);
  std::string Celebrate, Awww, Sigh, Gasp, Chuckle, Wee, Wee1, Wee2, Wee3;
  std::string WeeFormat;  // of a box's number, from 1
};

// Prefixes, which the word follows.
struct VoxlingChorusKeys {
  static void Describe(Host::Description<VoxlingChorusKeys>& d);
  std::string NonsenseFormat, WordFormat;
};

struct CardSfxKeys {
  static void Describe(Host::Description<CardSfxKeys>& d);
  std::string Correct, Wrong;
  std::string CardSfxFormat;   // a prefix of the word
  std::string BonusSfxFormat;  // of a number from 1 to `TotalBonusSfx`
  int TotalBonusSfx = 0;
};

struct CardVoKeys {
  static void Describe(Host::Description<CardVoKeys>& d);
  std::string CardVoFormat;            // a prefix of the word
  std::string CardVoFormatEmphasized;  // a format of it
};

struct SfxKeys {
  static void Describe(Host::Description<SfxKeys>& d);
  std::string CorrectAnswerBellAlt, CorrectAnswerBell, CardPopAlt, CardPop, ExitJump, ExitGrabCard, GreenButton, Pickup,
      Rolling, Lever, ShuffleVoxlings, VoxlingStep, ExitCorrect, BoomboxMusic, DoorOpen, Entrance, ExitAww, WaFeedback,
      WinVoxlings, VoxlingRoll, VoxlingsMoving;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
