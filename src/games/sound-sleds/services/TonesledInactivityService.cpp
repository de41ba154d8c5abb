/*
 * Turns an idle state into the key of the spoken line that asks for the next step. Three of the
 * states end their key with the given letter or phoneme; the others ignore it.
 */
#include "games/sound-sleds/services/TonesledInactivityService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

std::string TonesledInactivityService::KeyOf(InactivityState state, const std::string& letterOrPhoneme) const {
  using enum InactivityState;
  switch (state) {
    case TapToFindOutWhatAnimalEndsWithTheSoundX:  // the one state of all taught letters
      return "vo_narr1_tap_to_find_out_what_animal_begins_with_the_sound_" + letterOrPhoneme;
    case TapToHearThisSound:
      return "vo_narr1_tap_to_hear_this_sound";
    case DragTheSoundToThisLane:
      return "vo_narr1_drag_the_sound_to_this_lane";
    case DragTheSoundToTheLaneWithTheMatchingLetter:
      return "vo_narr1_drag_the_sound_to_the_lane_with_the_matching_letter";
    case DragTheSoundToTheLaneWithTheMatchingLetters:
      return "vo_narr1_drag_the_sound_to_the_lane_with_the_matching_letters";
    case FindTheLetterThatMatchesTheSoundX:
      // With "m" the key is vo_narr1_find_the_letter_that_matches_the_sound_m. The argument is
      // added as it stands, so it must be spelled as in the recording's key.
      return "vo_narr1_find_the_letter_that_matches_the_sound_" + letterOrPhoneme;
    case FindTheLettersThatMatchTheSoundX:
      return "vo_narr1_find_the_letters_that_match_the_sound_" + letterOrPhoneme;
    // `None` leaves the switch and yields the empty key below, as would a value outside the enum.
    case None:
      break;
  }
  return "";
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
