#pragma once
#include <optional>

#include "games/common/sound/GameSounds.h"
#include "games/letter-tracing/painter/ArrowHint.h"
#include "games/letter-tracing/world/Touchables.h"
#include "host/animators/Animator.h"
#include "host/particles/ParticleEffect.h"
#include "host/physics/Collider2D.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Carries the Voxling with the brush. It goes after the finger, but only along the stroke's band, and must keep getting
// closer to the trackers ahead: a drag that leads away is a mistake, and after the third it fills the stroke itself.
class VoxlingMover final : public Host::Component,
                           public Host::IPointerDownHandler,
                           public Host::IBeginDragHandler,
                           public Host::IDragHandler,
                           public Host::IEndDragHandler {
 public:
  static void Describe(Host::Description<VoxlingMover>& d);

  void ResetForStroke();
  void Appear(Host::Ref<PointerPainter> letter);  // where its stroke begins
  Host::Duration GlideTo(Host::Vector2 star);     // and how long that takes
  void Disappear();
  Host::Event<> DotTapped;

  bool AllowDragging() const { return _allowDragging; }
  void SetAllowDragging(bool allows);  // forbidding it cancels a drag
  bool IsDragging() const { return _isDragging; }
  void CancelDrag();  // the finger has to be lifted before it can drag again
  void TryToCollectObjectMidDrag(Host::Pointer& data);

  void HandleInvalidAttempt();
  void AutofillStroke();

  // The point of the band that it heads for. It lies near the Voxling even if the finger has jumped ahead.
  Host::Vector2 DistanceFrom(const Host::Collider2D& collider, Host::Vector2 point) const;
  bool IsMoving() const;     // with the finger or by itself
  bool LeavesPaint() const;  // the trail stays where it is while the Voxling trembles back, and near the last mistake
  Host::Vector2 PullOffsetFromCenter() const { return _pullOffsetFromCenter; }

  Host::Ref<PointerPainter> CurrentPointerPainter;
  Host::Ref<Host::Animator> VoxlingBrushAnimator;
  Host::Ref<Host::Camera> Camera;
  Scrivenpath::ArrowHint ArrowHint;
  float DragThreshold = 35;  // pixels
  Host::Vector3 DragOffset{0};
  bool AllowTapping = false;
  bool AutofillingStroke = false;
  int InvalidAttempts = 0;  // at this stroke
  int TotalAttempts = 0;    // of all strokes before it, each of which counts at least one

  KeldraIteractableEvent OnTouchExitEvent, OnBeginDragEvent, OnDragEvent, OnDragPosUpdateEvent, OnEndDragEvent;

 private:
  void OnUpdate() override;
  void OnPointerDown(Host::Pointer& data) override;
  void OnBeginDrag(Host::Pointer& data) override;
  void OnDrag(Host::Pointer& data) override;
  void OnEndDrag(Host::Pointer& data) override;

  void PassThreshold(Host::Shared<Host::Pointer> data);
  void FollowFinger();
  bool StepToward(Host::Vector2 finger);
  void AimAtNextTracker();
  void StopDragging();
  void OnAutofillEnded();

  Host::Injected<Common::GameSounds> _sounds;
  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;
  Host::Ref<Host::ParticleEffect> _traceParticles;
  bool _allowDragging = false, _centerOnDrag = false, _canCollectMidDrag = false;

  Host::Shared<Host::Pointer> _draggingData;
  bool _waitingToBreakThreshold = false, _isDragging = false;
  Host::Vector2 _dragStartPos{0}, _touchStartPosition{0}, _pullOffsetFromCenter{0};
  Host::Duration _dragTime{};

  Host::Ref<TraceTracker> _pathPointer;  // what it aims at
  std::optional<float> _leastDistance;   // to that, so far
  bool _isAdvancing = false;
  Host::Vector3 _lastGoodPosition{0};  // where it stood at its last mistake
  Host::Tween _followTween;            // by itself
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
