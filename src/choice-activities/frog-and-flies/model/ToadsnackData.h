#pragma once
#include "choice-activities/frog-and-flies/model/ToadsnackPayload.h"

namespace Ombrel::Toadsnack {

// A lesson, with what must be loaded for it. The default rounds are those that are no video.
class ToadsnackData {
 public:
  explicit ToadsnackData(ToadsnackPayload payload);

  int RoundCount() const { return std::ssize(Payload.RoundDatas()); }
  bool IsRoundVideoRound(int roundIndex) const { return HasRound(roundIndex) && GetRoundData(roundIndex)->IsVideo(); }

  // These log a round that it does not have, and give 0 or none.
  int QuestionsInRound(int roundIndex) const;
  const RoundData* GetRoundData(int roundIndex) const;

  const ToadsnackPayload Payload;
  int DefaultRoundCount = 0;
  std::vector<std::string> ImageAddresses, VoAddresses;  // each once; rarely heard lines are left to load on demand

 private:
  bool HasRound(int roundIndex) const { return roundIndex >= 0 && roundIndex < RoundCount(); }
  void CollectAddresses(const QuestionData& question);
};

}  // namespace Ombrel::Toadsnack
