#pragma once
#include "templates/rounds/WorkspaceRoundController.h"

namespace Ombrel::WordLayouts {

// A round with a toy and three tries. A tap is the answer: there is nothing to submit.
class TapItRoundController final : public Templates::WorkspaceRoundController {
 private:
  Templates::RoundRules Rules() const override {
    return {.Layer = Templates::CameraLayers::Activity2DOrthographic, .OnlookersJoinIn = true};
  }

  Host::Task<> OnInit() override {
    SetCanvasCamera();
    co_await LoadToy();
    co_await AddWidgetsToTemplate(Owner().Find("Workspace"));
  }

  void OnInputChanged(Templates::IWorkspaceController::Sender, Templates::IWorkspaceController::Args) override {
    Submit();
  }
};

}  // namespace Ombrel::WordLayouts
