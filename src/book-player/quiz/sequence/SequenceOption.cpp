/*
 * Lets one finger pick up a card, keeps it within reach and reports its release, after which a
 * lost or nudged card is given back to its old slot. _finger holds the id of the pointer that owns
 * the card, so events from other pointers are ignored, and _isDragged lasts until the card is laid
 * down or starts to fly. The card and its slot point at each other: a drag empties the slot but
 * keeps the card's side of the link, while Dismiss drops both.
 */
#include "book-player/quiz/sequence/SequenceOption.h"

#include "book-player/quiz/sequence/SequenceDropSlot.h"
#include "book-player/util/OwnCanvas.h"
#include "host/pointers/Pointers.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Vector2 Reach{6, 3};  // of a drag, from the world's origin
constexpr Duration FlightTime = 0.25s;

void SequenceOption::Describe(Description<SequenceOption>& d) {
  using Self = SequenceOption;
  d.Bases<QuizOption>()
      .Field("_sequenceId", &Self::_sequenceId)
      .Field("_defaultBackgroundStateImage", &Self::_defaultBackgroundStateImage)
      .Field("_correctBackgroundStateImage", &Self::_correctBackgroundStateImage)
      .Field("_incorrectBackgroundStateImage", &Self::_incorrectBackgroundStateImage)
      .Field("_selectedBackgroundStateImage", &Self::_selectedBackgroundStateImage)
      .Field("_tappedBackgroundStateImage", &Self::_tappedBackgroundStateImage);
}

void SequenceOption::Setup(int order, ClipReference audioClipReference) {
  _sequenceId = order;
  _audioClip = std::move(audioClipReference);
}

void SequenceOption::Initialize(Shared<ITemplatesAudioService> audioService, OnSelectedDelegate onSelectedDelegate,
                                OnDraggedDelegate onDraggedDelegate, OnReleasedDelegate onReleasedDelegate) {
  _audioService = std::move(audioService);
  _onSelected = std::move(onSelectedDelegate);
  _onDragged = std::move(onDraggedDelegate);
  _onReleased = std::move(onReleasedDelegate);
  _draggableCanvasGroup = Owner().Get<CanvasGroup>();
  // Home is the parent at this moment, so a call made while the card lies in a slot would make
  // that slot its home.
  _homeTransform = Owner().Parent();
  _button->SetInteractable(true);
  _button->Clicked.Clear();

  PrepareLooks();
  _currentImage = _defaultBackgroundStateImage;
  SetImage(_defaultBackgroundStateImage, 0s);
}

// Its looks begin clear and take no touches; the card's own image does.
void SequenceOption::PrepareLooks() {
  for (auto& look : {_defaultBackgroundStateImage, _correctBackgroundStateImage, _incorrectBackgroundStateImage,
                     _selectedBackgroundStateImage, _tappedBackgroundStateImage}) {
    GiveOwnCanvas(look->Owner());
    look->SetColor(Clear);
    look->SetCatchesPointers(false);
  }
}

void SequenceOption::ToggleInteractivity(bool isInteractable) {
  _button->SetInteractable(isInteractable);
  _draggableCanvasGroup->SetCatchesPointers(isInteractable);
  // Taking _finger away makes the rest of that touch count for nothing. A card that was pressed
  // but not dragged stays where it is.
  if (isInteractable || !std::exchange(_finger, std::nullopt)) return;
  Enlarge(false);
  if (_isDragged) Dismiss().Forget();
}

// Looks

Task<> SequenceOption::Present() {
  SetImage(_selectedBackgroundStateImage);
  Enlarge(true);
  co_await Narrate();
  Enlarge(false);
  Deselect();
}

void SequenceOption::Interrupt() {
  QuizOption::Interrupt();
  Deselect();
}

void SequenceOption::ShowHiddenColor(Duration fadeTime) {
  // A card without a slot shows as incorrect.
  bool isInCorrectSlot = _lastKnownPositionInDropZone && _lastKnownPositionInDropZone->IsSlottedItemCorrect();
  SetImage(isInCorrectSlot ? _correctBackgroundStateImage : _incorrectBackgroundStateImage, fadeTime);
}

// Places

void SequenceOption::LayOn(Ref<SceneObject> place) {
  _isDragged = false;
  Owner().SetParent(place);
  Owner().SetLocalPosition(Vector3(0));
}

// A card that is caught in flight stays with the finger.
Task<> SequenceOption::FlyTo(Ref<SceneObject> place) {
  // Cleared before the flight, so that a true value after it can only mean that a new drag began
  // meanwhile.
  _isDragged = false;
  _flight.Kill();
  _flight = Tweens::Move(Owner(), place->Position(), FlightTime);
  co_await Watch(_flight);
  if (!_isDragged) LayOn(place);
}

Task<> SequenceOption::Swap(Ref<SequenceDropSlot> dropSlot) {
  co_await FlyTo(dropSlot->Owner());
  dropSlot->SlotAnswerOption(this);
}

Task<> SequenceOption::Dismiss() {
  // The slot is emptied through the link, so this must come before the link is dropped.
  ClearLastKnownDropSlotPosition();
  _lastKnownPositionInDropZone = nullptr;
  return FlyTo(_homeTransform);
}

void SequenceOption::UpdateLastKnownDropSlotPosition(Ref<SequenceDropSlot> newPosition) {
  _lastKnownPositionInDropZone = std::move(newPosition);
}

Ref<SequenceDropSlot> SequenceOption::GetLastKnowDropSlotPosition() const { return _lastKnownPositionInDropZone; }

void SequenceOption::ClearLastKnownDropSlotPosition() {
  if (_lastKnownPositionInDropZone) _lastKnownPositionInDropZone->UnSlotAnswerOption(this);
}

// The finger. When it lifts, this hears it first, and then the slot under it.

void SequenceOption::OnPointerDown(Pointer& pointer) {
  if (_finger || !_button->IsInteractable()) return;
  _finger = pointer.Id;
  // From here pointers pass through the card to the slot beneath.
  TurnOff();
  _onSelected(this);
  SetImage(_tappedBackgroundStateImage, 0s);
  Narrate().Forget();
  Deselect();
}

void SequenceOption::OnBeginDrag(Pointer& pointer) {
  if (_finger != pointer.Id) {
    // Another finger's drag is called off, so the pointer carries nothing.
    pointer.Dragged = nullptr;
    return;
  }
  _isDragged = true;
  _flight.Kill();
  // The slot still holds the card during this callback and is emptied after it.
  _onDragged(this);
  ClearLastKnownDropSlotPosition();
  TurnOff();
  Enlarge(true);
}

void SequenceOption::OnDrag(Pointer& pointer) {
  if (_finger != pointer.Id) return;
  MoveUnder(pointer);
  // A drag to (8, -5) stops at (6, -3), with z at 0.
  Owner().SetPosition({glm::clamp(Vector2(Owner().Position()), -Reach, Reach), 0});
}

// A lost touch gives a card back to the slot that it came from, and so does one that has only nudged it.
void SequenceOption::OnPointerUp(Pointer& pointer) {
  if (_finger != pointer.Id) return;
  _finger.reset();
  Enlarge(false);
  Deselect();
  // A card dragged only a nudge from its slot gets that slot as source, so it is reported as over
  // a slot and OnDrop lays it back. One with no last slot goes by what lies under the finger.
  auto source = pointer.IsLost || Pointers::IsNudge(pointer) ? _lastKnownPositionInDropZone : nullptr;
  bool isOverDropSlot = pointer.Hit.Target && pointer.Hit.Target->GetAbove<SequenceDropSlot>();
  _onReleased(this, source || isOverDropSlot);
  if (source) source->OnDrop(pointer);
}

}  // namespace Ombrel::TemplatesBookPlayer
