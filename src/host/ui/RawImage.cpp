#include "host/ui/RawImage.h"

namespace Host {

void RawImage::Describe(Description<RawImage>& d) {
  d.Bases<Graphic>().Field("texture", &RawImage::_texture).Field("uv", &RawImage::_uv);
}

void RawImage::Draw(DrawList& list, Host::Color tint) {
  list.AddQuad(Rectangle().LocalRect(), _color * tint, _texture.Get(), _uv);
}

}  // namespace Host
