#pragma once

#include "templates/rounds/WorkspaceRoundController.h"

namespace Ombrel::WordLayouts::RoundControllers {

// The round of all four kinds of sorting: three tries, and a prompt after which every bin says its name.
class SortingRoundController final : public Templates::WorkspaceRoundController {
  Templates::RoundRules Rules() const override;
  Host::Task<> OnInit() override;
  Host::Task<> OnStartRound() override;
  Host::Task<> PlayPromptVO(Host::CancelToken token, Host::Duration preDelay) override;
  Host::Task<> GlobalReplayAction() override;
  Host::Task<bool> Judge() override;
  Host::Task<> OnCorrectAnswer() override;
  Host::Task<> OnWrongAnswer() override;

  Host::CancelSource _openingPrompt;
};

}  // namespace Ombrel::WordLayouts::RoundControllers
