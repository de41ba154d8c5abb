#include "host/ui/Slider.h"

#include <algorithm>
#include <cmath>

namespace Host {

void Slider::Describe(Description<Slider>& d) {
  d.Bases<Control>()
      .Requires<RectTransform>()
      .Field("value", &Slider::_value)
      .Field("min", &Slider::_min)
      .Field("max", &Slider::_max)
      .Field("wholeNumbers", &Slider::_wholeNumbers)
      .Field("axis", &Slider::_axis)
      .Field("fill", &Slider::_fill)
      .Field("handle", &Slider::_handle)
      .Field("onChanged", &Slider::_onChanged)
      .Method("SetValue", &Slider::SetValue);
}

float Slider::Allowed(float value) const {
  return std::max(_min, std::min(_wholeNumbers ? std::round(value) : value, _max));
}

void Slider::SetValue(float value) {
  value = Allowed(value);
  bool isChange = std::exchange(_value, value) != value;
  ShowValue();
  if (!isChange) return;
  _onChanged.Invoke(value);
  Changed.RaiseGuarded(value);
}

float Slider::Part() const { return _max > _min ? (_value - _min) / (_max - _min) : 0; }

void Slider::OnPointerDown(Pointer& pointer) {
  Control::OnPointerDown(pointer);
  OnDrag(pointer);
}

void Slider::OnDrag(Pointer& pointer) {
  auto track = _handle ? _handle->Parent() : Owner().Get<RectTransform>();
  if (!IsUsable() || !track) return;
  auto point = track->ScreenToLocal(pointer.Position, pointer.PressCamera);
  auto& area = track->LocalRect();
  int at = Index(_axis);
  if (point && area.Size[at] > 0) SetValue(Lerp(_min, _max, ((*point)[at] - area.Min[at]) / area.Size[at]));
}

void Slider::OnFieldsSet() {
  Control::OnFieldsSet();
  _value = Allowed(_value);
  if (IsRunning()) ShowValue();
}

void Slider::OnEnabled() {
  Control::OnEnabled();
  ShowValue();
}

void Slider::ShowValue() {
  auto atValue = [&](Vector2 anchor) {
    anchor[Index(_axis)] = Part();
    return anchor;
  };
  if (_fill) _fill->SetAnchorMax(atValue(_fill->AnchorMax()));
  if (_handle) _handle->SetAnchors(atValue(_handle->AnchorMin()), atValue(_handle->AnchorMax()));
}

}  // namespace Host
