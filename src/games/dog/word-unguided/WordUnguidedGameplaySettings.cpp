/*
 * Ties the key names of the whole-word level's spoken lines to the members that hold them, so that
 * the host can reach each member by a string. The two groups describe themselves, and the settings
 * nest them as two fields beside what the base describes.
 */
#include "games/dog/word-unguided/WordUnguidedGameplaySettings.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided {

// A string here is independent of the member it names: renaming the member leaves the string as it
// was.
void InstructionVoKeys::Describe(Description<InstructionVoKeys>& d) {
  using Self = InstructionVoKeys;
  d.Field("ThisTimePutAll", &Self::ThisTimePutAll)
      .Field("ReadyQuestion", &Self::ReadyQuestion)
      .Field("FeedBonePrompt", &Self::FeedBonePrompt)
      .Field("DragSoundsInOrder", &Self::DragSoundsInOrder)
      .Field("IfThinkTheseSounds", &Self::IfThinkTheseSounds)
      .Field("MakeTheWord", &Self::MakeTheWord)
      .Field("TapCheckmark", &Self::TapCheckmark)
      .Field("DragToBox", &Self::DragToBox);
}

void FeedbackVoKeys::Describe(Description<FeedbackVoKeys>& d) {
  using Self = FeedbackVoKeys;
  // `DragSoundsInOrder` is also a field of the instructions. The two are separate members and may
  // hold different keys.
  d.Field("DoesntSoundRight", &Self::DoesntSoundRight)
      .Field("Oops", &Self::Oops)
      .Field("TryAgain", &Self::TryAgain)
      .Field("ListenToSoundsOf", &Self::ListenToSoundsOf)
      .Field("DragSoundsInOrder", &Self::DragSoundsInOrder)
      .Field("IsTheIndexSoundInFeedbackKeys", &Self::IsTheIndexSoundInFeedbackKeys)
      .Field("GreatJob", &Self::GreatJob)
      .Field("NotQuiteButFirstRight", &Self::NotQuiteButFirstRight);
}

void WordUnguidedGameplaySettings::Describe(Description<WordUnguidedGameplaySettings>& d) {
  using Self = WordUnguidedGameplaySettings;
  d.Bases<GameplaySettings>();
  d.Field("InstructionVoKeys", &Self::InstructionVoKeys).Field("FeedbackVoKeys", &Self::FeedbackVoKeys);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided
