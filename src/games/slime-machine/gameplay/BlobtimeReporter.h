#pragma once
#include "games/common/analytics/RoundReporter.h"
#include "legacy/game-kit/touch/DraggableEventArgs.h"
#include "legacy/sdk/analytics/SystemEvents.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// What learning analytics hears of the slime machine. The end of a round has an id of its own, and a drag seems to
// start one movement before its end.
class BlobtimeReporter final : public Games::Common::RoundReporter {
 public:
  void RoundEnded(const std::string& unitName, int roundIndex, int score, bool usedScaffolding, int attempts);
  void DragEnded(const DraggableEventArgs& args, const std::string& objectName, const Fields& fields = {});
  void AnswerChanged(LearningEvents::AnswerChangeEvent::EventType type, const std::string& word, AnyValue answer,
                     const std::string& dropZone);
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
