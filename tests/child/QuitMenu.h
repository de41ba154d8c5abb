#pragma once

#include "sample/lessons/Lesson.h"

namespace Journeys {

// The names of what leads out of a lesson; without `Open` it has no menu, and plays to its end.
struct QuitMenu {
  explicit QuitMenu(const Sample::Lesson& lesson);

  std::vector<std::string> Open;
  std::vector<std::string> GoOn;  // without a menu: what ends a pause
  std::string No, Yes;
};

}  // namespace Journeys
