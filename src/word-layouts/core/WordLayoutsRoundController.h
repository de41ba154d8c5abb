#pragma once
#include "templates/rounds/WorkspaceRoundController.h"

namespace Ombrel::WordLayouts {

// The usual round of a word layout: a toy, a workspace below the round view beside it, and three tries. The child may
// go on playing with the pieces during the feedback on a right answer.
class WordLayoutsRoundController final : public Templates::WorkspaceRoundController {
 public:
  static void Describe(Host::Description<WordLayoutsRoundController>& d) { d.Bases<WorkspaceRoundController>(); }

  static constexpr Templates::RoundRules UsualRules{.Layer = Templates::CameraLayers::Activity3DPerspective,
                                                    .Right = {Templates::Input::Released, Templates::Input::Released},
                                                    .Wrong = Templates::BlockedMeanwhile,
                                                    .Ladder = Templates::BlockedMeanwhile,
                                                    .OnlookersJoinIn = true};

 private:
  Templates::RoundRules Rules() const override { return UsualRules; }
  Host::Task<> OnInit() override;
  Host::Task<bool> Judge() override;
  Host::Task<> PlayPromptVO(Host::CancelToken token, Host::Duration preDelay) override;
};

}  // namespace Ombrel::WordLayouts
