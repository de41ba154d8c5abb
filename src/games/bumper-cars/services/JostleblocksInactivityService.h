/*
 * Puts a thin layer over the general inactivity service, adding the round's delegate and the
 * report of each prompt. A round calls Init before it starts the timer, then restarts or cancels
 * the timer as taps and feedback come and go.
 */
#pragma once
#include "games/bumper-cars/services/JostleblocksLearningAnalyticsReporter.h"
#include "games/common/idle/IdlePrompts.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

using OnInactivityFeedbackDelegate = Games::Common::PromptStep;

// Has the round repeat its instructions to an idle child, at the standard times, and reports that.
class JostleblocksInactivityService final : public Host::Object {
 public:
  static void Describe(Host::Description<JostleblocksInactivityService>& d);
  explicit JostleblocksInactivityService(Host::Injected<IInactivityService> inactivityService);

  // Replaces the delegate and the letter of the round before, so the prompts need not be
  // registered again.
  void Init(OnInactivityFeedbackDelegate onInactivityFeedback, std::string targetLetter);

  int InactivityLevel() const { return _inactivityService->InactivityLevel(); }
  void RestartTimer() { _inactivityService->RestartTimer(); }
  void CancelTimer() { _inactivityService->CancelTimer(); }

 private:
  IPromise<> InactivityCallback();

  Host::Injected<IInactivityService> _inactivityService;
  Host::Injected<IJostleblocksLearningAnalyticsReporter> _analyticsService;
  std::string _targetLetter;
  // Empty until Init, in which case a prompt passes without effect.
  OnInactivityFeedbackDelegate _onInactivityFeedback;
};

using IJostleblocksInactivityService = JostleblocksInactivityService;

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
