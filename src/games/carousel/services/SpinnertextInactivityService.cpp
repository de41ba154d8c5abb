/*
 * Turns the state of the idle prompt into the key of the line to be spoken. States whose line
 * names a word have it formatted into the key, and the others ignore it.
 */
#include "games/carousel/services/SpinnertextInactivityService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

std::string SpinnertextInactivityService::KeyOf(InactivityState state, const std::string& word) const {
  using enum InactivityState;
  // Read before the switch, so the audio data has to be set even when the state is None.
  auto& building = _gameAudioData->NarratorVOBAWKeys;
  switch (state) {
    case NarrBawDragTheTileToMakeTheWordFormat:
      return Format(building.NarrBawDragTheTileToMakeTheWordFormat, word);
    case NarrBawDragTheTilesToMakeTheWordFormat:
      return Format(building.NarrBawDragTheTilesToMakeTheWordFormat, word);
    case NarrBawThatsRightNowTapHere:
      return building.NarrBawThatsRightNowTapHere;
    case NarrBawGreatNowTapHereForTheNextWord:
      return building.NarrBawGreatNowTapHereForTheNextWord;
    case NarrItwTapTheButtonWhenYouSeeTheWordFormat:
      return Format(_gameAudioData->NarratorVOITWKeys.NarrItwTapTheButtonWhenYouSeeTheWordFormat, word);
    // The build round passes the text of a single letter here, unless the word has only one.
    case NarrBawWafbDragToTheCarouselFormat1:
      return Format(_gameAudioData->NarratorVOWAFBKeys.NarrBawWafbDragToTheCarouselFormat1, word);
    case NarrBawDragHereFormat:
      return Format(building.NarrBawDragHereFormat, word);
    case NarrItwTapThePhoto:
      return _gameAudioData->NarratorVOITWKeys.NarrItwTapThePhoto;
    // Of the states declared, only None ends here; a new one needs its own case to get a line.
    default:
      return "";
  }
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
