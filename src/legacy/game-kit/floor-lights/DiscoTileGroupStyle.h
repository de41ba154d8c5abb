#pragma once
#include <vector>

#include "host/looks/Texture.h"
#include "host/types/Description.h"

namespace Ombrel {
namespace Keldra::Reading::Disco {

// A picture with a pixel for each tile. Content names a texture by its key, or lists rows of letters from the top:
// ["R..R", ".YY."]. The letters are . R O Y G C B V P W: black, the rainbow with cyan and pink, white.
struct DiscoPicture {
  Host::Shared<Host::Texture> Texture;
};

// One pattern of a group of lights: pictures that are shown one after another.
struct DiscoTileGroupStyle final : Host::Asset {
  static constexpr int Forever = -1;
  static void Describe(Host::Description<DiscoTileGroupStyle>& d);

  int FrameCount() const { return static_cast<int>(TexturePattern.size()); }
  Host::Duration PlayTime() const;  // 0 if it plays forever

  Host::Duration Framerate{};  // for which each picture is shown
  int TotalLoops = 1;
  std::vector<DiscoPicture> TexturePattern;
  int GridWidth = 0, GridHeight = 0;
};

// All patterns of a game. A lane's asset name ends with an underscore and its colour.
struct DiscoTileStyleGuide final : Host::Asset {
  using Styles = std::vector<Host::Shared<DiscoTileGroupStyle>>;
  static void Describe(Host::Description<DiscoTileStyleGuide>& d);

  Styles Intros, Outros, Gameplay, Lanes;
};

}  // namespace Keldra::Reading::Disco

using Keldra::Reading::Disco::DiscoTileStyleGuide;

}  // namespace Ombrel

template <>
struct Host::Value<Ombrel::Keldra::Reading::Disco::DiscoPicture> {
  static void Read(Ombrel::Keldra::Reading::Disco::DiscoPicture& picture, const Json& json, JsonReader& reader);
};
