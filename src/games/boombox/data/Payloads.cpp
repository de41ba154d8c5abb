/*
 * Reads rounds from the level's data, brings them into one playable form, and describes the
 * records of attempts and finished rounds. Sounds lose their slashes when a round is normalised,
 * and get them back only in copies made by WithSlashes. Normalising must come before play, since
 * it checks the position and adds the extra sound of a substitution.
 */
#include "games/boombox/data/Payloads.h"

#include "games/boombox/Names.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline GameData {

// The list is taken by value, so the caller's sounds stay bare: {"b", "a"} gives a new {"/b/",
// "/a/"}.
Sounds WithSlashes(Sounds sounds) {
  for (auto& sound : sounds) sound = WithSlashes(sound);
  return sounds;
}

void RoundDataPayload::Describe(Description<RoundDataPayload>& d) {
  // The data's names differ from the members' here: "word" fills NonsenseWord, and further down
  // "phonemes" fills Choices and "correct_phonemes" fills Answer.
  d.Field("NonsenseWord", &RoundDataPayload::NonsenseWord).Named("word");
  d.Field("CorrectWord", &RoundDataPayload::CorrectWord);
  d.Field("Choices", &RoundDataPayload::Choices).Named("phonemes").Required();
  d.Field("Answer", &RoundDataPayload::Answer).Named("correct_phonemes").Required();
  d.Field("Action", &RoundDataPayload::Action).Field("Position", &RoundDataPayload::Position);
}

bool RoundDataPayload::IsSubstitution() const {
  return Action == GameplayActionType::tutorial_substitute || Action == GameplayActionType::substitute;
}

void RoundDataPayload::Normalise() {
  // Every slash goes, so "/b/" and "b" both end as "b" and can be compared directly.
  for (auto sounds : {&Answer, &Choices})
    for (auto& sound : *sounds) std::erase(sound, '/');
  // A bonus round leaves before the checks, so its sounds may be too few and its position is not
  // tested.
  if (Action == GameplayActionType::bonus_card) return;

  auto require = [&](bool isSo, std::string_view what) {
    if (!isSo) throw ArgumentException(Format("The round \"{0}\" needs {1}.", NonsenseWord, what));
  };
  require(std::ssize(Choices) >= BoxCount, "three phonemes");
  if (IsSubstitution()) {
    // The position is tested against the answer first, because the line that appends the new sound
    // reads the answer at that index.
    require(Position >= 0 && Position < std::ssize(Answer), "a position among its correct phonemes");
    // Cutting the list to the boxes drops any extra sounds, so the new one always comes straight
    // after them. With choices k, a, t, s, answer b, a, t and position 0, the result is k, a, t,
    // b. Normalising again gives the same list, as the added sound is cut off and appended anew.
    Choices.resize(BoxCount);
    Choices.push_back(Answer[Position]);
  }
  require(Position >= 0 && Position < std::ssize(Choices), "a position among its phonemes");
}

void BassbangleAttemptDataPayload::Describe(Description<BassbangleAttemptDataPayload>& d) {
  d.Field("SelectedPhonemes", &BassbangleAttemptDataPayload::SelectedPhonemes);
}

void BassbangleEndActivityDataPayload::Describe(Description<BassbangleEndActivityDataPayload>& d) {
  // The base brings the round's own fields, under the same names as in the level's data, and the
  // attempts are added to them.
  d.Bases<RoundDataPayload>().Field("Attempts", &BassbangleEndActivityDataPayload::Attempts);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline GameData
