#pragma once
#include "host/Host.h"
#include "host/pointers/PointerHandlers.h"
#include "host/tweens/Tween.h"
#include "host/ui/CanvasGroup.h"
#include "host/ui/Image.h"

namespace Ombrel::TemplatesBookPlayer {

// The bar that tells how far the book has been read. It shows for a few seconds when it grows, or when it is pressed.
class ProgressMeterController final : public Host::Component,
                                      public virtual Host::IPointerDownHandler,
                                      public virtual Host::IPointerUpHandler {
 public:
  static void Describe(Host::Description<ProgressMeterController>& d);

  void Init();
  void SetMaxSteps(int maxSteps) { _maxSteps = maxSteps; }
  Host::Task<> UpdateProgress();  // one step more; it ends when the meter has faded again

  void Enable() { SetTappable(true); }
  void Disable() { SetTappable(false); }
  void ShowProgressBar();
  Host::Task<> Hide(Host::Duration delay, Host::Duration fadeTime);  // unless it is pressed meanwhile

  void OnPointerDown(Host::Pointer&) override { ShowProgressBar(); }
  void OnPointerUp(Host::Pointer&) override;

 private:
  void SetTappable(bool isTappable);
  Host::Tween Appear();

  Host::Ref<Host::RectTransform> _progressMeter, _mask, _fill;
  Host::Ref<Host::Image> _raycast;
  Host::Ref<Host::CanvasGroup> _canvasGroup;
  Host::Vector2 _restingPlace{0};
  float _endPixelCount = 0;
  int _completedSteps = 0, _maxSteps = 1;
  bool _hasAppeared = false;
  Host::Tween _sequence;
  Host::CancelSource _hiding;
};

}  // namespace Ombrel::TemplatesBookPlayer
