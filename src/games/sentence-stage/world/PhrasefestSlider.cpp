#include "games/sentence-stage/world/PhrasefestSlider.h"

#include "games/sentence-stage/gameplay/GuidedBuilding.h"
#include "host/pointers/Pointers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr float GlideSpeed = 0.12f;

void PhrasefestSlider::Describe(Description<PhrasefestSlider>& d) {
  using Self = PhrasefestSlider;
  d.Field("SliderAnimator", &Self::SliderAnimator)
      .Field("GameCamera", &Self::GameCamera)
      .Field("_sentenceEndpoint", &Self::_sentenceEndpoint)
      .Mark(Injects<&Self::_stage, &Self::_tiles, &Self::_prompter, &Self::_guide, &Self::_analyticsService>());
}

void PhrasefestSlider::OnCreated() {
  _goodStartingPosition = Owner().Position();
  SetLimits(_goodStartingPosition.x, _sentenceEndpoint->Position().x);
}

void PhrasefestSlider::SetLimits(float minX, float maxX) {
  _minX = minX;
  _maxX = std::max(minX, maxX);
}

void PhrasefestSlider::OnBeginDrag(Pointer& pointer) {
  if (!_stage || !AllowInputs || _glide || The<Pointers>().TouchCount() > 1) return;
  _prompter->Interrupt();
  DidInteractWithSlider = true;
  _analyticsService->LogDragBegin(pointer.Position, "slider", AllowInputs);

  _dragging = true;
  DraggedInstance = Owner();
  _zDistanceToCamera = std::abs(Owner().Position().z - GameCamera->Owner().Position().z);

  bool hasSentence = _tiles->IsBenchFull();
  StopSliderAttract(/*stopLight=*/!hasSentence);
  if (!hasSentence) return;
  Log::Info("Lights should be on");
  _stage->ToggleReadOutLoudIcon(true);
}

void PhrasefestSlider::OnDrag(Pointer& pointer) {
  if (!_dragging || !AllowInputs) return;
  if (!_guide->IsOn()) {
    _stage->RestartTimer();
    _stage->StopVoices();
  }
  _stage->Hand().Hide();

  float x = GameCamera->ScreenToWorld({pointer.Position, _zDistanceToCamera}).x;
  if (x > _maxX) ReachedEnd = true;
  Owner().SetPosition(At(std::clamp(x, _minX, _maxX)));
  _guide->OnSliderMoved();
}

// A drag that began is finished, also if the controller has locked the slider since.
void PhrasefestSlider::OnEndDrag(Pointer& pointer) {
  if (!std::exchange(_dragging, false)) return;
  _analyticsService->LogDragEnd(pointer.Position, "slider");
  Log::Info("Ended?");
  SliderAnimator->SetTrigger("LightOff");
  DraggedInstance = nullptr;
  if (_guide->IsOn()) AllowInputs = false;
  _glide = _stage->Start(ResetForNewRound());
  if (ReachedEnd) _stage->ToggleReadOutLoudIcon(false);
}

Routine PhrasefestSlider::ResetForNewRound() {
  for (float x = Owner().Position().x; x > _minX;) {
    x = std::max(x - GlideSpeed * DeltaSeconds(), _minX);
    Owner().SetPosition(At(x));
    co_yield 0s;
  }
  if (AllowInputs && !ReachedEnd && _tiles->IsBenchFull()) PlaySliderAttract();
}

void PhrasefestSlider::Pose(const std::string& position, const std::string& light) {
  for (auto trigger : {"PosAttract", "PosDefault", "LightPulse", "LightOff", "LightOn"})
    SliderAnimator->ResetTrigger(trigger);
  SliderAnimator->SetTrigger(position);
  SliderAnimator->SetTrigger(light);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
