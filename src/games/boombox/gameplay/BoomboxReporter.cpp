/*
 * Turns what happens in a round into learning events: rounds, drags, submissions and changes of
 * the answer. RoundStarted and DragBegan note the game time, and RoundEnded and DragEnded report
 * the time since, so each start must come before its end. Slots are reported under the names from
 * NameOfSlot, and Submitted and AnswerChanged share InSlashes for the content of the boxes.
 */
#include "games/boombox/gameplay/BoomboxReporter.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

std::int64_t MillisecondsAfter(Duration gameTime) {
  // The cast cuts off the fraction: 1.9996 s gives 1999.
  return std::chrono::duration_cast<std::chrono::milliseconds>(The<Frames>().Time() - gameTime).count();
}

auto BoomboxReporter::GetEventType(int sourceSlot, int destinationSlot) -> ChangeType {
  // Only crossing the border between the boxes and the rest counts as adding or removing. From one
  // box to another is a Move, as is from shelf to shelf.
  if (IsAnswerSlot(sourceSlot) == IsAnswerSlot(destinationSlot)) return ChangeType::Move;
  return IsAnswerSlot(destinationSlot) ? ChangeType::Add : ChangeType::Remove;
}

std::string BoomboxReporter::GetAnswerBoxPositionFromInt(int position) {
  // Every position but 0 and 1 is "right", so NameOfSlot checks for a box first.
  if (position == 0) return "left";
  return position == 1 ? "center" : "right";
}

std::string BoomboxReporter::NameOfSlot(int slot) {
  return IsAnswerSlot(slot) ? Format("answer_box_{0}", GetAnswerBoxPositionFromInt(slot)) : "shelf";
}

void BoomboxReporter::RoundStarted(const RoundDataPayload& round, bool isTutorial, int roundNumber) {
  _roundStartTime = The<Frames>().Time();
  StartRound(isTutorial ? GameRoundType::Tutorial : GameRoundType::Gameplay, roundNumber,
             {{"target_value", WithSlashes(round.Answer)},
              {"possible_choices", WithSlashes(round.Choices)},
              {"target_word", round.CorrectWord}});
}

void BoomboxReporter::RoundEnded(int wrongAnswers, int roundNumber) {
  auto end = Make<LearningEvents::RoundEndEvent>(MillisecondsAfter(_roundStartTime), wrongAnswers == 0 ? 1 : 0,
                                                 "gameplay_round", The<Chance>().Guid(), roundNumber);
  // With two wrong answers the event carries 0, scaffolding and 3 attempts; with none it carries
  // 1, no scaffolding and 1 attempt.
  end->SetUsedScaffolding(wrongAnswers > 0);
  end->SetAttempts(wrongAnswers + 1);
  Add(end);
}

void BoomboxReporter::DragBegan(const DraggableEventArgs& args, const std::string& objectName, bool isInteractable,
                                std::string value) {
  _dragStartTime = The<Frames>().Time();
  DragBegin(args.DragPosition, objectName, isInteractable, AnyValue(std::move(value)));
}

void BoomboxReporter::DragEnded(const DraggableEventArgs& args, const std::string& objectName,
                                std::optional<int> slot) {
  auto end = Make<LearningEvents::DragEndInteractionEvent>(args.DragPosition, args.DragPosition - args.DragDelta,
                                                           objectName, MillisecondsAfter(_dragStartTime));
  // Without a slot the event names no destination.
  if (slot) {
    end->SetDestinationObjectName(NameOfSlot(*slot));
    end->SetDestinationEmpty(*slot != NoSlot);
  }
  Add(end);
}

// An empty box is the empty text, or left out.
static Sounds InSlashes(const BoomboxReporter::Answer& answer, bool withEmptyBoxes) {
  Sounds sounds;
  // The boxes k, empty, t give three entries with empty boxes, so that each entry keeps its place,
  // and two without.
  for (auto& phoneme : answer)
    if (phoneme || withEmptyBoxes) sounds.push_back(phoneme ? WithSlashes(*phoneme) : "");
  return sounds;
}

void BoomboxReporter::Submitted(bool isCorrect, SubmitType type, const Answer& answer, const Sounds& rightAnswer) {
  Submit(isCorrect, type, InSlashes(answer, /*withEmptyBoxes=*/false), rightAnswer);
}

void BoomboxReporter::AnswerChanged(int sourceSlot, int destinationSlot, const std::string& selectedValue,
                                    const Answer& answer) {
  auto change = Make<LearningEvents::AnswerChangeEvent>(GetEventType(sourceSlot, destinationSlot), selectedValue,
                                                        InSlashes(answer, /*withEmptyBoxes=*/true));
  // The dropzone is where the sound went, so for a Remove it is "shelf".
  change->SetAnswerDropzone(NameOfSlot(destinationSlot));
  Add(change);
}

void BoomboxReporter::AnswerTakenBack(const Answer& answer) {
  Add(Make<LearningEvents::AnswerChangeEvent>(ChangeType::AutoRemove, std::string(), answer));
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
