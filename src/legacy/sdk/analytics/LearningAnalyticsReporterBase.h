#pragma once
#include "legacy/framework/ioc/Attributes.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"

namespace Ombrel {
namespace Keldra::Reading::LearningAnalytics {

// What the end of a unit repeats of its start, and how long it took.
struct UnitStartFields {
  std::string UnitName;
  int UnitSequenceIndex = 0;
  std::string UnitUuid;
  std::int64_t Duration = 0;
};

// Base of a game's reporter, which remembers the starts that it has logged in order to make their ends:
//
//   RoundStartInfo = StartedNow(start);
//   ...
//   auto unit = PopulateUnitStartFields(RoundStartInfo);
class LearningAnalyticsReporterBase : public Host::Object {
 public:
  static void Describe(Host::Description<LearningAnalyticsReporterBase>& d) {
    d.Mark(Injects<&LearningAnalyticsReporterBase::_learningAnalyticsService>());
  }

 protected:
  template <class T>
  static std::int64_t GetDurationFromTuple(const StartInfo<T>& mutableTuple) {
    return MillisecondsSince(mutableTuple);
  }
  template <std::derived_from<Events::AnalyticsUnitEvent> T>
  static UnitStartFields PopulateUnitStartFields(const StartInfo<T>& mutableTuple) {
    auto& start = *mutableTuple.Item1;
    return {start.UnitName, start.UnitSequenceIndex, start.UnitUuid, GetDurationFromTuple(mutableTuple)};
  }

  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;
  StartInfo<Events::RoundStartEvent> _roundStartInfo;
  StartInfo<Events::QuestionStartEvent> _questionStartInfo;
  StartInfo<Events::DragBeginInteractionEvent> _dragBeginInfo;
};

}  // namespace Keldra::Reading::LearningAnalytics

using Keldra::Reading::LearningAnalytics::LearningAnalyticsReporterBase;

}  // namespace Ombrel
