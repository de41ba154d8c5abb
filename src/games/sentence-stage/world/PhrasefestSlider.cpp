#include "games/sentence-stage/world/PhrasefestSlider.h"

#include "games/sentence-stage/gameplay/PracticeGameplayController.h"
#include "host/pointers/Pointers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr float GlideSpeed = 0.12f;

void PhrasefestSlider::Describe(Description<PhrasefestSlider>& d) {
  d.Field("SliderAnimator", &PhrasefestSlider::SliderAnimator)
      .Field("GameCamera", &PhrasefestSlider::GameCamera)
      .Field("_sentenceEndpoint", &PhrasefestSlider::_sentenceEndpoint);
}

void PhrasefestSlider::OnCreated() {
  _goodStartingPosition = Owner().Position();
  SetLimits(_goodStartingPosition.x, _sentenceEndpoint->Position().x);
}

void PhrasefestSlider::SetupServices(Injected<IInactivityService> inactivityService,
                                     Ref<GameWorldController> worldController,
                                     Injected<IGameRoutineService> routineService,
                                     Injected<ILearningAnalyticsService> analyticsService) {
  _inactivityService = inactivityService;
  _gameWorldController = worldController;
  _routineService = routineService;
  _analyticsService = analyticsService;
}

void PhrasefestSlider::SetLimits(float minX, float maxX) {
  _minX = minX;
  _maxX = std::max(minX, maxX);
}

PracticeGameplayController& PhrasefestSlider::Game() const { return *_gameWorldController->PracticeGameplayController; }

void PhrasefestSlider::OnBeginDrag(Pointer& pointer) {
  if (!_gameWorldController || !AllowInputs || _glide || The<Pointers>().TouchCount() > 1) return;
  if (StartDraggingCallback) StartDraggingCallback();
  DidInteractWithSlider = true;
  _analyticsService->LogDragBegin(pointer.Position, "slider", AllowInputs);

  _dragging = true;
  _sentencePlayed = false;
  DraggedInstance = Owner();
  _zDistanceToCamera = std::abs(Owner().Position().z - GameCamera->Owner().Position().z);

  bool hasSentence = Game().Tiles().IsBenchFull();
  StopSliderAttract(/*stopLight=*/!hasSentence);
  if (!hasSentence) return;
  Log::Info("Lights should be on");
  Game().Stage().ToggleReadOutLoudIcon(true);
}

void PhrasefestSlider::OnDrag(Pointer& pointer) {
  if (!_dragging || !AllowInputs) return;
  if (!_gameWorldController->ForceCorrectAnswer) {
    _inactivityService->RestartTimer();
    _gameWorldController->StopAllAudio();
  }
  _gameWorldController->HelpingHand->Hide();

  float x = GameCamera->ScreenToWorld({pointer.Position, _zDistanceToCamera}).x;
  if (x > _maxX) ReachedEnd = true;
  Owner().SetPosition(At(std::clamp(x, _minX, _maxX)));
  if (!std::exchange(_sentencePlayed, true)) PlayChoralSentence.Raise();
}

// A drag that began is finished, also if the controller has locked the slider since.
void PhrasefestSlider::OnEndDrag(Pointer& pointer) {
  if (!std::exchange(_dragging, false)) return;
  _analyticsService->LogDragEnd(pointer.Position, "slider");
  Log::Info("Ended?");
  SliderAnimator->SetTrigger("LightOff");
  DraggedInstance = nullptr;
  if (_gameWorldController->ForceCorrectAnswer) AllowInputs = false;
  _glide = _routineService->Run(ResetForNewRound());
  if (ReachedEnd) Game().Stage().ToggleReadOutLoudIcon(false);
}

Routine PhrasefestSlider::ResetForNewRound() {
  for (float x = Owner().Position().x; x > _minX;) {
    x = std::max(x - GlideSpeed * DeltaSeconds(), _minX);
    Owner().SetPosition(At(x));
    co_yield 0s;
  }
  if (AllowInputs && !ReachedEnd && Game().Tiles().IsBenchFull()) PlaySliderAttract();
}

void PhrasefestSlider::Pose(const std::string& position, const std::string& light) {
  for (auto trigger : {"PosAttract", "PosDefault", "LightPulse", "LightOff", "LightOn"})
    SliderAnimator->ResetTrigger(trigger);
  SliderAnimator->SetTrigger(position);
  SliderAnimator->SetTrigger(light);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
