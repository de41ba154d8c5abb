#pragma once
#include <map>

#include "games/winter-word-house/Pieces.h"
#include "legacy/game-kit/tiles/TileFactory.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The blank tiles that play in cut-scenes and belong to no round. Each is made when it is first asked for.
class TimelineDynamicTileManager final : public Host::Object {
 public:
  static void Describe(Host::Description<TimelineDynamicTileManager>& d);

  LetterTile GetTileForKey(const std::string& key);
  void ClearDynamicTiles();

 private:
  Host::Injected<ITileFactory> _tileFactory;
  Host::Injected<IQuillfinchWorldController> _worldController;
  std::map<std::string, LetterTile> _dynamicTiles;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
