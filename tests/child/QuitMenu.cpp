#include "tests/child/QuitMenu.h"

#include "host/Host.h"

namespace Journeys {

using namespace Host;

QuitMenu::QuitMenu(const Sample::Lesson& lesson) {
  auto quit = lesson.Document.value("quit", Json::object());
  if (quit == false) return;
  if (quit.contains("go_on")) {
    GoOn = {quit["go_on"].get<std::string>()};
    return;
  }
  auto open = quit.value("open", Json("Back"));
  Open = open.is_array() ? open : Json::array({open});
  No = quit.value("no", "PopupButton No");
  Yes = quit.value("yes", "PopupButton Yes");
}

}  // namespace Journeys
