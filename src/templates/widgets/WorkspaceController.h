#pragma once
#include "templates/widgets/IWorkspaceController.h"
#include "templates/widgets/WidgetController.h"

namespace Ombrel::Templates {

// A widget that holds an answer. It says whether that is complete and right; all else it may leave out.
class WorkspaceControllerBase : public WidgetControllerBase, public virtual IWorkspaceController {
 public:
  static void Describe(Host::Description<WorkspaceControllerBase>& d) {
    d.Bases<WidgetControllerBase, IWorkspaceController>();
  }

  Host::UniqueEvent<Sender, Args>& InputChange() final { return _inputChangeEvent; }

  bool IsInputComplete() override { return IsInputValid(); }
  std::string StepBeforeSubmitVoKey() override { return {}; }
  Host::Task<> OnHighlightCorrectAnswer() override { return {}; }
  Host::Task<> OnHighlightWrongAnswer() override { return {}; }
  Host::Task<> OnReset() override { return {}; }
  Host::Task<> ShowCorrectAnswer() override { return {}; }
  ActivityValidationData GetWorkspaceValidationData(const Host::Json& data) const override { return {}; }

 protected:
  void InvokeOnInputChange(Args eventArgs = nullptr) {
    _inputChangeEvent.Raise(this, eventArgs ? eventArgs : InputChangeEventArgs::Empty);
  }

 private:
  Host::UniqueEvent<Sender, Args> _inputChangeEvent;
};

template <class TWidgetDataType>
using WorkspaceController = WithWidgetData<WorkspaceControllerBase, TWidgetDataType>;

}  // namespace Ombrel::Templates
