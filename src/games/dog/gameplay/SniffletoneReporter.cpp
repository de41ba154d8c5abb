#include "games/dog/gameplay/SniffletoneReporter.h"

#include "games/dog/data/Payloads.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

std::string SniffletoneReporter::BoxName(int box) {
  constexpr std::array sides{"left_", "center_", "right_"};
  return std::string(box >= 0 && box < std::ssize(sides) ? sides[box] : "") + AnyBox;
}

void SniffletoneReporter::Drop(Vector2 position, const std::string& objectName, const std::string& destination,
                               bool isDestinationEmpty, ObjectValue value) {
  if (!_dragBeginInfo.Item1) return;
  auto end = Make<LearningEvents::DragEndInteractionEvent>(position, _dragBeginInfo.Item1->Position, objectName,
                                                           GetDurationFromTuple(_dragBeginInfo));
  end->SetDestinationObjectName(destination);
  if (value) end->SetObjectValue(*value);
  end->SetDestinationEmpty(isDestinationEmpty);
  Add(end);
}

void SniffletoneReporter::ChangeAnswer(Change change, const std::string& sound, const Sounds& placedPhonemes,
                                       const std::string& dropzone) {
  auto event = Make<LearningEvents::AnswerChangeEvent>(change, Slashed(sound), placedPhonemes);
  event->SetAnswerDropzone(dropzone);
  Add(event);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
