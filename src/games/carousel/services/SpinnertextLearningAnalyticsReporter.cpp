/*
 * Reports the rounds, questions and answers of both games. Starts and ends become calls with named
 * values such as target_value, while each answer is recorded as an event of its own and, with one
 * exception for building, also submitted. The two event classes list their fields in Describe,
 * under the names they are reported by.
 */
#include "games/carousel/services/SpinnertextLearningAnalyticsReporter.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using Reporter = SpinnertextLearningAnalyticsReporter;

BuildSubmitEvent::BuildSubmitEvent(bool isCorrect, Reporter::SubmitType submitType, Reporter::AnyValue answerValue,
                                   Reporter::AnyValue targetValue)
    : AnalyticsEvent("SystemEvent_BuildSubmit"),
      IsCorrect(isCorrect),
      SubmitType(NameOf(submitType)),
      AnswerValue(std::move(answerValue)),
      TargetValue(std::move(targetValue)) {}

void BuildSubmitEvent::Describe(Description<BuildSubmitEvent>& d) {
  d.Field("IsCorrect", &BuildSubmitEvent::IsCorrect)
      .Field("SubmitType", &BuildSubmitEvent::SubmitType)
      .Field("AnswerValue", &BuildSubmitEvent::AnswerValue)
      .Field("TargetValue", &BuildSubmitEvent::TargetValue)
      .Bases<AnalyticsEvent>();
}

IdentifySubmitEvent::IdentifySubmitEvent(bool isCorrect, Reporter::SubmitType submitType)
    : AnalyticsEvent("SystemEvent_IdentifySubmit"), IsCorrect(isCorrect), SubmitType(NameOf(submitType)) {}

void IdentifySubmitEvent::Describe(Description<IdentifySubmitEvent>& d) {
  d.Field("IsCorrect", &IdentifySubmitEvent::IsCorrect)
      .Field("SubmitType", &IdentifySubmitEvent::SubmitType)
      .Bases<AnalyticsEvent>();
}

void Reporter::LogStartRoundEvent_Build(int roundIndex, Text targetValue,
                                        const std::vector<std::string>& possibleChoices) {
  StartRound("build_round", roundIndex, {{"target_value", targetValue}, {"possible_choices", possibleChoices}});
}

void Reporter::LogStartQuestionEvent_Build(Text unitName, int roundIndex, Text targetValue) {
  StartQuestion(unitName, roundIndex, {{"target_value", targetValue}});
}

// The platform is not to score a tile that the hand has shown.
void Reporter::LogSubmitEvent_Build(bool isCorrect, SubmitType submitType, Text answerValue, Text targetValue) {
  Add(Make<BuildSubmitEvent>(isCorrect, submitType, answerValue, targetValue));
  // The event above is added in any case. A correct tile of type Hint stops there, while a wrong
  // one of that type is submitted like the rest.
  if (submitType != SubmitType::Hint || !isCorrect) Submit(isCorrect, submitType, answerValue, targetValue);
}

void Reporter::LogStartRoundEvent_Identify(int roundIndex, Text targetValue) {
  StartRound("identify_round", roundIndex, {{"target_value", targetValue}});
}

// The caller chooses what the counts mean: the bonus phase passes 0 or 1 as its wrong answers, for
// won or not won.
void Reporter::LogEndQuestionEvent_Identify(int correctAnswers, int wrongAnswers) {
  EndQuestion({{"correct_answers", correctAnswers}, {"wrong_answers", wrongAnswers}});
}

void Reporter::LogSubmitEvent_Identify(bool isCorrect, SubmitType submitType) {
  Add(Make<IdentifySubmitEvent>(isCorrect, submitType));
  // A press is only right or wrong, so there is no answer or target text to pass on.
  Submit(isCorrect, submitType, "", "");
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
