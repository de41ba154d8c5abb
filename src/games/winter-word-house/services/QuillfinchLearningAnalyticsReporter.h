/*
 * Declares the reporter through which the game describes its rounds to the shared analytics.
 * StartRound, Feedback and InactivityPrompt adapt their arguments and call the base's method of
 * the same name, whereas AnswerChange builds its event itself.
 */
#pragma once
#include "games/common/analytics/RoundReporter.h"
#include "games/winter-word-house/data/Payloads.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The word-house's names and fields for its learning analytics.
class QuillfinchLearningAnalyticsReporter final : public Games::Common::RoundReporter {
 public:
  using ChangeType = LearningEvents::AnswerChangeEvent::EventType;
  static void Describe(Host::Description<QuillfinchLearningAnalyticsReporter>& d);

  void StartRound(int roundIndex, const RoundDataPayload& round);
  void AnswerChange(ChangeType eventType, const std::string& selectedValue, const std::string& dropZone,
                    const std::vector<std::string>& answerValue);
  void Feedback(const std::string& feedbackName, int numAttempts);
  void InactivityPrompt(const std::string& promptName);

 private:
  // Read at the moment of each prompt, so callers give only its name.
  Host::Injected<IQuillfinchInactivityService> _inactivityService;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
