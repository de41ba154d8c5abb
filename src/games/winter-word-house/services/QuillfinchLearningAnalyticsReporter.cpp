/*
 * Shapes round data and answers into the fields and events that the shared RoundReporter takes.
 * What a round start reports depends on the round's action, and idle prompts get their time from
 * the inactivity service.
 */
#include "games/winter-word-house/services/QuillfinchLearningAnalyticsReporter.h"

#include "games/winter-word-house/services/QuillfinchInactivityService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void QuillfinchLearningAnalyticsReporter::Describe(Description<QuillfinchLearningAnalyticsReporter>& d) {
  d.Bases<RoundReporter>().Mark(Injects<&QuillfinchLearningAnalyticsReporter::_inactivityService>());
}

void QuillfinchLearningAnalyticsReporter::StartRound(int roundIndex, const RoundDataPayload& round) {
  using enum GameplayActionType;
  std::vector<std::string> shown, choices;
  // An empty box is reported as "", so the other letters keep their places: c, no tile, t gives
  // "c", "", "t".
  for (auto& tile : round.Tray) shown.push_back(tile ? tile->Letter : "");
  for (auto& tile : round.Choices) choices.push_back(tile.Letter);

  Fields fields;
  if (round.Action == tutorial_isolate || round.Action == isolate) fields.emplace_back("shown_value", shown);
  // A bonus card has no word to report, so a fixed name stands as its target and its choices are
  // left out below.
  fields.emplace_back("target_value", round.Action == bonus_card ? "bonus_card" : round.Word);
  if (round.Action != bonus_card) fields.emplace_back("possible_choices", choices);
  RoundReporter::StartRound(round.IsTutorial() ? GameRoundType::Tutorial : GameRoundType::Gameplay, roundIndex, fields);
}

void QuillfinchLearningAnalyticsReporter::AnswerChange(ChangeType eventType, const std::string& selectedValue,
                                                       const std::string& dropZone,
                                                       const std::vector<std::string>& answerValue) {
  auto change = Make<LearningEvents::AnswerChangeEvent>(eventType, selectedValue, answerValue);
  change->SetAnswerDropzone(dropZone);
  change->SetAnswerDropzoneValue(dropZone);
  Add(change);
}

void QuillfinchLearningAnalyticsReporter::Feedback(const std::string& feedbackName, int numAttempts) {
  // A feedback named "happy" is reported as "WAF_happy", so callers pass the name without the
  // prefix.
  RoundReporter::Feedback("WAF_" + feedbackName, numAttempts);
}

void QuillfinchLearningAnalyticsReporter::InactivityPrompt(const std::string& promptName) {
  RoundReporter::InactivityPrompt(promptName, _inactivityService->InactivityTimer());
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
