#pragma once
#include "games/sentence-stage/Phrasefest.h"
#include "host/cameras/Camera.h"
#include "host/tasks/Routine.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// The handle that the child pulls along under the sentence while reading it aloud. Let go, it glides back.
class PhrasefestSlider final : public Host::Component,
                               public Host::IBeginDragHandler,
                               public Host::IDragHandler,
                               public Host::IEndDragHandler {
 public:
  static void Describe(Host::Description<PhrasefestSlider>& d);

  static inline Place DraggedInstance;
  Host::Ref<Host::Animator> SliderAnimator;
  Host::Ref<Host::Camera> GameCamera;

  // The level's word: neither a release nor the glide back overrules it.
  bool AllowInputs = true;
  bool ReachedEnd = false, DidInteractWithSlider = false;

  // Its way, in the world.
  void SetLimits(float minX, float maxX);
  Host::Vector3 StartingPosition() const { return At(_minX); }
  Host::Vector3 EndingPosition() const { return At(_maxX); }
  void SetSliderPosition() { Owner().SetPosition(StartingPosition()); }

  void PlaySliderAttract() { Pose("PosAttract", "LightPulse"); }
  void StopSliderAttract(bool stopLight) { Pose("PosDefault", stopLight ? "LightOff" : "LightOn"); }

 private:
  void OnCreated() override;
  void OnBeginDrag(Host::Pointer& pointer) override;
  void OnDrag(Host::Pointer& pointer) override;
  void OnEndDrag(Host::Pointer& pointer) override;
  Host::Routine ResetForNewRound();
  void Pose(const std::string& position, const std::string& light);
  Host::Vector3 At(float x) const { return {x, _goodStartingPosition.y, _goodStartingPosition.z}; }

  Host::Injected<Stagecraft> _stage;  // these come with the first round
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<Prompter> _prompter;
  Host::Injected<GuidedBuilding> _guide;
  Host::Injected<ILearningAnalyticsService> _analyticsService;

  Place _sentenceEndpoint;  // the right end, until a round has set the limits
  Host::Vector3 _goodStartingPosition{0};
  float _minX = 0, _maxX = 0, _zDistanceToCamera = 0;
  bool _dragging = false;
  Host::RoutineHandle _glide;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
