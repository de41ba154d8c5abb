#pragma once
#include "games/common/idle/SpokenPrompts.h"

namespace Ombrel::Keldra::Reading::Tonesled {

enum class InactivityState {
  None,
  TapToFindOutWhatAnimalEndsWithTheSoundX,
  TapToHearThisSound,
  DragTheSoundToThisLane,
  DragTheSoundToTheLaneWithTheMatchingLetter,
  DragTheSoundToTheLaneWithTheMatchingLetters,
  FindTheLetterThatMatchesTheSoundX,
  FindTheLettersThatMatchTheSoundX,
};

// Tells an idle child what to do next, and reports that by the line's key.
class TonesledInactivityService final : public Games::Common::SpokenPrompts<InactivityState> {
 public:
  using SpokenPrompts::SpokenPrompts;

 private:
  std::string KeyOf(InactivityState state, const std::string& letterOrPhoneme) const override;
  std::string PromptName(InactivityState, const std::string& key) const override { return key; }
};

using ITonesledInactivityService = TonesledInactivityService;

}  // namespace Ombrel::Keldra::Reading::Tonesled
