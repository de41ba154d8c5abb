#pragma once
#include "games/common/voxlings/VoxlingFactoryBase.h"
#include "games/dog/voxlings/Voxling.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings {

// Makes the creatures of a round, of which no two share a shape or a colour.
class VoxlingFactory final : public Games::Common::VoxlingFactoryBase {
 public:
  using ViewData = Parsed<VoxlingViewData>;

  static void Describe(Host::Description<VoxlingFactory>& d);
  VoxlingFactory() : VoxlingFactoryBase(".InactivePrefab") {}

  Creature Create(ViewData viewData, Host::Vector3 spawnPosition);

  // It logs why it can't, and then makes none.
  std::optional<Creatures> CreateDistinctVoxlings(const std::vector<ViewData>& viewDatas,
                                                  const std::vector<Host::Vector3>& spawnPositions);

 private:
  Host::Injected<ILogService> _logService;
};

using IVoxlingFactory = VoxlingFactory;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings
