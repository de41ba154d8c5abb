/*
 * Binds the string names of the round, game, attempt and score payloads to their C++ fields, so
 * that code working through a Description can reach each field by name. Descriptions nest: a game
 * payload holds rounds and a round score holds attempts, and those element types have a Describe
 * of their own.
 */
#include "games/winter-word-house/data/Payloads.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void RoundDataPayload::Describe(Description<RoundDataPayload>& d) {
  // These strings are the outward names. Renaming a member leaves them alone, while changing a
  // string changes the data format.
  d.Field("Action", &RoundDataPayload::Action)
      .Field("Word", &RoundDataPayload::Word)
      .Field("BlendedWordSize", &RoundDataPayload::BlendedWordSize)
      .Field("WordBlendingSequence", &RoundDataPayload::WordBlendingSequence)
      .Field("Tray", &RoundDataPayload::Tray)
      .Field("Choices", &RoundDataPayload::Choices)
      .Field("CorrectAnswer", &RoundDataPayload::CorrectAnswer)
      .Field("TileFontSize", &RoundDataPayload::TileFontSize)
      .Field("AnimalLetterScale", &RoundDataPayload::AnimalLetterScale)
      .Field("AnimalLetterSpacing", &RoundDataPayload::AnimalLetterSpacing)
      .Field("AnimalLetterYOffset", &RoundDataPayload::AnimalLetterYOffset);
}

void QuillfinchDataPayload::Describe(Description<QuillfinchDataPayload>& d) {
  // Bases brings in what GameDataPayload describes, so only the field added here is named.
  d.Bases<GameDataPayload>().Field("RoundData", &QuillfinchDataPayload::RoundData);
}

void QuillfinchAttemptDataPayload::Describe(Description<QuillfinchAttemptDataPayload>& d) {
  d.Field("AttemptedWord", &QuillfinchAttemptDataPayload::AttemptedWord);
}

void QuillfinchRoundScoreDataPayload::Describe(Description<QuillfinchRoundScoreDataPayload>& d) {
  d.Field("Word", &QuillfinchRoundScoreDataPayload::Word).Field("Attempts", &QuillfinchRoundScoreDataPayload::Attempts);
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
