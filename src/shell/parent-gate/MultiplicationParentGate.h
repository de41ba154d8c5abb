#pragma once

#include <optional>

#include "host/Host.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"
#include "host/ui/InputField.h"
#include "host/ui/RectTransform.h"
#include "shell/parent-gate/IParentGate.h"

namespace Ombrel::Shell {

// Asks for the product of two one-digit numbers. The first answer ends it, and so does a tap on the background.
class MultiplicationParentGate final : public Host::Component, public virtual IParentGate {
 public:
  static void Describe(Host::Description<MultiplicationParentGate>& d);

  void Present(Host::Callback<bool> callback) override;
  Host::Task<bool> Present() override;

 private:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

  Host::Task<> PresentAndAnswer(Host::Callback<bool> callback);
  void SetLayout();
  void Show();
  void Hide();
  void GenerateProblem();
  void UpdateDisplay();
  void OnFieldLeft(std::string input);
  void ReadInput(std::string input);

  Host::Ref<Host::Button> _dismissableBg;  // its object holds all that is seen
  Host::Ref<Host::RectTransform> _parentGateContainer;
  Host::Ref<Host::Label> _firstNumText, _secondNumText;
  Host::Ref<Host::InputField> _answer;

  int _firstNum = 0, _secondNum = 0, _product = 0;
  std::optional<bool> _isCorrect;  // none while the question is open
};

}  // namespace Ombrel::Shell
