#pragma once
#include <optional>
#include <string>
#include <vector>

#include "app/analytics/PersistentActivityData.h"
#include "app/analytics/PersistentRoundData.h"

namespace Ombrel::Shell {

// Reports what a child does in an activity, and keeps its start, scores and completion for the end report.
//
// The activity loader calls InitActivityData. The activity sends its start, then rounds, in these questions, in
// these scores (1 is right, 0 wrong), feedback and hints, and at last its completion or cancellation. The loader
// takes the data and clears it. A call outside an activity or a round warns, and begins a blank one.
class IKeldraActivityAnalyticsService {
 public:
  virtual ~IKeldraActivityAnalyticsService() = default;

  virtual void InitActivityData(const std::string& id, const std::string& nodeMapId,
                                const std::string& clientApplication) = 0;
  virtual void DispatchActivityStartAnalyticsEvent(const std::string& id, const std::string& mode,
                                                   const std::string& moduleId, const std::string& nodeId,
                                                   const std::optional<std::string>& launchContext,
                                                   const std::string& lessonId,
                                                   const Host::Json& adaptiveProcessData) = 0;
  virtual void DispatchActivityCompleteAnalyticsEvent() = 0;
  virtual void DispatchActivityRecommendationAnalyticsEvent(const std::vector<std::string>& receivedCids,
                                                            const std::vector<std::string>& displayedCids,
                                                            const std::string& adaptiveVersion,
                                                            const std::string& ftueStatusType) = 0;
  virtual void DispatchActivityScoringAnalyticsEvent(int attemptIndex, int score, const std::string& contentValue,
                                                     int hints) = 0;
  virtual void DispatchActivityCancelAnalyticsEvent(const std::string& cancelReason) = 0;

  virtual void DispatchRoundStartAnalyticsEvent(int roundIndex, const std::string& roundType,
                                                const std::string& roundName) = 0;
  virtual void DispatchRoundEndAnalyticsEvent() = 0;
  virtual void DispatchQuestionStartAnalyticsEvent(int questionIndex, const std::string& questionName,
                                                   const std::string& questionType, const std::string& mode,
                                                   const std::string& target,
                                                   const std::vector<std::string>& distractors) = 0;
  virtual void DispatchQuestionEndAnalyticsEvent() = 0;
  virtual void DispatchFeedbackAnalyticsEvent(int feedbackIndex, const std::string& feedbackType) = 0;
  virtual void DispatchHintAnalyticsEvent(int hintIndex, const std::string& hintType) = 0;

  virtual Host::Shared<PersistentActivityData> GetActivityData() = 0;
  virtual Host::Shared<PersistentRoundData> GetRoundData() = 0;
  virtual Host::Shared<InstanceIdGenerator> GetInstanceIdGenerator() const = 0;
  virtual void ClearActivityData() = 0;
};

}  // namespace Ombrel::Shell
