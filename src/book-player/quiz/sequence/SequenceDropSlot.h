#pragma once
#include "book-player/quiz/sequence/SequenceOption.h"

namespace Ombrel::TemplatesBookPlayer {

// A place in the row of a story's events. It holds one card at most.
class SequenceDropSlot final : public QuizPiece, public virtual Host::IDropHandler {
 public:
  using Option = Host::Ref<SequenceOption>;
  using OnDroppedDelegate = Host::Callback<Option, Option, Host::Ref<SequenceDropSlot>>;  // the new card, the old one

  static void Describe(Host::Description<SequenceDropSlot>& d);

  void Initialize(Host::Shared<ITemplatesAudioService> audioService, OnDroppedDelegate onDroppedDelegate);

  void SlotAnswerOption(Option newAnswerOption);
  void UnSlotAnswerOption(Option oldAnswerOption);  // if it is the one that it holds
  void ClearSlot() { _slottedItem = nullptr; }

  Option GetSlottedItem() const { return _slottedItem; }
  bool IsAnswerOptionSlotted() const { return bool(_slottedItem); }
  bool IsSlottedItemCorrect() const { return _slottedItem && _slottedItem->GetSequenceID() == _dropSlotID; }

  void SetDefaultBackground() { _currentBackgroundStateImage->SetSprite(_defaultBackgroundStateSprite); }
  void SetReadyForDrop() { _currentBackgroundStateImage->SetSprite(_higlightBackgroundStateSprite); }

  void OnDrop(Host::Pointer& pointer) override;

 private:
  Host::Shared<Host::Sprite> _defaultBackgroundStateSprite, _higlightBackgroundStateSprite;
  Host::Ref<Host::Image> _currentBackgroundStateImage;
  ClipReference _audioClip;
  int _dropSlotID = 0;

  Option _slottedItem;
  OnDroppedDelegate _onDropped;
};

}  // namespace Ombrel::TemplatesBookPlayer
