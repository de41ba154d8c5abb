#pragma once
#include "host/tasks/Task.h"
#include "shell/hub/DailyMeterFixedAspectEndCaps.h"
#include "shell/hub/DailyMeterPanelFixedAspectEndCaps.h"

namespace Ombrel::Shell {

// The capsule that shows how much of the day's reading is done, from 0 to 100. Its bar turns into a rainbow.
class DailyMeter final : public Host::Component {
 public:
  static constexpr float Full = DailyMeterFixedAspectEndCaps::Full;
  static void Describe(Host::Description<DailyMeter>& d);

  float ProgressPercent() const { return _progressBubble->ProgressPercent(); }
  void SetProgressPercent(float percent);
  // Fills up to the target, the longer the further it is. A cancelled fill stays where it is and ends normally.
  Host::Task<> UpdateProgressAsync(float targetPercent, Host::CancelToken token);

  void SetEdgeGlowStrength(float strength) { _bubbleEdgeGlow->SetCanvasAlpha(strength); }
  void UpdateBar();  // fits everything else to the bar

 private:
  static constexpr float MinFillTime = 1, MaxFillTime = 3;  // seconds

  void OnStart() override { _progressBubble->UpdateBar(); }
  Host::Task<> Fill(float targetPercent, Host::CancelToken token);
  void CapsuleBar();
  void TopShine() { _topShineRoot->SetSize(Host::Axis::Horizontal, _barRoot->Width()); }

  Host::Ref<DailyMeterFixedAspectEndCaps> _progressBubble;
  Host::Ref<DailyMeterPanelFixedAspectEndCaps> _rainbowBubble, _bubbleEdgeGlow;
  Host::Ref<Host::RectTransform> _barRoot, _barScaler, _barSizer, _topShineRoot;
  Host::Ref<Host::RectTransform> _backgroundEndCapLf, _backgroundEndCapRt, _backgroundCenterFill;
  Host::Curve _rainbowRamp{
      std::vector<Host::Curve::Key>{{0, 0}, {1, 1}}};  // the rainbow's opacity over the progress from 0 to 1
  float _capsuleBarHorizontalInsetPercent = 0.5f;      // the part of each end cap that the bar reaches into
};

}  // namespace Ombrel::Shell
