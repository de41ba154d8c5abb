/*
 * Turns the data that the game is started with into playable rounds. The game payload's Init
 * shuffles the rounds and hands each its difficulty and place, from which the round derives its
 * speed and the help it gives. The letters for the cars are put together on request. The Describe
 * methods name the fields for reading and writing.
 */
#include "games/bumper-cars/data/Payloads.h"

#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

// Medium has no case of its own and takes the default, 0.033, between Easy and Hard.
static float CarSpeedOf(DifficultySetting difficulty) {
  switch (difficulty) {
    case DifficultySetting::Tutorial:
      return 0.0125f;
    case DifficultySetting::Easy:
      return 0.02f;
    case DifficultySetting::Hard:
      return 0.045f;
    case DifficultySetting::Boss:
      return 0.06f;
    default:
      return 0.033f;
  }
}

void JostleblocksRoundDataPayload::Describe(Description<JostleblocksRoundDataPayload>& d) {
  d.Field("_target_key", &JostleblocksRoundDataPayload::_target_key)
      .Named("target_key")
      .Field("_distractors", &JostleblocksRoundDataPayload::_distractors)
      .Named("distractors");
}

void JostleblocksRoundDataPayload::Init(DifficultySetting difficultySetting, int roundIndex) {
  using enum DifficultySetting;
  Difficulty = difficultySetting;
  RoundIndex = roundIndex;
  ForceHelpingHand = Difficulty == Tutorial;
  SayLetterOnTap = Difficulty != Boss;
  // Hard hides the letter but still says it on a tap; Boss does neither.
  ShowLetter = Difficulty != Hard && Difficulty != Boss;
  CarSpeed = CarSpeedOf(Difficulty);
}

std::vector<std::string> JostleblocksRoundDataPayload::AllLetters() const {
  // With target a and distractors b and c this gives a, a, a, b, c in some order, so five cars.
  std::vector letters(TargetsPerRound, _target_key);
  if (!_distractors.empty()) std::ranges::copy(_distractors.begin()->second, std::back_inserter(letters));
  CollectionUtilities::Shuffle(letters);
  return letters;
}

void JostleblocksGameDataPayload::Describe(Description<JostleblocksGameDataPayload>& d) {
  d.Bases<GameDataPayload>()
      .Field("RoundData", &JostleblocksGameDataPayload::RoundData)
      .Field("DifficultySetting", &JostleblocksGameDataPayload::DifficultySetting);
}

void JostleblocksGameDataPayload::Init() {
  // Shuffling comes before the numbering, so that RoundIndex matches the order of play.
  CollectionUtilities::Shuffle(RoundData);
  for (int index = 0; auto& round : RoundData) round->Init(DifficultySetting, index++);
}

void JostleblocksAttemptData::Describe(Description<JostleblocksAttemptData>& d) {
  d.Field("Letter", &JostleblocksAttemptData::Letter);
}

void JostleblocksRoundSummary::Describe(Description<JostleblocksRoundSummary>& d) {
  d.Field("TargetKey", &JostleblocksRoundSummary::TargetKey).Field("Slips", &JostleblocksRoundSummary::Slips);
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
