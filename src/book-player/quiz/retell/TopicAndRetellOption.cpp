/*
 * Runs one answer card through its life: built while inactive, dealt and faded in, dragged, then
 * either sent home or submitted, and at last locked in its slot or faded away. Three flags steer
 * it: _isDraggable lets a drag begin, _isDragging marks the one under way, and _isSubmitted puts
 * an end to dragging. The question that deals the card supplies the drop test and the submit
 * callback through Initialize, so that call must come before a drag.
 */
#include "book-player/quiz/retell/TopicAndRetellOption.h"

#include "book-player/quiz/QuizSharedReferences.h"
#include "book-player/util/OwnCanvas.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Vector2 TopicFullSize{924, 148};

void TopicAndRetellOption::Describe(Description<TopicAndRetellOption>& d) {
  using Self = TopicAndRetellOption;
  d.Bases<AnswerCard>()
      .Field("_isTopic", &Self::_isTopic)
      .Field("_lockedImage", &Self::_lockedImage)
      .Field("_capitalizedText", &Self::_capitalizedText);
}

void TopicAndRetellOption::Build(bool isCorrectAnswer, ClipReference audioClipReference,
                                 ClipReference wafAudioClipReference, std::string text, std::string capitalizedText) {
  Build(isCorrectAnswer, std::move(audioClipReference), std::move(text));
  // The shorter Build has just cleared the flag, so it must be set after that call.
  _isTopic = true;
  _wafAudioClip = std::move(wafAudioClipReference);
  _capitalizedText = std::move(capitalizedText);
}

void TopicAndRetellOption::Build(bool isCorrectAnswer, ClipReference audioClipReference, std::string text) {
  _isTopic = false;
  _isCorrectAnswer = isCorrectAnswer;
  _audioClip = std::move(audioClipReference);
  _text->SetText(std::move(text));
  Owner().SetActive(false);
}

void TopicAndRetellOption::Initialize(Shared<ITemplatesAudioService> audioService,
                                      OnSelectedDelegate onSelectedDelegate,
                                      DidDropOnTargetDropzoneDelegate didDropOnTargetDropzone,
                                      OnSubmitAnswerDelegate onSubmitAnswer) {
  Owner().SetActive(true);
  Wire(std::move(audioService), std::move(onSelectedDelegate));
  _didDropOnTargetDropzone = std::move(didDropOnTargetDropzone);
  _onSubmitAnswer = std::move(onSubmitAnswer);
  BringIntoPlay();
  // The fade below starts from clear. It must follow BringIntoPlay, since the toggle does nothing
  // while _isInPlay is false.
  _canvasGroup->SetAlpha(0);
  ToggleInteractivityIfInPlay(false, true, 0.5s);
  GiveOwnCanvas(_text->Owner());
  for (auto& look : {_defaultImage, _selectedImage, _incorrectImage, _correctImage})
    GiveOwnTappableCanvas(look->Owner());
}

// Locking it takes it from the finger that holds it, or two cards could answer one question.
Tween TopicAndRetellOption::ToggleInteractivityIfInPlay(bool isInteractable, bool visible, Duration fadeTime) {
  if (!_isInPlay) return {};
  // Set first, because ReturnToAnswerBank reads it to decide whether the card catches pointers
  // again.
  _isDraggable = isInteractable;
  ToggleGroup(*_canvasGroup, isInteractable);
  if (_isDragging && !isInteractable) ReturnToAnswerBank();
  return Tweens::Fade(_canvasGroup, visible ? 1 : 0, fadeTime);
}

Task<> TopicAndRetellOption::TurnOff() {
  // The fade comes before _isInPlay is cleared, as the toggle returns an empty tween for a card
  // out of play.
  co_await Watch(ToggleInteractivityIfInPlay(false, false));
  _isInPlay = false;
  Owner().SetActive(false);
}

// In its slot

Task<> TopicAndRetellOption::MoveToDropzoneSlot(Ref<SceneObject> slot, bool wasDragging) {
  Tween flight = Tweens::Move(Owner(), slot->Position(), wasDragging ? 0.35s : 0.6s);
  co_await Watch(flight.With(wasDragging ? Ease::OutBack : Ease::InOutQuad));
  Owner().SetPosition(slot->Position());
  Owner().SetParent(slot);
}

Task<> TopicAndRetellOption::LockIn(bool isAssessment) {
  bool isKept = _isCorrectAnswer || isAssessment;
  co_await Watch(SetImage(isKept ? _lockedImage : _incorrectImage, LookFadeTime()));
  // A wrong card outside an assessment stops here, and so does a detail. In an assessment even a
  // wrong topic grows into the heading.
  if (!isKept || !_isTopic) co_return;
  if (auto slot = Owner().GetAbove<Image>()) Tweens::Fade(slot, 0, LookFadeTime());
  if (!_capitalizedText.empty()) _text->SetText(_capitalizedText);
  co_await Watch(Tweens::Resize(Owner().Get<RectTransform>(), TopicFullSize, 0.5s).With(Ease::OutBack));
}

// The finger

void TopicAndRetellOption::OnButtonClick() {
  _onSelected(this);
  SetImage(_selectedImage, 0s);
  Narrate().Forget();
  if (!_isDragging && !_isSubmitted) Deselect();
}

void TopicAndRetellOption::OnBeginDrag(Pointer&) {
  if (!_isDraggable) return;
  _onSelected(this);
  // Else the flight home would go on pulling the card from the finger.
  _returnToAnswerBankTween.Kill();
  Enlarge(true);
  // The drop test looks at what the pointer hits, so the card must not cover the panel.
  _canvasGroup->SetCatchesPointers(false);
  MoveToFront(Owner());
  Select();
  _isDragging = true;
}

void TopicAndRetellOption::OnDrag(Pointer& pointer) {
  if (_isDragging && !_isSubmitted) MoveUnder(pointer);
}

void TopicAndRetellOption::OnEndDrag(Pointer& pointer) {
  if (!_isDragging || _isSubmitted) return;
  if (!_didDropOnTargetDropzone(pointer)) return ReturnToAnswerBank();
  // LetGo clears _isDragging before the lock below, which would otherwise send the submitted card
  // back to the bank.
  LetGo();
  _isSubmitted = true;
  ToggleInteractivityIfInPlay(false, true);
  _onSubmitAnswer(this);
}

void TopicAndRetellOption::LetGo() {
  _isDragging = false;
  Enlarge(false);
}

void TopicAndRetellOption::ReturnToAnswerBank() {
  LetGo();
  Deselect();
  _returnToAnswerBankTween = Tweens::MoveLocal(Owner(), _answerBankPosition, 0.5s).With(Ease::OutBack);
  _canvasGroup->SetCatchesPointers(_isDraggable);
}

}  // namespace Ombrel::TemplatesBookPlayer
