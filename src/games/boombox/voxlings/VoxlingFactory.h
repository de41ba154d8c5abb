#pragma once
#include "games/boombox/voxlings/VoxlingController.h"
#include "games/common/voxlings/VoxlingFactoryBase.h"
#include "games/common/voxlings/VoxlingGroup.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings {

// Makes creatures that differ in shape and colour from the three before them.
class VoxlingFactory final : public Games::Common::VoxlingFactoryBase {
 public:
  Creatures CreateDomeVoxlings(const VoxlingViewData& voxlingViewData, int count, const std::string& prefix) {
    auto data = std::make_shared<const VoxlingViewData>(voxlingViewData);
    return CreateBatch<IVoxlingController, IVoxlingView>(data, count, prefix, /*memory=*/3);
  }
};

using IVoxlingFactory = VoxlingFactory;
using VoxlingsGroupController = Games::Common::VoxlingGroup<VoxlingController>;
using IVoxlingsGroupController = VoxlingsGroupController;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings
