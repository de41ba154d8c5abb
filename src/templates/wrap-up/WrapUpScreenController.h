#pragma once
#include "host/Host.h"
#include "host/ui/CanvasGroup.h"

namespace Ombrel::Templates {

// A small screen for the end of an activity: once more, or on? It takes one choice for each `Init`.
class WrapUpScreenController final : public Host::Component {
 public:
  using Sender = Host::Ref<WrapUpScreenController>;

  static void Describe(Host::Description<WrapUpScreenController>& d) {
    d.OnePerObject()
        .Field("_buttonGroup", &WrapUpScreenController::_buttonGroup)
        .Method("OnRetryButtonClick", &WrapUpScreenController::OnRetryButtonClick)
        .Method("OnContinueButtonClick", &WrapUpScreenController::OnContinueButtonClick);
  }

  Host::Task<> Init() {
    _buttonGroup->SetInteractable(true);
    Owner().SetActive(false);
    co_return;
  }
  void Begin() { Owner().SetActive(true); }
  void Deinit() { Owner().SetActive(false); }

  Host::Event<Sender> Retry, Continue;

 private:
  void OnRetryButtonClick() { Choose(Retry); }
  void OnContinueButtonClick() { Choose(Continue); }

  void Choose(const Host::Event<Sender>& choice) {
    _buttonGroup->SetInteractable(false);
    choice.Raise(this);
  }

  Host::Ref<Host::CanvasGroup> _buttonGroup;
};

}  // namespace Ombrel::Templates
