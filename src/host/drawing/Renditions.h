#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <tuple>

#include "host/drawing/Sdl.h"
#include "host/looks/Texture.h"

namespace Host {

// Textures at the sizes at which one renderer shows them. While a size keeps changing, a somewhat larger
// rendition stands in; those that have not been shown for longest go when memory is short.
class Renditions {
 public:
  class Rendition {
   public:
    const Bitmap& Pixels() const { return _resized ? *_resized : _texture->Pixels(); }
    bool IsOpaque() const { return _isOpaque; }
    SDL_Texture* Uploaded(SDL_Renderer& renderer);

   private:
    friend class Renditions;
    Ref<Texture> _texture;
    std::uint64_t _version = 0, _madeIn = 0, _usedIn = 0;
    std::optional<Bitmap> _resized;  // none shows the texture's own pixels
    bool _isOpaque = false;
    Sdl::Owned<SDL_Texture> _uploaded;
  };

  struct Choice {
    Rendition& Found;
    bool IsStandIn;  // ask again in the next picture
  };

  Choice For(Texture& texture, PixelSize detail);
  void EndPicture();

 private:
  using Key = std::tuple<int, int, int>;  // a texture, width, height
  Rendition* FindStandIn(const Texture& texture, PixelSize size);
  Rendition& Provide(Texture& texture, PixelSize size);

  std::map<Key, Rendition> _renditions;
  std::map<Key, int> _wanted, _wantedBefore;  // for how many pictures in a row
  std::uint64_t _picture = 0;
};

}  // namespace Host
