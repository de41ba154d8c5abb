/*
 * Makes creatures singly or as a set, by drawing looks from the base class and joining each with
 * its view data and its place. A set is checked in full before a look is drawn, so a refused
 * request leaves nothing half made.
 */
#include "games/dog/voxlings/VoxlingFactory.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings {

void VoxlingFactory::Describe(Description<VoxlingFactory>& d) {
  d.Bases<VoxlingFactoryBase>().Mark(Injects<&VoxlingFactory::_logService>());
}

Creature VoxlingFactory::Create(ViewData viewData, Vector3 spawnPosition) {
  return CreateVoxling<IVoxlingController, IVoxlingView>(DrawLooks(1, 0).front(), std::move(viewData), spawnPosition);
}

std::optional<Creatures> VoxlingFactory::CreateDistinctVoxlings(const std::vector<ViewData>& viewDatas,
                                                                const std::vector<Vector3>& spawnPositions) {
  int count = static_cast<int>(viewDatas.size());
  // Three creatures wanted from two templates end here with nullopt, so callers must test the
  // result.
  if (TemplateCount() < count) {
    _logService->Fatal("Voxling factory cannot create more voxlings than the available number of prefabs. Exiting...");
    return std::nullopt;
  }
  // The loop below uses one index for looks, view data and positions, so the lists must be equally
  // long.
  if (std::ssize(spawnPositions) != count) {
    _logService->Fatal("Voxling factory cannot create voxlings with a mismatching number of spawn areas. Exiting...");
    return std::nullopt;
  }

  auto looks = DrawLooks(count, /*memory=*/count);
  Creatures voxlings;
  for (int i = 0; i < count; ++i)
    voxlings.push_back(CreateVoxling<IVoxlingController, IVoxlingView>(looks[i], viewDatas[i], spawnPositions[i]));
  return voxlings;
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings
