#include "games/read-along/projector/DragAndDrop.h"

#include "games/read-along/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

constexpr float EndMargin = 0.0052f;
constexpr float RewindSpeed = 0.12f;
constexpr Duration ShortestReading = 0.75s;

void DragAndDrop::Describe(Description<DragAndDrop>& d) {
  d.Field("ProjectorController", &DragAndDrop::_projectorController)
      .Field("_sentenceEndpoint", &DragAndDrop::_sentenceEndpoint)
      .Field("_sliderAnimator", &DragAndDrop::_sliderAnimator);
}

void DragAndDrop::SetServices(Injected<ILearningAnalyticsService> analyticsService,
                              Ref<Gameplay::PracticeGameplayController> story) {
  _analyticsService = std::move(analyticsService);
  _story = std::move(story);
}

void DragAndDrop::SetStartPositions() {
  _goodStartingPosition = Owner().Position();
  _x = _minX = _goodStartingPosition.x;
  _maxX = -_minX;
}

void DragAndDrop::OnBeginDrag(Pointer& pointer) {
  if (!AllowInputs) return;
  _startDragTime = Now();
  _analyticsService->LogDragBegin(pointer.Position, "slider", /*isInteractable=*/true);
  if (!HasLeftStart() && !std::exchange(_sliderStarted, true)) {
    SliderStart.Raise();
    StopSliderAttract();
  }
  PlaySliderLightOnly();
  _dragging = _isGripped = true;
  _maxX = _sentenceEndpoint->Position().x - EndMargin;
  _zDistanceToCamera = std::abs(Owner().Position().z - GameCamera->Owner().Position().z);
}

void DragAndDrop::OnDrag(Pointer& pointer) {
  if (!_isGripped || !AllowInputs) return;
  SliderMoving.Raise();
  float wanted = GameCamera->ScreenToWorld(Vector3(pointer.Position, _zDistanceToCamera)).x;
  float x = ReverseSlider ? std::min(wanted, _x) : std::max(wanted, _x);
  MoveTo(std::max(_minX, std::min(x, _maxX)));

  if (x > _minX && !_sentencePlayed && !ReverseSlider) {
    PlayChoralSentence.Raise();
    _sentencePlayed = true;
    _startTime = Now();
  }
  if (x > _maxX) ReachEnd();
  if (x < _minX && ReverseSlider) ReturnToStart();
}

// Letting go over the last word, or past it, counts as reaching the end.
void DragAndDrop::OnEndDrag(Pointer& pointer) {
  if (!_dragging) return;
  _analyticsService->LogDragEnd(pointer.Position, "slider");
  Log::Info("Should be true and true {0} {1}", _x >= _maxX, !_sliderEnded);
  Log::Info("current pos : {0} max pos : {1}", _x, _maxX);

  bool isOnLastWord = LastWordReached && AllowInputs && !pointer.IsLost;
  if ((_x >= _maxX || isOnLastWord) && !std::exchange(_sliderEnded, true)) {
    Log::Info("Sending event?");
    SliderStop.Raise();
  }
  if (isOnLastWord) {
    LastWordReached = false;
    ReachEnd();
    if (!_story->IsChoralAudioPlaying()) _projectorController->ToggleReadOutLoudIcon(false);
  }
  StopSliderLightOnly();
  _dragging = _isGripped = false;
}

void DragAndDrop::ReachEnd() {
  if (_eventSent) return;
  if (TryAgainEnabled && Now() - _startTime < ShortestReading) return TryAgainSequence.Raise();
  SliderAtEnd.Raise();
  _eventSent = true;
}

void DragAndDrop::ReturnToStart() {
  _sentencePlayed = false;
  SliderAtEnd.Raise();
  _eventSent = false;
  Log::Info("ATTRACT WILL PLAY HERE.");
}

Routine DragAndDrop::ResetForNewRound(bool enableSliderOnReset) {
  AllowInputs = ReverseSlider = _isGripped = false;
  _sentencePlayed = _eventSent = _sliderStarted = _sliderEnded = false;
  _startTime = {};
  while (HasLeftStart()) {
    MoveTo(std::max(_x - DeltaSeconds() * RewindSpeed, _minX));
    co_yield 0s;
  }
  LastWordReached = false;  // only now: its way back may lead through that word
  AllowInputs = enableSliderOnReset;
}

void DragAndDrop::MoveTo(float x) {
  _x = x;
  Owner().SetPosition({x, _goodStartingPosition.y, _goodStartingPosition.z});
}

void DragAndDrop::Animate(std::initializer_list<const char*> triggers) {
  for (auto trigger : {"PosAttract", "PosDefault", "LightOn", "LightOff", "LightPulse"})
    _sliderAnimator->ResetTrigger(trigger);
  for (auto trigger : triggers) _sliderAnimator->SetTrigger(trigger);
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
