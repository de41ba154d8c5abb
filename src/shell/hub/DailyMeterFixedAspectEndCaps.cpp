/*
 * Sizes a bar for a percentage by scaling it along one ramp and stretching its middle along
 * another, so that the end caps keep their width.
 */
#include "shell/hub/DailyMeterFixedAspectEndCaps.h"

#include <algorithm>

namespace Ombrel::Shell {

using namespace Host;

void DailyMeterFixedAspectEndCaps::Describe(Description<DailyMeterFixedAspectEndCaps>& d) {
  using Self = DailyMeterFixedAspectEndCaps;
  d.Field("_barRoot", &Self::_barRoot)
      .Field("_barMinSizer", &Self::_barMinSizer)
      .Field("_barSizer", &Self::_barSizer)
      .Field("_barScaler", &Self::_barScaler)
      .Field("_endCapLf", &Self::_endCapLf)
      .Field("_endCapRt", &Self::_endCapRt)
      .Field("_centerFill", &Self::_centerFill)
      .Field("_progressRamp", &Self::_progressRamp)
      .Field("_scaleRamp", &Self::_scaleRamp)
      .Field("_progressPercent", &Self::_progressPercent);
}

void DailyMeterFixedAspectEndCaps::SetProgressPercent(float percent) {
  _progressPercent = std::clamp(percent, 0.0f, Full);
  UpdateBar();
}

void DailyMeterFixedAspectEndCaps::UpdateBar() {
  float progress = _progressPercent / Full;
  _barScaler->Owner().SetLocalScale(Vector3(_scaleRamp.At(progress)));
  // With a root of 300, and a minimum and a scaler of 60, a ramp value of 0.5 gives 240 * 0.5 + 60
  // = 180; at 1 the bar is as wide as the root.
  _barSizer->SetSize(Axis::Horizontal, CalculateMaxBarDelta() * _progressRamp.At(progress) + _barScaler->Width());
  // Needs the bar width just set: 180 less two caps of 30 leaves 120.
  _centerFill->SetSize(Axis::Horizontal, _barSizer->Width() - _endCapLf->Width() - _endCapRt->Width());
}

}  // namespace Ombrel::Shell
