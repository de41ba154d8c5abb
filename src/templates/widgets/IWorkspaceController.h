#pragma once
#include "templates/settings/ActivityValidationData.h"
#include "templates/widgets/IWidgetController.h"

namespace Ombrel::Templates {

// What comes with a change of the child's answer: nothing, unless a workspace derives its own.
struct InputChangeEventArgs {
  static const std::shared_ptr<const InputChangeEventArgs> Empty;
  virtual ~InputChangeEventArgs() = default;
};
inline const std::shared_ptr<const InputChangeEventArgs> InputChangeEventArgs::Empty =
    std::make_shared<InputChangeEventArgs>();

// The moments that a round names to its workspace.
struct FeedbackEvents {
  static constexpr auto Correct = "CorrectAnswerFeedback";
  static constexpr auto WrongOne = "WrongAnswerFeedbackOne";
  static constexpr auto WrongTwo = "WrongAnswerFeedbackTwo";
  static constexpr auto WrongThree = "WrongAnswerFeedbackThree";

  static constexpr auto ForWrongAnswer(int count) { return count == 1 ? WrongOne : count == 2 ? WrongTwo : WrongThree; }
};

// The widget that holds the child's answer.
class IWorkspaceController : public virtual IWidgetController {
 public:
  using Sender = Host::Ref<IWorkspaceController>;
  using Args = std::shared_ptr<const InputChangeEventArgs>;

  virtual Host::UniqueEvent<Sender, Args>& InputChange() = 0;

  // Only the round should ask these: some workspaces act before they answer. `IsInputValid` may read the row of tiles
  // anew. `IsCorrect` is asked when the child has submitted: it may stop a line that is being said, and add the full
  // stop to a sentence.
  virtual bool IsInputValid() = 0;     // complete enough to be submitted
  virtual bool IsInputComplete() = 0;  // nothing is missing, right or wrong: what is left to do is to submit it
  virtual bool IsCorrect() = 0;

  // The line that names what else a child must do before an answer that stands there can be submitted. Empty, unless
  // that is all that is left.
  virtual std::string StepBeforeSubmitVoKey() = 0;

  virtual Host::Task<> OnHighlightCorrectAnswer() = 0;
  virtual Host::Task<> OnHighlightWrongAnswer() = 0;
  virtual Host::Task<> OnReset() = 0;  // for another try
  virtual Host::Task<> ShowCorrectAnswer() = 0;

  // Called on the template, which has not read any data: only `data` counts.
  virtual ActivityValidationData GetWorkspaceValidationData(const Host::Json& data) const = 0;
};

}  // namespace Ombrel::Templates
