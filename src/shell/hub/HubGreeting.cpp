#include "shell/hub/HubGreeting.h"

#include "host/text/Label.h"
#include "host/text/RichText.h"

namespace Ombrel::Shell {

using namespace Host;

void HubGreeting::Describe(Description<HubGreeting>& d) {
  d.Requires<Label>().Inject(&HubGreeting::_userSessionService);
}

void HubGreeting::OnStart() {
  auto label = Owner().Get<Label>();
  auto child = _userSessionService->GetUserSession()->SelectedProfile();
  label->SetText(child ? Format(label->Text(), RichText::Escape(child->Name())) : "");
}

}  // namespace Ombrel::Shell
