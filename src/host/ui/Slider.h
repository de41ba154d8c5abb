#pragma once
#include "host/scene/Responses.h"
#include "host/ui/Control.h"

namespace Host {

// A value in a range, shown by a fill that grows and a handle that travels, each across its parent's
// rectangle. One that is not interactable is a progress bar, and so does not look pale.
class Slider final : public Control, public virtual IPotentialDragHandler, public virtual IDragHandler {
 public:
  static void Describe(Description<Slider>& d);
  Slider() { _pressedTint = _disabledTint = Color::White(); }

  Event<float> Changed;  // by a finger or by code

  float Value() const { return _value; }
  void SetValue(float value);  // kept within the range
  float Part() const;          // of the range, from 0 to 1

  void OnPointerDown(Pointer& pointer) override;
  void OnPotentialDrag(Pointer& pointer) override { pointer.UsesDragThreshold = false; }
  void OnDrag(Pointer& pointer) override;
  void OnFieldsSet() override;

 private:
  void OnEnabled() override;
  float Allowed(float value) const;
  void ShowValue();

  float _value = 0, _min = 0, _max = 1;
  bool _wholeNumbers = false;
  Axis _axis = Axis::Horizontal;
  Ref<RectTransform> _fill, _handle;
  Responses _onChanged;
};

}  // namespace Host
