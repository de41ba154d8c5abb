/*
 * Ties the names used in the settings data to the members that hold the sound keys. Each group
 * describes itself, and the level settings include the groups as nested fields, so the same names
 * appear one level down in the data. Game code then reads the members and does not need the names
 * in the data.
 */
#include "games/boombox/data/SoundKeys.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// Each row pairs a name in the data with a member. The compiler checks that the member exists, but
// not that the text matches it, so a misspelt name still builds. Renaming a member leaves the text
// as it was, and the data keeps working only while that text is unchanged.
void NarratorVoKeys::Describe(Description<NarratorVoKeys>& d) {
  using Self = NarratorVoKeys;
  // The rows are one chained expression, which ends at the single semicolon after the last row. A
  // new line for the narrator goes into the chain, and needs its member in the struct. Several
  // names here are nearly alike, such as the three that begin with
  // YouCanTakeAwayEitherTheFirstOrTheLastSound and differ only in their ending, so compare both
  // halves of a row when changing it.
  d.Field("ToGetStartedPullTheCrank", &Self::ToGetStartedPullTheCrank)
      .Field("PullTheCrankToPlayANewWord", &Self::PullTheCrankToPlayANewWord)
      .Field("WhichSoundDoYouNeedToTakeAwayToMakeTheWord", &Self::WhichSoundDoYouNeedToTakeAwayToMakeTheWord)
      .Field("DragTheSoundThatDoesntBelongOutOfTheBox", &Self::DragTheSoundThatDoesntBelongOutOfTheBox)
      .Field("Oops", &Self::Oops)
      .Field("TryAgain", &Self::TryAgain)
      .Field("ThoseSoundsDontMakeTheWord", &Self::ThoseSoundsDontMakeTheWord)
      .Field("YouveEarnedThisWordCard", &Self::YouveEarnedThisWordCard)
      .Field("Congrats", &Self::Congrats)
      .Field("YouFilledInAllTheCards", &Self::YouFilledInAllTheCards)
      .Field("AndWonTheGame", &Self::AndWonTheGame)
      .Field("IfYouThinkThisSound", &Self::IfYouThinkThisSound)
      .Field("DoesNotBelongInTheWord", &Self::DoesNotBelongInTheWord)
      .Field("TapTheCheckmarkButton", &Self::TapTheCheckmarkButton)
      .Field("DragItOutOfTheBox", &Self::DragItOutOfTheBox)
      .Field("WhichSoundDoesNotBelongInTheWord", &Self::WhichSoundDoesNotBelongInTheWord)
      .Field("ThatsASillyWord", &Self::ThatsASillyWord)
      .Field("YouCanTakeAwayJustOneSound", &Self::YouCanTakeAwayJustOneSound)
      .Field("ThisGameIsTricky", &Self::ThisGameIsTricky)
      .Field("YouCanTakeAwayEitherTheFirstOrTheLastSound", &Self::YouCanTakeAwayEitherTheFirstOrTheLastSound)
      .Field("YouCanTakeAwayEitherTheFirstOrTheLastSoundDelayOne",
             &Self::YouCanTakeAwayEitherTheFirstOrTheLastSoundDelayOne)
      .Field("YouCanTakeAwayEitherTheFirstOrTheLastSoundDelayTwo",
             &Self::YouCanTakeAwayEitherTheFirstOrTheLastSoundDelayTwo)
      .Field("ThereItIs", &Self::ThereItIs)
      .Field("DragTheSoundThatDoesNotBelongInTheWord", &Self::DragTheSoundThatDoesNotBelongInTheWord)
      .Field("OutOfTheBox", &Self::OutOfTheBox)
      .Field("ThatsRight", &Self::ThatsRight)
      .Field("NowTheSoundsInTheBoxAre", &Self::NowTheSoundsInTheBoxAre)
      .Field("TheseTwoSoundsTogetherMake", &Self::TheseTwoSoundsTogetherMake)
      .Field("YouveEarnedYourFirstWordCard", &Self::YouveEarnedYourFirstWordCard)
      .Field("FillInAllTheSlotsToPlayAllTheSoundsAndWin", &Self::FillInAllTheSlotsToPlayAllTheSoundsAndWin)
      .Field("KeepGoing", &Self::KeepGoing)
      .Field("XCards", &Self::XCards)
      .Field("GoodTry", &Self::GoodTry)
      .Field("ButYouDidntWinThisTime", &Self::ButYouDidntWinThisTime)
      .Field("KeepPracticingYoullGetBetter", &Self::KeepPracticingYoullGetBetter)
      .Field("ToPlayAWordCrankTheBassbangle", &Self::ToPlayAWordCrankTheBassbangle)
      .Field("ThisTimeWereGoingToTakeASoundOut", &Self::ThisTimeWereGoingToTakeASoundOut)
      .Field("ThenAddANewSoundIntoTheBox", &Self::ThenAddANewSoundIntoTheBox)
      .Field("IsNotASoundInTheWord", &Self::IsNotASoundInTheWord)
      .Field("NowAddASoundToTheBoxToMakeTheWord", &Self::NowAddASoundToTheBoxToMakeTheWord)
      .Field("Yes", &Self::Yes)
      .Field("TheSoundsWeStartedWithWere", &Self::TheSoundsWeStartedWithWere)
      .Field("WhichSoundDoYouNeedToChangeToMakeTheWord", &Self::WhichSoundDoYouNeedToChangeToMakeTheWord)
      .Field("LetsTryAnotherOne", &Self::LetsTryAnotherOne)
      .Field("HitIt", &Self::HitIt)
      .Field("IfYouThinkTheseSounds", &Self::IfYouThinkTheseSounds)
      .Field("MakeTheWord", &Self::MakeTheWord)
      .Field("UhOh", &Self::UhOh)
      .Field("TheSoundsInTheBoxAre", &Self::TheSoundsInTheBoxAre)
      .Field("DragOneSoundOutOfTheBox", &Self::DragOneSoundOutOfTheBox)
      .Field("HereAreTheSoundsInTheWord", &Self::HereAreTheSoundsInTheWord)
      .Field("ButThe", &Self::ButThe)
      .Field("DragThisSoundOutOfTheBox", &Self::DragThisSoundOutOfTheBox)
      .Field("ToMakeThisNewWord", &Self::ToMakeThisNewWord)
      .Field("WelcomeBack", &Self::WelcomeBack)
      .Field("YouveEarnedABonusWordCard", &Self::YouveEarnedABonusWordCard)
      .Field("EarnMoreWordCardsAsYouPlayTheGame", &Self::EarnMoreWordCardsAsYouPlayTheGame)
      .Field("ChangeOneSoundToMakeTheWord", &Self::ChangeOneSoundToMakeTheWord);
}

// The creatures' own sounds are kept apart from the narrator's lines, so the two groups can be
// changed in the data without touching each other.
void VoxlingEmoteKeys::Describe(Description<VoxlingEmoteKeys>& d) {
  using Self = VoxlingEmoteKeys;
  // Wee, Wee1, Wee2 and Wee3 are four separate keys, and WeeFormat is a fifth. Adding a numbered
  // one means adding both a member and a row, as nothing here builds the rows from a count.
  d.Field("Celebrate", &Self::Celebrate)
      .Field("Awww", &Self::Awww)
      .Field("Sigh", &Self::Sigh)
      .Field("Gasp", &Self::Gasp)
      .Field("Chuckle", &Self::Chuckle)
      .Field("Wee", &Self::Wee)
      .Field("Wee1", &Self::Wee1)
      .Field("Wee2", &Self::Wee2)
      .Field("Wee3", &Self::Wee3)
      .Field("WeeFormat", &Self::WeeFormat);
}

void VoxlingChorusKeys::Describe(Description<VoxlingChorusKeys>& d) {
  using Self = VoxlingChorusKeys;
  // Two keys, one for the nonsense word and one for the real word, matching the two words that
  // each round carries.
  d.Field("NonsenseFormat", &Self::NonsenseFormat).Field("WordFormat", &Self::WordFormat);
}

void CardSfxKeys::Describe(Description<CardSfxKeys>& d) {
  using Self = CardSfxKeys;
  // This group mixes single keys, formats and a total. The total is a value in the data and is not
  // worked out here, so it has to be kept in step by whoever edits the data.
  d.Field("Correct", &Self::Correct)
      .Field("Wrong", &Self::Wrong)
      .Field("CardSfxFormat", &Self::CardSfxFormat)
      .Field("BonusSfxFormat", &Self::BonusSfxFormat)
      .Field("TotalBonusSfx", &Self::TotalBonusSfx);
}

void CardVoKeys::Describe(Description<CardVoKeys>& d) {
  using Self = CardVoKeys;
  // The second name is the first with an ending added, so a search for the shorter one finds both.
  d.Field("CardVoFormat", &Self::CardVoFormat).Field("CardVoFormatEmphasized", &Self::CardVoFormatEmphasized);
}

void SfxKeys::Describe(Description<SfxKeys>& d) {
  using Self = SfxKeys;
  // The order of the rows does not follow the order of use. The word card plays CardPop when it
  // rises and CardPopAlt after a transition, so exchanging these two members would swap the sounds
  // without any error from the compiler.
  d.Field("CorrectAnswerBellAlt", &Self::CorrectAnswerBellAlt)
      .Field("CorrectAnswerBell", &Self::CorrectAnswerBell)
      .Field("CardPopAlt", &Self::CardPopAlt)
      .Field("CardPop", &Self::CardPop)
      .Field("ExitJump", &Self::ExitJump)
      .Field("ExitGrabCard", &Self::ExitGrabCard)
      .Field("GreenButton", &Self::GreenButton)
      .Field("Pickup", &Self::Pickup)
      .Field("Rolling", &Self::Rolling)
      .Field("Lever", &Self::Lever)
      .Field("ShuffleVoxlings", &Self::ShuffleVoxlings)
      .Field("VoxlingStep", &Self::VoxlingStep)
      .Field("ExitCorrect", &Self::ExitCorrect)
      .Field("BoomboxMusic", &Self::BoomboxMusic)
      .Field("DoorOpen", &Self::DoorOpen)
      .Field("Entrance", &Self::Entrance)
      .Field("ExitAww", &Self::ExitAww)
      .Field("WaFeedback", &Self::WaFeedback)
      .Field("WinVoxlings", &Self::WinVoxlings)
      .Field("VoxlingRoll", &Self::VoxlingRoll)
      .Field("VoxlingsMoving", &Self::VoxlingsMoving);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
