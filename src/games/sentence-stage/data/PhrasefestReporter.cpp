#include "games/sentence-stage/data/PhrasefestReporter.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline PlayerData {

static std::string DropZone(bool isOnBench) { return isOnBench ? "answer_tray" : "floor"; }

void PhrasefestReporter::RoundStarted(bool isTutorial, int roundIndex, const Words& sentence,
                                      const Words& possibleChoices) {
  _roundStartTime = The<Frames>().Time();
  StartRound(isTutorial ? "tutorial_round" : "gameplay_round", roundIndex,
             {{"target_value", sentence}, {"possible_choices", possibleChoices}});
}

// The end has an id of its own, and counts whole seconds.
void PhrasefestReporter::RoundEnded(int wrongAnswers) {
  auto& start = *_roundStartInfo.Item1;
  auto duration = std::chrono::floor<std::chrono::seconds>(The<Frames>().Time() - _roundStartTime);
  auto end = Make<LearningEvents::RoundEndEvent>(duration / 1ms, wrongAnswers == 0 ? 1 : 0, start.UnitName,
                                                 The<Chance>().Guid(), start.UnitSequenceIndex);
  end->SetUsedScaffolding(wrongAnswers > 0);
  end->SetAttempts(wrongAnswers + 1);
  Add(end);
}

void PhrasefestReporter::TileDropped(Vector2 position, const std::string& word, const std::optional<Words>& answer) {
  auto& begin = *_dragBeginInfo.Item1;
  auto end = Make<LearningEvents::DragEndInteractionEvent>(position, begin.Position, begin.ObjectName,
                                                           GetDurationFromTuple(_dragBeginInfo));
  end->SetObjectValue(word);
  end->SetDestinationObjectName(DropZone(answer.has_value()));
  if (answer) end->SetDestinationValueName(*answer);
  Add(end);
}

void PhrasefestReporter::AnswerChanged(AnswerChange change, const std::string& word, const Words& answer,
                                       std::optional<int> slot) {
  auto event = Make<LearningEvents::AnswerChangeEvent>(change, word, answer);
  event->SetAnswerDropzone(DropZone(slot.has_value()));
  Add(event, {{"position", slot ? AnyValue(*slot) : AnyValue()}});
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline PlayerData
