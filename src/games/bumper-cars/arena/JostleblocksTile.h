#pragma once
#include "legacy/game-kit/tiles/Tile.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// The letter that rides a car. The car's shadow stands in for its own.
class JostleblocksTile final : public Tile {
 public:
  void Init();
  void Setup(const std::string& letter);
  void SetMaterial(Host::Shared<Host::Material> material) override;

  const std::string& Letter() const { return _letter; }
  bool Correct() const { return false; }
  bool AllowInteractions = false;  // the car takes the touches

 private:
  using Tile::Init;

  std::string _letter;
};

using IJostleblocksTile = JostleblocksTile;

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
