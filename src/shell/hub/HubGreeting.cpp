/*
 * Fills the label beside it once, at start, with the child's name or with a wording that needs
 * none.
 */
#include "shell/hub/HubGreeting.h"

#include "host/text/Label.h"
#include "host/text/RichText.h"

namespace Ombrel::Shell {

using namespace Host;

void HubGreeting::Describe(Description<HubGreeting>& d) {
  d.Requires<Label>().Field("withoutName", &HubGreeting::_withoutName).Inject(&HubGreeting::_userSessionService);
}

void HubGreeting::OnStart() {
  auto label = Owner().Get<Label>();
  auto child = _userSessionService->GetUserSession()->SelectedProfile();
  const std::string name = child ? child->Name() : "";
  // The label's own text serves as the pattern. No child and an empty name both take the other
  // wording, and escaping keeps a "<b>" in a name from acting as markup.
  label->SetText(name.empty() ? _withoutName : Format(label->Text(), RichText::Escape(name)));
}

}  // namespace Ombrel::Shell
