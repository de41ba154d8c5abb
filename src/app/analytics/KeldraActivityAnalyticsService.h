/*
 * Declares the service that follows an activity as it is played and reports it. It holds one
 * activity, one round and one question at a time, and starting a new one replaces the current one,
 * so they cannot overlap. Public calls arrive through the interface, the private checks supply an
 * activity or round that was not begun, and the templates turn what is held into records.
 */
#pragma once
#include <memory>

#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "backend/analytics/AnalyticsClient.h"

namespace Ombrel::Shell {

// Builds the activity events from what it remembers of the activity, its round and its question.
class KeldraActivityAnalyticsService final : public Host::Object, public virtual IKeldraActivityAnalyticsService {
 public:
  static void Describe(Host::Description<KeldraActivityAnalyticsService>& d);

  // Discards the earlier activity whether or not it was completed.
  void InitActivityData(const std::string& id, const std::string& nodeMapId,
                        const std::string& clientApplication) override;
  void DispatchActivityStartAnalyticsEvent(const std::string& id, const std::string& mode, const std::string& moduleId,
                                           const std::string& nodeId, const std::optional<std::string>& launchContext,
                                           const std::string& lessonId, const Host::Json& adaptiveProcessData) override;
  // Leaves the activity data in place, to be read with GetActivityData and dropped by a separate
  // ClearActivityData.
  void DispatchActivityCompleteAnalyticsEvent() override;
  void DispatchActivityRecommendationAnalyticsEvent(const std::vector<std::string>& receivedCids,
                                                    const std::vector<std::string>& displayedCids,
                                                    const std::string& adaptiveVersion,
                                                    const std::string& ftueStatusType) override;
  void DispatchActivityScoringAnalyticsEvent(int attemptIndex, int score, const std::string& contentValue,
                                             int hints) override;
  // Marks the data as canceled but clears nothing, so an open round and question remain.
  void DispatchActivityCancelAnalyticsEvent(const std::string& cancelReason) override;

  void DispatchRoundStartAnalyticsEvent(int roundIndex, const std::string& roundType,
                                        const std::string& roundName) override;
  void DispatchRoundEndAnalyticsEvent() override;
  void DispatchQuestionStartAnalyticsEvent(int questionIndex, const std::string& questionName,
                                           const std::string& questionType, const std::string& mode,
                                           const std::string& target,
                                           const std::vector<std::string>& distractors) override;
  void DispatchQuestionEndAnalyticsEvent() override;
  void DispatchFeedbackAnalyticsEvent(int feedbackIndex, const std::string& feedbackType) override;
  void DispatchHintAnalyticsEvent(int hintIndex, const std::string& hintType) override;

  // Begins a blank activity when none is held, so it cannot be used to ask whether one is running.
  Host::Shared<PersistentActivityData> GetActivityData() override;
  // May begin an activity as well as a round.
  Host::Shared<PersistentRoundData> GetRoundData() override;
  // Hands out the generator in use, so ids read through it change as rounds and questions come and
  // go. Begins nothing.
  Host::Shared<InstanceIdGenerator> GetInstanceIdGenerator() const override;
  // Take the data before this call: afterwards GetActivityData gives a new, blank one.
  void ClearActivityData() override;

 private:
  using Dispatcher = Core::Analytics::Client::Dispatcher::IEventDispatcher;
  using RequestArgs = std::shared_ptr<const Core::Analytics::Client::Dispatcher::EventLogRequestEventArgs>;

  void InjectDependencies(Host::Injected<Core::Analytics::Client::AnalyticsClient> analyticsClient,
                          Host::Injected<InstanceIdGenerator> instanceIdGenerator);
  void HandleEventLogRequestEventArgs(Host::Ref<Dispatcher> sender, RequestArgs args);
  void BeginActivity();
  void CheckIfValidActivityData();
  void CheckIfValidRoundData();
  void ClearRoundData();

  // A record with what all events of an activity, a round or a question say.
  template <class Record>
  Record OfActivity();
  // The bodies of these templates are in the .cpp, so only code there can instantiate them.
  template <class Record>
  Record OfRound();
  template <class Record>
  Record OfQuestion();
  template <class Record>
  void SendQuestion();

  Host::Injected<Core::Analytics::Client::AnalyticsClient> _analyticsClient;
  Host::Injected<InstanceIdGenerator> _instanceIdGenerator;
  // Null before the first activity and after ClearActivityData, so run CheckIfValidActivityData
  // before reading it.
  Host::Shared<PersistentActivityData> _activityData;
  // Null between rounds. It also holds the question, so ending the round drops both.
  Host::Shared<PersistentRoundData> _roundData;
};

}  // namespace Ombrel::Shell
