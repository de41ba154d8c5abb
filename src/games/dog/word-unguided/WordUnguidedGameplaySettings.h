#pragma once
#include "games/dog/data/GameplaySettings.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided {

// The lines of the whole-word level.

struct InstructionVoKeys {
  static void Describe(Host::Description<InstructionVoKeys>& d);

  std::string ThisTimePutAll, ReadyQuestion;  // open the level
  std::string FeedBonePrompt, DragSoundsInOrder, DragToBox;
  std::string IfThinkTheseSounds, MakeTheWord, TapCheckmark;  // one sentence, around the word
};

struct FeedbackVoKeys {
  static void Describe(Host::Description<FeedbackVoKeys>& d);

  std::string DoesntSoundRight, NotQuiteButFirstRight, Oops, TryAgain, ListenToSoundsOf, DragSoundsInOrder, GreatJob;
  std::vector<std::string> IsTheIndexSoundInFeedbackKeys;  // one for each box
};

struct WordUnguidedGameplaySettings final : IGameplaySettings {
  static void Describe(Host::Description<WordUnguidedGameplaySettings>& d);

  WordUnguided::InstructionVoKeys InstructionVoKeys;
  WordUnguided::FeedbackVoKeys FeedbackVoKeys;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided
