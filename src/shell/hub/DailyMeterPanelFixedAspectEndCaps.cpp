#include "shell/hub/DailyMeterPanelFixedAspectEndCaps.h"

#include "host/ui/CanvasGroup.h"

namespace Ombrel::Shell {

using namespace Host;

void DailyMeterPanelFixedAspectEndCaps::Describe(Description<DailyMeterPanelFixedAspectEndCaps>& d) {
  using Self = DailyMeterPanelFixedAspectEndCaps;
  d.Requires<RectTransform>()
      .Requires<CanvasGroup>()
      .Field("_widgetRoot", &Self::_widgetRoot)
      .Field("_endCapLf", &Self::_endCapLf)
      .Field("_endCapRt", &Self::_endCapRt)
      .Field("_centerFill", &Self::_centerFill);
}

void DailyMeterPanelFixedAspectEndCaps::SetCanvasAlpha(float alpha) { Owner().Get<CanvasGroup>()->SetAlpha(alpha); }

void DailyMeterPanelFixedAspectEndCaps::UpdatePanel() {
  if (_widgetRoot && _endCapLf && _endCapRt && _centerFill)
    _centerFill->SetSize(Axis::Horizontal, _widgetRoot->Width() - _endCapLf->Width() - _endCapRt->Width());
}

}  // namespace Ombrel::Shell
