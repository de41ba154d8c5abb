#pragma once

namespace Ombrel::Shell {

// The values that activities pass to the activity analytics service.
struct ActivityAnalyticsConstants {
  static constexpr const char* LaunchContextRecommendationList = "recommendation_list";
  static constexpr const char* LaunchContextResultsScreen = "results_screen";
  static constexpr const char* RoundTypeTutorial = "tutorial";
  static constexpr const char* RoundTypePractice = "practice";
  static constexpr const char* RoundTypeReview = "review";
  static constexpr const char* CorrectAnswerFeedbackType = "correct_answer_feedback";
  static constexpr const char* HintFeedbackType = "hint";
  static constexpr const char* PlayerQuitCancelReason = "playerQuit";
};

// And to the video analytics service.
struct VideoAnalyticsConstants {
  static constexpr const char* CancelReasonPlayerSkip = "player_skip";
};

}  // namespace Ombrel::Shell
