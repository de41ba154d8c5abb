#pragma once
#include "host/ui/CanvasContent.h"

namespace Host {

// Fades, locks or lets pointers through everything on and below its object. Nested groups multiply.
class CanvasGroup final : public Component, public virtual IGraphicFilter {
 public:
  static void Describe(Description<CanvasGroup>& d);

  float Alpha() const { return _alpha; }
  void SetAlpha(float alpha);  // from 0 to 1

  bool IsInteractable() const { return _isInteractable; }  // if not, controls still catch pointers but ignore them
  void SetInteractable(bool isInteractable);
  void SetCatchesPointers(bool catches);

 private:
  void OnEnabled() override { TellChanged(); }
  void OnDisabled() override { TellChanged(); }
  Color TintOf(const Graphic&) const override { return Color::White().WithAlpha(_alpha); }
  bool AdmitsPointers() const override { return _catchesPointers; }
  void TellChanged();

  float _alpha = 1;
  bool _isInteractable = true, _catchesPointers = true;
};

}  // namespace Host
