/*
 * Names the instructions that can be repeated and supplies what the shared SpokenPrompts base
 * needs for them: a key to speak and a name for each state.
 */
#pragma once
#include "games/carousel/data/GameAudioData.h"
#include "games/common/idle/SpokenPrompts.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// Each is named like the key of its line.
enum class InactivityState {
  // Set when the bonus phase opens, so that the earlier instruction is no longer the current one.
  None,
  NarrBawDragTheTileToMakeTheWordFormat,
  NarrBawDragTheTilesToMakeTheWordFormat,
  NarrBawThatsRightNowTapHere,
  NarrBawGreatNowTapHereForTheNextWord,
  NarrItwTapTheButtonWhenYouSeeTheWordFormat,
  NarrBawWafbDragToTheCarouselFormat1,
  NarrBawDragHereFormat,
  NarrItwTapThePhoto
};

// Repeats the current instruction to an idle child.
class SpinnertextInactivityService final : public Games::Common::SpokenPrompts<InactivityState> {
 public:
  using SpokenPrompts::SpokenPrompts;

  // Has to be called before the first KeyOf, which reads the keys through this pointer.
  void SetAudioData(Host::Shared<GameAudioData> keys) { _gameAudioData = std::move(keys); }
  std::string KeyOf(InactivityState state, const std::string& word) const override;

 private:
  // The name is the enumerator's own, so renaming a state also changes its prompt name. The word
  // plays no part.
  std::string PromptName(InactivityState state, const std::string&) const override {
    return std::string(Host::NameOf(state));
  }

  Host::Shared<GameAudioData> _gameAudioData;
};

using ISpinnertextInactivityService = SpinnertextInactivityService;

}  // namespace Ombrel::Keldra::Reading::Spinnertext
