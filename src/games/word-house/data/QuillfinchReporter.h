#pragma once
#include "games/common/analytics/RoundReporter.h"
#include "games/word-house/data/PlayerDataService.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData {

using AnswerChange = LearningEvents::AnswerChangeEvent::EventType;

// What the game tells learning analytics of rounds, drags and boxes.
class QuillfinchReporter final : public RoundReporter {
 public:
  static constexpr int Ground = -1;  // in place of a box's number
  static void Describe(Host::Description<QuillfinchReporter>& d);

  void RoundStarted(const Texts& possibleChoices, const Texts& boxes);
  void RoundEnded(int wrongAnswerLevel);

  void DragBegan(const DraggableEventArgs& args, const std::string& objectName, bool isInteractable,
                 ObjectValue value = {});
  void DragEnded(const DraggableEventArgs& args, const std::string& objectName, ObjectValue value = {},
                 std::optional<std::string> destination = {});
  void AnswerChanged(AnswerChange change, const std::string& tileText, const Texts& boxes, int position);

  std::string GetAnswerDropZoneFromPosition(int position) const;  // empty for a box that does not exist

 private:
  std::string RoundUnitName() const;

  Host::Injected<IPlayerDataService> _playerData;
  Host::Duration _roundStartTime{}, _dragStartTime{};
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData
