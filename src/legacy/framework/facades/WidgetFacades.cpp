#include "legacy/framework/facades/WidgetFacades.h"

using namespace Host;

namespace Ombrel::FacadeService::Engine::V1::Core::UI {

ButtonFacade::ButtonFacade(Ref<Button> button) : Facade(button), _button(button) {
  _button->Clicked.Add([self = Shared(this)] { self->_clicked.Raise(self, {}); });
}

InputFieldFacade::InputFieldFacade(Ref<InputField> inputField) : Facade(inputField), _inputField(inputField) {
  _inputField->Changed.Add(
      [self = Shared(this)](const std::string& text) { self->_valueChanged.Raise(self, {.Value = text}); });
  _inputField->EditEnded.Add([self = Shared(this)](const std::string&) { self->_editCompleted.Raise(self, {}); });
}

ToggleFacade::ToggleFacade(Ref<Toggle> toggle) : Facade(toggle), _toggle(toggle) {
  _toggle->Changed.Add([self = Shared(this)](bool isOn) { self->_valueChanged.Raise(self, {.IsOn = isOn}); });
}

}  // namespace Ombrel::FacadeService::Engine::V1::Core::UI
