#pragma once
#include "choice-activities/multiple-choice/widgets/MultipleChoiceWidgetController.h"
#include "host/text/Lettering.h"

namespace Ombrel::MultipleChoice {

struct MultipleChoiceTextArtWidgetData : MultipleChoiceWidgetData {
  static void Describe(Host::Description<MultipleChoiceTextArtWidgetData>& d);

  std::string PromptText;
};

// Asks with a line of text.
class MultipleChoiceTextArtWidgetController final
    : public MultipleChoiceWidgetController<MultipleChoiceTextArtWidgetData> {
 public:
  static void Describe(Host::Description<MultipleChoiceTextArtWidgetController>& d);

 private:
  Host::Task<> OnInit() override;

  Host::Ref<Host::Lettering> _promptLabel;
};

struct MultipleChoiceTextTextWidgetData : MultipleChoiceTextArtWidgetData {
  static void Describe(Host::Description<MultipleChoiceTextTextWidgetData>& d);

  std::string PromptTextHighlight, HintTextHighlight;  // parts of the prompt; an empty one marks nothing
};

// Asks with a line of text in which a part is marked. The last help marks a second part.
class MultipleChoiceTextTextWidgetController final
    : public MultipleChoiceWidgetController<MultipleChoiceTextTextWidgetData> {
 public:
  static void Describe(Host::Description<MultipleChoiceTextTextWidgetController>& d);

 private:
  Host::Vector3 ItemScale() const override { return Host::Vector3(HasManyOptions() ? 0.8f : 1); }
  Host::Task<> OnInit() override;
  Host::Task<> WrongAnswerFeedbackThree() override;

  Host::Color _promptHighlight;
  Host::Ref<Host::Lettering> _promptLabel, _promptHighlightLabel;  // the plain one lies over the marked one
  std::string _highlightedPromptAndHintText;
};

}  // namespace Ombrel::MultipleChoice
