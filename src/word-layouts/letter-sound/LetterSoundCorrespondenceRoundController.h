#pragma once
#include "word-layouts/core/WordLayoutsRoundController.h"

namespace Ombrel::WordLayouts {

// The usual round of a word layout, but without a toy, and with a sound for each submission.
class LetterSoundCorrespondenceRoundController final : public Templates::WorkspaceRoundController {
 private:
  Templates::RoundRules Rules() const override { return WordLayoutsRoundController::UsualRules; }

  Host::Task<> OnInit() override {
    SetCanvasCamera();
    return AddWidgetsToTemplate(Owner());
  }

  Host::Task<bool> Judge() override {
    PlaySubmissionSound().Forget();
    return WorkspaceRoundController::Judge();
  }
};

}  // namespace Ombrel::WordLayouts
