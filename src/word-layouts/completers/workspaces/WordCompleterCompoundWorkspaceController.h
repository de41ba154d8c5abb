#pragma once

#include "word-layouts/completers/workspaces/CompleterWorkspace.h"

namespace Ombrel::WordLayouts::Widgets::WordCompleter {

// The child builds a compound word of two words, one of which may be given. The third miss shows the answer.
class WordCompleterCompoundWorkspaceController final
    : public Templates::WithWidgetData<CompleterWorkspace, WordCompleterCompoundWorkspaceData> {
 public:
  bool IsCorrect() override;
  Host::Task<> OnReset() override;

  Host::Task<> PlayCorrectAudios();  // the two right parts, wherever their tiles are
  Host::Task<> WiggleDropZone();     // the first that is open

 private:
  Host::Task<> OnInit() override;
  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;

  Host::Task<> PlaySegmentedAudios();
  Host::Task<> PlayListOfAudios(std::vector<std::string> keys);

  bool _isBackwards = false;  // the last whole answer had the right parts the wrong way round
};

}  // namespace Ombrel::WordLayouts::Widgets::WordCompleter
