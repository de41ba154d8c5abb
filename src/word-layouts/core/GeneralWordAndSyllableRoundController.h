#pragma once
#include "templates/rounds/WorkspaceRoundController.h"

namespace Ombrel::WordLayouts {

// A plain round for workspaces of 3D pieces: no toy and no pauses, and no input from the submit to the next try.
class GeneralWordAndSyllableRoundController final : public Templates::WorkspaceRoundController {
 public:
  static void Describe(Host::Description<GeneralWordAndSyllableRoundController>& d);

 private:
  Templates::RoundRules Rules() const override;
  int CalculateMaxRetries() const override { return RuntimeData().MaxRetryCount; }
  Host::Task<> OnInit() override;
  Host::Task<bool> Judge() override;

  Host::Ref<Host::SceneObject> _workspaceTransform;
};

}  // namespace Ombrel::WordLayouts
