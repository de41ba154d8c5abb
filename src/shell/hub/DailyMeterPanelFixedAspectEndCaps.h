#pragma once
#include "host/ui/RectTransform.h"

namespace Ombrel::Shell {

// A layer over the daily meter's bar that can be sized and faded: the rainbow, or the glow.
class DailyMeterPanelFixedAspectEndCaps final : public Host::Component {
 public:
  static void Describe(Host::Description<DailyMeterPanelFixedAspectEndCaps>& d);

  void SetCanvasAlpha(float alpha);
  float Width() const { return Rectangle().Width(); }
  float Height() const { return Rectangle().Height(); }
  void SetWidth(float width) { Rectangle().SetSize(Host::Axis::Horizontal, width); }
  void SetHeight(float height) { Rectangle().SetSize(Host::Axis::Vertical, height); }

  void UpdatePanel();  // fits the middle between the ends, if it is made of such parts

 private:
  Host::RectTransform& Rectangle() const { return *Owner().Get<Host::RectTransform>(); }

  Host::Ref<Host::RectTransform> _widgetRoot, _endCapLf, _endCapRt, _centerFill;
};

}  // namespace Ombrel::Shell
