#include "games/sentence-stage/data/Payloads.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline GameData {

void RoundDataPayload::Describe(Description<RoundDataPayload>& d) {
  d.Field("TileWords", &RoundDataPayload::TileWords).Named("words");
  d.Field("CorrectAnswer", &RoundDataPayload::CorrectAnswer).Named("sentence");
  d.Field("SentenceFormat", &RoundDataPayload::SentenceFormat).Named("sentenceFormat");
  d.Field("Distractors", &RoundDataPayload::Distractors)
      .Field("Punctuation", &RoundDataPayload::Punctuation)
      .Field("Action", &RoundDataPayload::Action)
      .Field("Module", &RoundDataPayload::Module);
}

void PhrasefestAttemptDataPayload::Describe(Description<PhrasefestAttemptDataPayload>& d) {
  d.Field("SelectedAnswer", &PhrasefestAttemptDataPayload::SelectedAnswer);
}

void PhrasefestEndActivityDataPayload::Describe(Description<PhrasefestEndActivityDataPayload>& d) {
  d.Field("Attempts", &PhrasefestEndActivityDataPayload::Attempts);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline GameData
