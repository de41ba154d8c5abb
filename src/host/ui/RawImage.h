#pragma once
#include "host/ui/Graphic.h"

namespace Host {

// Shows a texture, or a part of one, stretched over its rectangle: a video, or what a camera sees.
class RawImage final : public Graphic {
 public:
  static void Describe(Description<RawImage>& d);

  void SetTexture(Shared<Host::Texture> texture) { _texture = std::move(texture); }

  void Draw(DrawList& list, Host::Color tint) override;

 private:
  Shared<Host::Texture> _texture;
  Rect _uv = DrawList::WholeTexture;
};

}  // namespace Host
