/*
 * Turns the events of a round into learning analytics: its start and end, drags, and changes of
 * the boxes. The starts of a round and of a drag store the frame time, and the matching end
 * measures from it, so each start has to be reported before its end. The round's kind and index
 * are read at the time of the call, so a round must be reported before the next one becomes
 * current.
 */
#include "games/word-house/data/QuillfinchReporter.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData {

static std::int64_t GameMillisecondsSince(Duration start) {
  return static_cast<std::int64_t>((The<Frames>().Time() - start) / 1ms);
}

void QuillfinchReporter::Describe(Description<QuillfinchReporter>& d) {
  d.Bases<RoundReporter>().Mark(Injects<&QuillfinchReporter::_playerData>());
}

std::string QuillfinchReporter::RoundUnitName() const {
  return _playerData->IsTutorialRound() ? "tutorial_round" : "gameplay_round";
}

void QuillfinchReporter::RoundStarted(const Texts& possibleChoices, const Texts& boxes) {
  Fields fields{{"target_value", _playerData->CurrentCorrectWord()}, {"possible_choices", possibleChoices}};
  if (_playerData->IsIsolateGame()) fields.emplace_back("shown_value", boxes);
  StartRound(RoundUnitName(), _playerData->CurrentRoundIndex(), fields);
  _roundStartTime = The<Frames>().Time();
}

void QuillfinchReporter::RoundEnded(int wrongAnswerLevel) {
  // Level 0 gives a score of 1, no scaffolding and one attempt; level 2 gives 0, scaffolding and
  // three attempts. The level from ScoreService stops at 2, so three is also the highest number of
  // attempts it can lead to here.
  auto end =
      Make<LearningEvents::RoundEndEvent>(GameMillisecondsSince(_roundStartTime), wrongAnswerLevel == 0 ? 1 : 0,
                                          RoundUnitName(), The<Chance>().Guid(), _playerData->CurrentRoundIndex());
  end->SetUsedScaffolding(wrongAnswerLevel > 0);
  end->SetAttempts(wrongAnswerLevel + 1);
  Add(end);
}

void QuillfinchReporter::DragBegan(const DraggableEventArgs& args, const std::string& objectName, bool isInteractable,
                                   ObjectValue value) {
  DragBegin(args.DragPosition, objectName, isInteractable, value);
  _dragStartTime = The<Frames>().Time();
}

void QuillfinchReporter::DragEnded(const DraggableEventArgs& args, const std::string& objectName, ObjectValue value,
                                   std::optional<std::string> destination) {
  auto end = Make<LearningEvents::DragEndInteractionEvent>(args.DragPosition, args.DragPosition - args.DragDelta,
                                                           objectName, GameMillisecondsSince(_dragStartTime));
  // Without a value or a destination the setter is not called, so the event does not carry an
  // empty text in its place.
  if (value) end->SetObjectValue(*value);
  if (destination) end->SetDestinationObjectName(*destination);
  Add(end);
}

void QuillfinchReporter::AnswerChanged(AnswerChange change, const std::string& tileText, const Texts& boxes,
                                       int position) {
  auto event = Make<LearningEvents::AnswerChangeEvent>(change, tileText, boxes);
  event->SetAnswerDropzone(GetAnswerDropZoneFromPosition(position));
  Add(event);
}

std::string QuillfinchReporter::GetAnswerDropZoneFromPosition(int position) const {
  // Asked first, since a read or isolate round would otherwise report a tile on the ground as in
  // the answer box. Those rounds use one name for any box; only the others tell left, center and
  // right apart.
  if (position == Ground) return "ground";
  if (_playerData->IsReadGame() || _playerData->IsIsolateGame()) return "answer_box";
  if (position == 0) return "answer_box_left";
  if (position == 1) return "answer_box_center";
  if (position == 2) return "answer_box_right";
  return "";
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData
