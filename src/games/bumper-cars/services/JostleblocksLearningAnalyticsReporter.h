#pragma once
#include "games/common/analytics/RoundReporter.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// Reports rounds by their letter. A question is the search for one more car.
class JostleblocksLearningAnalyticsReporter final : public Games::Common::RoundReporter {
 public:
  void StartRound(GameRoundType gameRoundType, int roundIndex, const std::string& targetValue) {
    _questionIndex = 0;
    RoundReporter::StartRound(gameRoundType, roundIndex, {{"target_value", targetValue}});
  }
  void StartQuestion() { RoundReporter::StartQuestion("tap_tile", _questionIndex++); }

 private:
  int _questionIndex = 0;
};

using IJostleblocksLearningAnalyticsReporter = JostleblocksLearningAnalyticsReporter;

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
