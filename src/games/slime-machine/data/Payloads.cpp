/*
 * Describes the payloads to the host field by field, so that rounds can be read and attempts and
 * finished rounds written. The strings are the names used in the description and are separate from
 * the C++ members, so a renamed member can keep its string.
 */
#include "games/slime-machine/data/Payloads.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline GameData {

void RoundDataPayload::Describe(Description<RoundDataPayload>& d) {
  using Self = RoundDataPayload;
  // This word and the target go under a second, shorter name; the fields below keep their member
  // names.
  d.Field("AnchorWord", &Self::AnchorWord).Named("anchor");
  d.Field("TargetWord", &Self::TargetWord).Named("target");
  d.Field("Distractor", &Self::Distractor)
      .Field("Action", &Self::Action)
      .Field("Matches", &Self::Matches)
      .Field("RhymePairs", &Self::RhymePairs);
}

void OnsetDelayDataPayload::Describe(Description<OnsetDelayDataPayload>& d) {
  d.Field("DelayValues", &OnsetDelayDataPayload::DelayValues);
}

void AnswerConfigurationNonBoss::Describe(Description<AnswerConfigurationNonBoss>& d) {
  // One flipper, so one list of words; the boss's description adds chime_1 for the other.
  d.Field("chime_0", &AnswerConfigurationNonBoss::Chime0).Field("slime", &AnswerConfigurationNonBoss::Slime);
}

void AnswerConfigurationBoss::Describe(Description<AnswerConfigurationBoss>& d) {
  using Self = AnswerConfigurationBoss;
  d.Field("chime_0", &Self::Chime0).Field("chime_1", &Self::Chime1).Field("slime", &Self::Slime);
}

void BlobtimeAttemptDataPayload::Describe(Description<BlobtimeAttemptDataPayload>& d) {
  d.Field("AttemptedSet", &BlobtimeAttemptDataPayload::AttemptedSet);
}

void BlobtimeEndActivityDataPayload::Describe(Description<BlobtimeEndActivityDataPayload>& d) {
  // Taking over the round's description puts its fields beside the attempts, so a finished round's
  // record also tells what was asked.
  d.Bases<RoundDataPayload>().Field("Attempts", &BlobtimeEndActivityDataPayload::Attempts);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline GameData
