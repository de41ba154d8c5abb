#pragma once
#include <string>

#include "legacy/sdk/analytics/LearningAnalyticsService.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Tells learning analytics of the three rounds and their strokes. Times are the game's, and no end repeats the id of
// its start.
class TracingReporter final : public Host::Object {
 public:
  struct Round {
    std::string UnitName;
    int Index;
    std::string Subject;
  };
  struct Outcome {
    int InvalidAttempts;  // at its last stroke
    int Attempts;
    bool UsedScaffolding;
  };

  explicit TracingReporter(Host::Injected<ILearningAnalyticsService> analytics) : _analytics(std::move(analytics)) {}
  static std::int64_t Milliseconds(Host::Duration time) { return static_cast<std::int64_t>(time.count() * 1000); }

  void StartRound(const Round& round, int targetValue);
  void EndRound(const Round& round, const Outcome& outcome);
  void StartStroke(int index);
  void EndStroke(int index, bool wasAutofilled, int invalidAttempts);

 private:
  Host::Injected<ILearningAnalyticsService> _analytics;
  Host::Duration _roundStartTime{}, _questionStartTime{};
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
