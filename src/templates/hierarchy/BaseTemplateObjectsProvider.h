#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// Hands the rounds the two buttons that the game hierarchy owns. Asking for a missing one logs an error.
class BaseTemplateObjectsProvider final : public Host::Object {
 public:
  using Button = Host::Ref<Host::SceneObject>;

  void InitializeSubmitButton(Button submitButtonView) { _submitButton = std::move(submitButtonView); }
  void InitializeGlobalReplayButton(Button globalReplayButtonView) {
    _globalReplayButton = std::move(globalReplayButtonView);
  }

  Button SubmitButton() const;
  Button GlobalReplayButton() const;

 private:
  Button _submitButton, _globalReplayButton;
};
using IBaseTemplateObjectsProvider = BaseTemplateObjectsProvider;

}  // namespace Ombrel::Templates
