#pragma once
#include "templates/rounds/WorkspaceRoundController.h"

namespace Ombrel::WordLayouts::RoundControllers::WordLabeler {

// A round of three tries around a workspace of flat pieces, whose third feedback shows the answer. The child has no
// input from the submit to the next try.
class FlatRoundController : public Templates::WorkspaceRoundController {
 public:
  static void Describe(Host::Description<FlatRoundController>& d) { d.Bases<WorkspaceRoundController>(); }

  // Does nothing: the activity's controller shows its end.
  void DisplayFinalScreen() {}
  void OnOutroComplete() {}

 protected:
  Host::Task<bool> Judge() override;

 private:
  Host::Task<> OnInit() final;
  Host::Task<> OnStartRound() final;
};

// Blocks the input anew before each step of an answer.
class WordLabelerRoundController final : public FlatRoundController {
  Templates::RoundRules Rules() const override;
};

// Blocks it once, as it judges.
class WordLayout2DRoundController final : public FlatRoundController {
  Templates::RoundRules Rules() const override;
  Host::Task<bool> Judge() override;
};

}  // namespace Ombrel::WordLayouts::RoundControllers::WordLabeler
