#pragma once
#include "games/winter-word-house/data/Payloads.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// What the game ends with.
class QuillfinchScoreService final : public Host::Object {
 public:
  const std::vector<QuillfinchRoundScoreDataPayload>& EndActivityData() const { return _endActivityData; }
  void AddRoundScoreData(QuillfinchRoundScoreDataPayload record) { _endActivityData.push_back(std::move(record)); }

  int TotalGameScore = 0;  // the rounds that were right at the first attempt

 private:
  std::vector<QuillfinchRoundScoreDataPayload> _endActivityData;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
