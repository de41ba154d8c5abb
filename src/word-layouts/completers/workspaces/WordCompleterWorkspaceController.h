#pragma once

#include "word-layouts/completers/workspaces/CompleterWorkspace.h"

namespace Ombrel::WordLayouts::Widgets::WordCompleter {

// The child hears what a word means and drags in its missing beginning or end. The second miss shows the answer.
class WordCompleterWorkspaceController final
    : public Templates::WithWidgetData<CompleterWorkspace, WordCompleterWorkspaceData> {
 public:
  Host::Task<> OnReset() override;

 private:
  Host::Task<> OnInit() override;
  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;

  Host::Task<> TurnDown(std::string line);
  Host::Task<> Rejoice(std::string line);
};

}  // namespace Ombrel::WordLayouts::Widgets::WordCompleter
