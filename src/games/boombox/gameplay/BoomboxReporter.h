#pragma once
#include "games/boombox/Names.h"
#include "games/boombox/data/Payloads.h"
#include "games/boombox/machine/BoomboxSlots.h"
#include "games/common/analytics/RoundReporter.h"
#include "legacy/game-kit/touch/DraggableEventArgs.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// What the game tells learning analytics in a manner of its own. The end of a round has an id of its own, and that of
// a drag names the finger's last step as its start.
class BoomboxReporter final : public Games::Common::RoundReporter {
 public:
  using Answer = BoomboxSlots::Phonemes;
  using ChangeType = LearningEvents::AnswerChangeEvent::EventType;

  static ChangeType GetEventType(int sourceSlot, int destinationSlot);
  static std::string GetAnswerBoxPositionFromInt(int position);
  static std::string NameOfSlot(int slot);  // all but the boxes are "shelf"

  void RoundStarted(const RoundDataPayload& round, bool isTutorial, int roundNumber);
  void RoundEnded(int wrongAnswers, int roundNumber);

  void DragBegan(const DraggableEventArgs& args, const std::string& objectName, bool isInteractable, std::string value);
  void DragEnded(const DraggableEventArgs& args, const std::string& objectName, std::optional<int> slot = {});
  void Submitted(bool isCorrect, SubmitType type, const Answer& answer, const Sounds& rightAnswer);
  void AnswerChanged(int sourceSlot, int destinationSlot, const std::string& selectedValue, const Answer& answer);
  void AnswerTakenBack(const Answer& answer);
  void HelpBegan(const std::string& line, int level) { Feedback("WAF_" + line, level); }

 private:
  Host::Duration _roundStartTime{}, _dragStartTime{};
};

std::int64_t MillisecondsAfter(Host::Duration gameTime);  // whole ones, until now

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
