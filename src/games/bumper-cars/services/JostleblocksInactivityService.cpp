/*
 * Connects the idle prompts to whatever the current round wants repeated. The constructor
 * registers the callback once, and Init then swaps in each round's own delegate and letter.
 */
#include "games/bumper-cars/services/JostleblocksInactivityService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

void JostleblocksInactivityService::Describe(Description<JostleblocksInactivityService>& d) {
  d.Mark(Injects<&JostleblocksInactivityService::_analyticsService>());
}

JostleblocksInactivityService::JostleblocksInactivityService(Injected<IInactivityService> inactivityService)
    : _inactivityService(std::move(inactivityService)) {
  Games::Common::AddStandardPrompts(*_inactivityService, {this, &JostleblocksInactivityService::InactivityCallback});
}

void JostleblocksInactivityService::Init(OnInactivityFeedbackDelegate onInactivityFeedback, std::string targetLetter) {
  _onInactivityFeedback = std::move(onInactivityFeedback);
  _targetLetter = std::move(targetLetter);
}

IPromise<> JostleblocksInactivityService::InactivityCallback() {
  // The prompts are registered before a round has called Init, and until then there is nothing to
  // repeat.
  if (_onInactivityFeedback) {
    Games::Common::HoldTimerDuring(*_inactivityService, _onInactivityFeedback);
    // The letter is used for this report alone. The delegate finds its own words.
    _analyticsService->InactivityPrompt("Tap_all_of_the_tiles_that_have_the_letter_" + _targetLetter,
                                        _inactivityService->InactivityTimer());
  }
  // Resolved at once: the callback does not wait for the repeated instructions.
  return Promise<>::Resolved();
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
