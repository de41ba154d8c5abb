/*
 * Turns one set of view data into a batch of creatures through the shared base, and names the
 * group type that holds them.
 */
#pragma once
#include "games/common/voxlings/VoxlingFactoryBase.h"
#include "games/common/voxlings/VoxlingGroup.h"
#include "games/slime-machine/voxlings/VoxlingController.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings {

// Makes creatures that differ in shape and colour from a round's worth before them.
class VoxlingFactory final : public Games::Common::VoxlingFactoryBase {
 public:
  Creatures CreateVoxlings(const VoxlingViewData& voxlingViewData, int count, const std::string& prefix,
                           int voxlingsPerRound) {
    // One copy is made per call and held by shared pointer, so the batch doesn't depend on the
    // caller's object staying alive. The gameplay and outro batches therefore have separate
    // copies.
    auto data = std::make_shared<const VoxlingViewData>(voxlingViewData);
    return CreateBatch<IVoxlingController, IVoxlingView>(data, count, prefix, voxlingsPerRound);
  }
};

using IVoxlingFactory = VoxlingFactory;
using VoxlingsGroupController = Games::Common::VoxlingGroup<VoxlingController>;
using IVoxlingsGroupController = VoxlingsGroupController;

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings
