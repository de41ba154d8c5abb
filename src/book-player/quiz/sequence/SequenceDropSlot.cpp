/*
 * Takes a dragged card that is dropped on it, lays it at its origin, plays its clip and hands both
 * the new card and the one held before to _onDropped. It doesn't store the new card itself: that
 * takes a call to SlotAnswerOption.
 */
#include "book-player/quiz/sequence/SequenceDropSlot.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void SequenceDropSlot::Describe(Description<SequenceDropSlot>& d) {
  using Self = SequenceDropSlot;
  d.Field("_defaultBackgroundStateSprite", &Self::_defaultBackgroundStateSprite)
      .Field("_higlightBackgroundStateSprite", &Self::_higlightBackgroundStateSprite)
      .Field("_currentBackgroundStateImage", &Self::_currentBackgroundStateImage)
      .Field("_audioClip", &Self::_audioClip)
      .Field("_dropSlotID", &Self::_dropSlotID);
}

void SequenceDropSlot::Initialize(Shared<ITemplatesAudioService> audioService, OnDroppedDelegate onDroppedDelegate) {
  _audioService = std::move(audioService);
  _onDropped = std::move(onDroppedDelegate);
}

void SequenceDropSlot::SlotAnswerOption(Option newAnswerOption) {
  newAnswerOption->UpdateLastKnownDropSlotPosition(this);
  _slottedItem = std::move(newAnswerOption);
}

void SequenceDropSlot::UnSlotAnswerOption(Option oldAnswerOption) {
  if (_slottedItem == oldAnswerOption) ClearSlot();
}

void SequenceDropSlot::OnDrop(Pointer& pointer) {
  auto option = pointer.Dragged->Get<SequenceOption>();
  // LayOn ends the drag, so a card already given back to its old slot is ignored by the slot under
  // the finger.
  if (!option || !option->IsDragged()) return;
  option->LayOn(Owner());
  Play(_audioClip);
  _onDropped(option, _slottedItem, this);
  SetDefaultBackground();
}

}  // namespace Ombrel::TemplatesBookPlayer
