#pragma once
#include "host/tweens/Curve.h"
#include "host/ui/RectTransform.h"

namespace Ombrel::Shell {

// The daily meter's bar: it grows with its percentage, and its round ends keep their shape.
class DailyMeterFixedAspectEndCaps final : public Host::Component {
 public:
  static constexpr float Full = 100;
  static void Describe(Host::Description<DailyMeterFixedAspectEndCaps>& d);

  float ProgressPercent() const { return _progressPercent; }
  void SetProgressPercent(float percent);  // kept between 0 and `Full`

  float CalculateMaxBarDelta() const { return _barRoot->Width() - _barMinSizer->Width(); }
  void UpdateBar();

 private:
  Host::Ref<Host::RectTransform> _barRoot, _barMinSizer, _barSizer, _barScaler, _endCapLf, _endCapRt, _centerFill;
  Host::Curve _progressRamp, _scaleRamp;  // over the progress from 0 to 1
  float _progressPercent = 0;
};

}  // namespace Ombrel::Shell
