/*
 * Turns the end of a round, the end of a drag and a change of answer into learning events and
 * passes each to Add. Durations are measured from _roundStartInfo and _dragBeginInfo, so these
 * must be filled before the matching end is reported.
 */
#include "games/slime-machine/gameplay/BlobtimeReporter.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

void BlobtimeReporter::RoundEnded(const std::string& unitName, int roundIndex, int score, bool usedScaffolding,
                                  int attempts) {
  auto end = Make<LearningEvents::RoundEndEvent>(GetDurationFromTuple(_roundStartInfo), score, unitName,
                                                 The<Chance>().Guid(), roundIndex);
  end->SetUsedScaffolding(usedScaffolding);
  end->SetAttempts(attempts);
  Add(end);
}

void BlobtimeReporter::DragEnded(const DraggableEventArgs& args, const std::string& objectName, const Fields& fields) {
  // The start is the end position minus the last movement: a drag ending at (300, 200) with a
  // delta of (10, 0) is reported as starting at (290, 200).
  Add(Make<LearningEvents::DragEndInteractionEvent>(args.DragPosition, args.DragPosition - args.DragDelta, objectName,
                                                    GetDurationFromTuple(_dragBeginInfo)),
      fields);
}

void BlobtimeReporter::AnswerChanged(LearningEvents::AnswerChangeEvent::EventType type, const std::string& word,
                                     AnyValue answer, const std::string& dropZone) {
  auto change = Make<LearningEvents::AnswerChangeEvent>(type, word, std::move(answer));
  change->SetAnswerDropzone(dropZone);
  Add(change);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
