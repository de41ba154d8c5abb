#pragma once
#include "host/Host.h"

namespace Ombrel::MultipleChoice {

// What the round asks of a widget with options, beyond what it asks of any workspace.
class IMultipleChoiceWidgetController {
 public:
  virtual ~IMultipleChoiceWidgetController() = default;

  virtual Host::Event<>& InteruptPromptVOEvent() = 0;  // at each tap on an option
  virtual int GetMaxRetries() const = 0;
  virtual Host::Task<> OnStartRound() = 0;
  virtual void ResetHighlightAnimations() = 0;
};

}  // namespace Ombrel::MultipleChoice
