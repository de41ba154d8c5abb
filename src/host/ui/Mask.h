#pragma once
#include "host/ui/CanvasContent.h"
#include "host/ui/RectComponent.h"

namespace Host {

// What lies below its object is seen and touched only inside its rectangle.
class Mask final : public RectComponent, public virtual IGraphicFilter {
 public:
  static void Describe(Description<Mask>& d);

  bool ShowsOwnGraphic() const { return _showsOwnGraphic; }
  void SetShowsOwnGraphic(bool shows) { _showsOwnGraphic = shows; }

 private:
  Color TintOf(const Graphic& graphic) const override;
  const RectTransform* ClipArea() const override { return &Rectangle(); }

  bool _showsOwnGraphic = true;
};

}  // namespace Host
