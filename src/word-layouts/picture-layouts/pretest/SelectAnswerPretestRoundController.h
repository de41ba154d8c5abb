#pragma once
#include "templates/rounds/WorkspaceRoundController.h"

namespace Ombrel::Template::SelectAnswerPretest {

// A round with one try. Its answer is judged and reported, but a wrong one looks and sounds just like a right one.
class SelectAnswerPretestRoundController final : public Templates::WorkspaceRoundController {
 private:
  Templates::RoundRules Rules() const override;
  int CalculateMaxRetries() const override { return 1; }

  Host::Task<> OnInit() override;
  Host::Task<bool> Judge() override;
  Host::Task<> PlayRung(int) override { return Feedback(Templates::FeedbackEvents::Correct); }
  Host::Task<> GiveUp() override;
};

}  // namespace Ombrel::Template::SelectAnswerPretest
