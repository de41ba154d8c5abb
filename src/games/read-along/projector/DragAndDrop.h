#pragma once
#include "games/read-along/ReadingWithPimm.h"
#include "host/animators/Animator.h"
#include "host/cameras/Camera.h"
#include "host/pointers/PointerHandlers.h"
#include "host/tasks/Routine.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

// The handle of the reading slider. It follows a finger along the world's x, only forwards or, reversed, only back.
class DragAndDrop final : public Host::Component,
                          public Host::IBeginDragHandler,
                          public Host::IDragHandler,
                          public Host::IEndDragHandler {
 public:
  static void Describe(Host::Description<DragAndDrop>& d);
  void SetServices(Host::Injected<ILearningAnalyticsService> analyticsService,
                   Host::Ref<Gameplay::PracticeGameplayController> story);
  void SetStartPositions();  // the track begins where the handle is

  // Takes it back to the start, also out of a finger's grip.
  Host::Routine ResetForNewRound(bool enableSliderOnReset);

  void PlaySliderAttract() { Animate({"PosAttract", "LightPulse"}); }
  void StopSliderAttract() { Animate({"PosDefault", "LightOff"}); }
  void PlaySliderLightOnly() { Animate({"LightOn"}); }
  void StopSliderLightOnly() { Animate({"LightOff"}); }

  float X() const { return _x; }
  float MinX() const { return _minX; }
  float MaxX() const { return _maxX; }
  bool HasLeftStart() const { return _x > _minX; }
  bool EndHit() const { return _eventSent; }
  bool SliderDragging() const { return _dragging; }
  Host::Duration SliderStartTime() const { return _startDragTime; }  // of this drag

  void OnBeginDrag(Host::Pointer& pointer) override;
  void OnDrag(Host::Pointer& pointer) override;
  void OnEndDrag(Host::Pointer& pointer) override;

  Host::Event<> SliderStart, SliderStop;  // once between two rewinds: taken at the start, let go at the end
  Host::Event<> SliderMoving;
  Host::Event<> PlayChoralSentence;  // it has left the start
  Host::Event<> SliderAtEnd;         // or, reversed, back at the start
  Host::Event<> TryAgainSequence;    // in place of that, if it was too fast

  bool AllowInputs = false, ReverseSlider = false, TryAgainEnabled = false;
  bool LastWordReached = false;
  Host::Ref<Host::Camera> GameCamera;

 private:
  void MoveTo(float x);
  void ReachEnd();
  void ReturnToStart();
  void Animate(std::initializer_list<const char*> triggers);

  Host::Injected<ILearningAnalyticsService> _analyticsService;
  Host::Ref<Gameplay::PracticeGameplayController> _story;
  Host::Ref<ProjectorController> _projectorController;
  Place _sentenceEndpoint;
  Host::Ref<Host::Animator> _sliderAnimator;

  Host::Vector3 _goodStartingPosition{0};
  float _x = 0, _minX = 0, _maxX = 0;  // its own: a position read back from so deep in the scene may differ by a hair
  float _zDistanceToCamera = 0;
  Host::Duration _startTime{}, _startDragTime{};
  bool _dragging = false, _isGripped = false;
  bool _sentencePlayed = false, _eventSent = false;  // of this sweep
  bool _sliderStarted = false, _sliderEnded = false;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
