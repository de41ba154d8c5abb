#pragma once
#include "games/dog/data/GameplaySettings.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

// The lines of the single-sound level. Lists have a key for the first, the middle and the last sound.

struct InstructionVoKeys {
  static void Describe(Host::Description<InstructionVoKeys>& d);

  std::string RoundSetup1, RoundSetup2;            // to feed the dog: in the first round, and in later ones
  std::string FeedBonePrompt1, FeedBonePrompt2;    // after a second bone has missed
  std::string RoundInstructions, ListenCarefully;  // open a tutorial, unless it is about the first sound
  std::string DragToBox, SubmitButtonInactivityEnd;
  std::vector<std::string> IndexSoundInWordQuestion, SubmitButtonInactivityStartIndex;
};

struct TutorialVoKeys {
  static void Describe(Host::Description<TutorialVoKeys>& d);

  std::string TheSoundsInWordFormat, FoundIt;  // of the word, as are the two lists of formats
  std::string TapTheVoxlingToFindSoundFormat;  // of the sound
  std::string SoundsAreMixed, ThatsRight, EarnedFirstCard, FillAllSlots;
  std::vector<std::string> CanFindIndexSoundInWordFormats, IndexSoundInWordIsFormats, ToTheIndexBoxKeys;
  std::string ReadyQuestion, NowTapCheckmark, NiceWork, BeforeRunOut, WinGame;  // part of the format only
};

struct FeedbackVoKeys {
  static void Describe(Host::Description<FeedbackVoKeys>& d);

  std::string EarnedCard, GreatJob, KeepGoing, TryAnother, Oops, UhOhThatsNotRight, Listen, ToTheBox;
  std::vector<std::string> IsTheIndexSoundInWordFeedbackKeys;  // by where the wrong sound belongs
  std::vector<std::string> IsTheIndexSoundInWordPromptKeys, ListenToIndexSoundKeys, DragIndexSoundKeys;
};

struct LevelOutroVoKeys {
  static void Describe(Host::Description<LevelOutroVoKeys>& d);

  std::string YouDidIt, FilledAllCards, WonGame, WayToGo;
  std::string OutOfBones, HowYouDid, EarnedCountCardsFormat, GoodTry, KeepPracticing;
};

struct SingleGuidedGameplaySettings final : IGameplaySettings {
  static void Describe(Host::Description<SingleGuidedGameplaySettings>& d);

  SingleGuided::InstructionVoKeys InstructionVoKeys;
  SingleGuided::TutorialVoKeys TutorialVoKeys;
  SingleGuided::FeedbackVoKeys FeedbackVoKeys;
  SingleGuided::LevelOutroVoKeys LevelOutroVoKeys;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
