/*
 * Tells the host library which members the level's settings have, by pairing a name with a pointer
 * to the member. Four structs group the keys of spoken lines by occasion: instructions, tutorial,
 * feedback and the level's end. The last struct gathers the four, and the controller's scripts
 * take their lines from them. There is no logic here and no state is kept.
 */
#include "games/dog/single-guided/SingleGuidedGameplaySettings.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

void InstructionVoKeys::Describe(Description<InstructionVoKeys>& d) {
  using Self = InstructionVoKeys;
  // The compiler checks the member pointer but not the string beside it, so a renamed member
  // leaves its old name here until that is changed too. Two entries are lists,
  // IndexSoundInWordQuestion and SubmitButtonInactivityStartIndex; the others are single keys.
  d.Field("RoundSetup1", &Self::RoundSetup1)
      .Field("RoundSetup2", &Self::RoundSetup2)
      .Field("RoundInstructions", &Self::RoundInstructions)
      .Field("ListenCarefully", &Self::ListenCarefully)
      .Field("IndexSoundInWordQuestion", &Self::IndexSoundInWordQuestion)
      .Field("DragToBox", &Self::DragToBox)
      .Field("FeedBonePrompt1", &Self::FeedBonePrompt1)
      .Field("FeedBonePrompt2", &Self::FeedBonePrompt2)
      .Field("SubmitButtonInactivityStartIndex", &Self::SubmitButtonInactivityStartIndex)
      .Field("SubmitButtonInactivityEnd", &Self::SubmitButtonInactivityEnd);
}

void TutorialVoKeys::Describe(Description<TutorialVoKeys>& d) {
  using Self = TutorialVoKeys;
  // FoundIt is used as a format and filled with the word, although its name does not say so. The
  // lists are read by the target's position: for target 2 the tutorial takes the third entry of
  // ToTheIndexBoxKeys.
  d.Field("TheSoundsInWordFormat", &Self::TheSoundsInWordFormat)
      .Field("SoundsAreMixed", &Self::SoundsAreMixed)
      .Field("ReadyQuestion", &Self::ReadyQuestion)
      .Field("CanFindIndexSoundInWordFormats", &Self::CanFindIndexSoundInWordFormats)
      .Field("IndexSoundInWordIsFormats", &Self::IndexSoundInWordIsFormats)
      .Field("TapTheVoxlingToFindSoundFormat", &Self::TapTheVoxlingToFindSoundFormat)
      .Field("FoundIt", &Self::FoundIt)
      .Field("ThatsRight", &Self::ThatsRight)
      .Field("NowTapCheckmark", &Self::NowTapCheckmark)
      .Field("EarnedFirstCard", &Self::EarnedFirstCard)
      .Field("NiceWork", &Self::NiceWork)
      .Field("FillAllSlots", &Self::FillAllSlots)
      .Field("BeforeRunOut", &Self::BeforeRunOut)
      .Field("WinGame", &Self::WinGame)
      .Field("ToTheIndexBoxKeys", &Self::ToTheIndexBoxKeys);
}

void FeedbackVoKeys::Describe(Description<FeedbackVoKeys>& d) {
  using Self = FeedbackVoKeys;
  // The two similar lists are read by different numbers: the prompt keys by the target, the
  // feedback keys by the box of the misplaced sound. With target 0 and a sound from box 1, that is
  // entry 0 of the one and entry 1 of the other.
  d.Field("EarnedCard", &Self::EarnedCard)
      .Field("GreatJob", &Self::GreatJob)
      .Field("KeepGoing", &Self::KeepGoing)
      .Field("TryAnother", &Self::TryAnother)
      .Field("Oops", &Self::Oops)
      .Field("UhOhThatsNotRight", &Self::UhOhThatsNotRight)
      .Field("Listen", &Self::Listen)
      .Field("IsTheIndexSoundInWordPromptKeys", &Self::IsTheIndexSoundInWordPromptKeys)
      .Field("IsTheIndexSoundInWordFeedbackKeys", &Self::IsTheIndexSoundInWordFeedbackKeys)
      .Field("ListenToIndexSoundKeys", &Self::ListenToIndexSoundKeys)
      .Field("DragIndexSoundKeys", &Self::DragIndexSoundKeys)
      .Field("ToTheBox", &Self::ToTheBox);
}

void LevelOutroVoKeys::Describe(Description<LevelOutroVoKeys>& d) {
  using Self = LevelOutroVoKeys;
  // The first four belong to a won level and the other five to a lost one. EarnedCountCardsFormat
  // is filled with the level's score.
  d.Field("YouDidIt", &Self::YouDidIt)
      .Field("FilledAllCards", &Self::FilledAllCards)
      .Field("WonGame", &Self::WonGame)
      .Field("WayToGo", &Self::WayToGo)
      .Field("OutOfBones", &Self::OutOfBones)
      .Field("HowYouDid", &Self::HowYouDid)
      .Field("EarnedCountCardsFormat", &Self::EarnedCountCardsFormat)
      .Field("GoodTry", &Self::GoodTry)
      .Field("KeepPracticing", &Self::KeepPracticing);
}

void SingleGuidedGameplaySettings::Describe(Description<SingleGuidedGameplaySettings>& d) {
  using Self = SingleGuidedGameplaySettings;
  d.Bases<GameplaySettings>();
  // Inside the struct these names mean the data members, which hide the types of the same name.
  d.Field("InstructionVoKeys", &Self::InstructionVoKeys)
      .Field("TutorialVoKeys", &Self::TutorialVoKeys)
      .Field("FeedbackVoKeys", &Self::FeedbackVoKeys)
      .Field("LevelOutroVoKeys", &Self::LevelOutroVoKeys);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
