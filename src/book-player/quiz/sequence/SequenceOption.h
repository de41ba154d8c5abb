#pragma once
#include "book-player/quiz/QuizOption.h"

namespace Ombrel::TemplatesBookPlayer {

class SequenceDropSlot;

// An event of the story on a card. Its home is the parent that it has at first; the child drags it from there into a
// slot. It follows one finger, and locking it takes it from that finger.
class SequenceOption final : public QuizOption,
                             public virtual Host::IPointerDownHandler,
                             public virtual Host::IPointerUpHandler,
                             public virtual Host::IPotentialDragHandler,
                             public virtual Host::IBeginDragHandler,
                             public virtual Host::IDragHandler {
 public:
  using OnSelectedDelegate = Host::Callback<Host::Ref<SequenceOption>>;
  using OnDraggedDelegate = Host::Callback<Host::Ref<SequenceOption>>;
  using OnReleasedDelegate = Host::Callback<Host::Ref<SequenceOption>, bool>;  // true over a slot

  static void Describe(Host::Description<SequenceOption>& d);

  void Setup(int order, ClipReference audioClipReference);  // for code that builds a question
  void Initialize(Host::Shared<ITemplatesAudioService> audioService, OnSelectedDelegate onSelectedDelegate,
                  OnDraggedDelegate onDraggedDelegate, OnReleasedDelegate onReleasedDelegate);

  int GetSequenceID() const { return _sequenceId; }  // its place in the story
  Host::Ref<Host::Button> Button() const { return _button; }
  bool IsDragged() const { return _isDragged; }

  void ToggleInteractivity(bool isInteractable);
  void TurnOn() { _draggableCanvasGroup->SetCatchesPointers(true); }
  void TurnOff() { _draggableCanvasGroup->SetCatchesPointers(false); }  // what lies under it can be hit

  Host::Task<> Present();
  void Interrupt() override;
  void Deselect() { SetImage(_defaultBackgroundStateImage); }
  void ShowHiddenColor(Host::Duration fadeTime);  // whether it is in its right slot

  void LayOn(Host::Ref<Host::SceneObject> place);
  Host::Task<> Swap(Host::Ref<SequenceDropSlot> dropSlot);  // it flies into that slot
  Host::Task<> Dismiss();                                   // it flies home

  // The slot that it was last put in. It remembers that while it is dragged, so that another can be swapped into it.
  void UpdateLastKnownDropSlotPosition(Host::Ref<SequenceDropSlot> newPosition);
  Host::Ref<SequenceDropSlot> GetLastKnowDropSlotPosition() const;
  void ClearLastKnownDropSlotPosition();  // empties that slot

  void OnPointerDown(Host::Pointer& pointer) override;
  void OnPotentialDrag(Host::Pointer& pointer) override { pointer.UsesDragThreshold = false; }
  void OnBeginDrag(Host::Pointer& pointer) override;
  void OnDrag(Host::Pointer& pointer) override;
  void OnPointerUp(Host::Pointer& pointer) override;

 private:
  void PrepareLooks();
  Host::Task<> FlyTo(Host::Ref<Host::SceneObject> place);

  int _sequenceId = 0;
  Host::Ref<Host::CanvasGroup> _draggableCanvasGroup;
  Host::Ref<Host::Image> _defaultBackgroundStateImage, _correctBackgroundStateImage, _incorrectBackgroundStateImage;
  Host::Ref<Host::Image> _selectedBackgroundStateImage, _tappedBackgroundStateImage;

  OnSelectedDelegate _onSelected;
  OnDraggedDelegate _onDragged;
  OnReleasedDelegate _onReleased;
  Host::Ref<Host::SceneObject> _homeTransform;
  Host::Ref<SequenceDropSlot> _lastKnownPositionInDropZone;
  std::optional<int> _finger;
  bool _isDragged = false;  // until it is laid down or sent home
  Host::Tween _flight;
};

}  // namespace Ombrel::TemplatesBookPlayer
