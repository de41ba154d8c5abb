#pragma once
#include "word-layouts/sound-boxes/workspaces/ElkoninSubstitutionWorkspaceController.h"

namespace Ombrel::WordLayouts {

// Substitution with two tries: the second miss shows the answer.
class ElkoninSubstitution3WordWorkspaceController final : public ElkoninSubstitutionWorkspaceController {
 private:
  Host::Task<> WrongAnswerFeedbackTwo() override {
    return ElkoninSubstitutionWorkspaceController::WrongAnswerFeedbackThree();
  }
  Host::Task<> WrongAnswerFeedbackThree() override { throw Host::InvalidOperationException("Should not be invoked"); }
};

// The boxes are empty, and the child fills them from a shuffled row.
class ElkoninBlendingSegmentingWorkspaceController final : public ElkoninSubstitutionWorkspaceController {
 private:
  Host::Task<> SetupVoxlings() override;
  VoxlingType3d GetVoxlingType() const override { return GetEarVoxlingType(); }
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;
  Host::Task<> PlaceVoxlingsCorrectly();
};

// The child takes one Voxling out of the word. Once a box has been empty, any answer may be handed in.
class ElkoninDeletionWorkspaceController final : public ElkoninSubstitutionWorkspaceController {
 public:
  bool IsInputValid() override { return _inputValid = _inputValid || !_stagingAreaView->CheckIfFull(); }

 private:
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;

  bool _inputValid = false;
};

}  // namespace Ombrel::WordLayouts
