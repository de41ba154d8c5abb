#include "games/dog/data/ValidityStrategy.h"

#include "legacy/framework/ioc/Attributes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData {

void ValidityStrategy::Describe(Description<ValidityStrategy>& d) { d.Mark(Injects<&ValidityStrategy::_logService>()); }

bool ValidityStrategy::TryPlaceOption(const std::string& sound, int box) {
  if (IsFilled(box)) {
    _logService->Fatal("Sound could not be placed at goal!");
    return false;
  }
  _placedOptions[box] = sound;
  return true;
}

bool ValidityStrategy::TryRemoveOption(const std::string& sound) {
  auto found = std::ranges::find(_placedOptions, sound);
  if (found == _placedOptions.end()) return false;
  found->clear();
  return true;
}

int ValidityStrategy::GetCorrectIndexForOption(const std::string& sound) const {
  auto found = std::ranges::find(_answer, sound);
  return found == _answer.end() ? -1 : static_cast<int>(found - _answer.begin());
}

std::optional<int> WordValidityStrategy::ShouldForceSnapVoxlingToGoal() const {
  if (ForceScaffoldingIndex < 0 || ForceScaffoldingIndex >= BoxCount) return std::nullopt;
  return ForceScaffoldingIndex;
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData
