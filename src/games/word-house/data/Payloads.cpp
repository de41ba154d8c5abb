/*
 * Tells the host which fields the round data and the two records have, and under which names; the
 * record of a finished round takes over the round's own fields through its base.
 */
#include "games/word-house/data/Payloads.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline GameData {

void RoundDataPayload::Describe(Description<RoundDataPayload>& d) {
  // This field goes by "word" in the data, unlike the others, which keep their member names.
  d.Field("CorrectWord", &RoundDataPayload::CorrectWord).Named("word");
  d.Field("Action", &RoundDataPayload::Action)
      .Field("Distractors", &RoundDataPayload::Distractors)
      .Field("Letters", &RoundDataPayload::Letters)
      .Field("Letter", &RoundDataPayload::Letter);
}

void QuillfinchAttemptDataPayload::Describe(Description<QuillfinchAttemptDataPayload>& d) {
  d.Field("AttemptedWord", &QuillfinchAttemptDataPayload::AttemptedWord);
}

void QuillfinchEndActivityDataPayload::Describe(Description<QuillfinchEndActivityDataPayload>& d) {
  d.Bases<RoundDataPayload>().Field("Attempts", &QuillfinchEndActivityDataPayload::Attempts);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline GameData
