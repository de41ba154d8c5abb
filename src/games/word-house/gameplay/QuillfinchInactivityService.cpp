#include "games/word-house/gameplay/QuillfinchInactivityService.h"

#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Inactivity {

void QuillfinchInactivityService::Describe(Description<QuillfinchInactivityService>& d) {
  d.Bases<SequencePrompts>().Mark(Injects<&QuillfinchInactivityService::_playerDataService>());
}

QuillfinchInactivityService::QuillfinchInactivityService()
    : SequencePrompts({{.Gap = 2s, .States = {InactivityState::TutorialTapCheckMark, InactivityState::Blend}},
                       {.Gap = 1s, .States = {InactivityState::PendulumSubsequent, InactivityState::DoneButton}},
                       {.Gap = 7s},
                       {.Gap = 20s},
                       {.Gap = 30s, .Repeats = true}}) {}

// A prompt lights only the box that it speaks of. Once the child builds on, all are open to it again.
void QuillfinchInactivityService::OnRestart(bool fromSet) {
  if (fromSet || _playerDataService->CurrentActionType() != GameplayActionType::build) return;
  if (WorldController->QuillfinchGameplayControllerBase->GetWALevel() != LastWALevel)
    WorldController->BirdHouse->View()->EnableAllBoxLights();
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Inactivity
