#include "shell/child-selection/menu/DropdownSelection.h"

#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::ChildSelection::UI {

using namespace Host;

void DropdownSelection::Describe(Description<DropdownSelection>& d) {
  d.Field("_label", &DropdownSelection::_label).Field("_button", &DropdownSelection::_button);
}

void DropdownSelection::OnStart() { _button->Clicked.Add({this, &DropdownSelection::OnButtonClicked}); }

void DropdownSelection::SetupButton(DropdownButtonType buttonType, const std::string& text) {
  ButtonType = buttonType;
  Tag = text;
  _label->SetText(text);
  Owner().SetName(text);
}

void DropdownSelection::SetButtonImage(DropdownImage image) {
  if (image == DropdownImage::Middle) _button->TargetImage()->SetSprite(nullptr);
}

}  // namespace Ombrel::Keldra::ChildSelection::UI
