#pragma once
#include <optional>
#include <string>

#include "legacy/sdk/analytics/LearningAnalyticsReporterBase.h"

namespace Ombrel::Games::Common {

// Turns a game's moments into learning-analytics events. A game's reporter derives from it, and adds its own names and
// fields. An end belongs to the latest start of its kind; without one it sends nothing.
//
//   StartRound(GameRoundType::Gameplay, index, {{"target_value", word}, {"possible_choices", letters}});
class RoundReporter : public LearningAnalyticsReporterBase {
 public:
  using AnyValue = LearningEvents::AnyValue;
  using Fields = ILearningAnalyticsService::OptionalFields;
  using SubmitType = LearningEvents::SubmitEvent::EventType;

  void StartRound(GameRoundType gameRoundType, int roundIndex, const Fields& fields);
  void StartRound(const std::string& unitName, int roundIndex, const Fields& fields);
  void EndRound(bool isCorrect, bool usedScaffolding, int attempts);
  void StartQuestion(const std::string& unitName, int index, const Fields& fields = {});
  void EndQuestion(const Fields& fields = {});

  // A value that is left out is not sent; one that is given as `AnyValue()` is sent as null.
  using ObjectValue = std::optional<AnyValue>;
  void Tap(Host::Vector2 position, const std::string& objectName, bool isInteractable, ObjectValue value = {});
  void DragBegin(Host::Vector2 position, const std::string& objectName, bool isInteractable, ObjectValue value = {});
  void DragEnd(Host::Vector2 position, const std::string& objectName, const std::string& destinationObjectName,
               ObjectValue value = {});

  void Submit(bool isCorrect, SubmitType eventType, AnyValue answerValue, AnyValue targetValue);
  void Feedback(const std::string& feedbackName, int feedbackLevel);
  void InactivityPrompt(const std::string& promptName, std::int64_t idleTimeDuration);  // puts "IP_" before the name

 protected:
  void Add(Host::Shared<LearningEvents::AnalyticsEvent> event, const Fields& fields = {});

 private:
  void AddInteraction(Host::Shared<LearningEvents::InteractionEvent> event, const ObjectValue& value);
};

}  // namespace Ombrel::Games::Common
