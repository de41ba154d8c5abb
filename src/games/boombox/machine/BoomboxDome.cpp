#include "games/boombox/machine/BoomboxDome.h"

#include "games/boombox/voxlings/VoxlingController.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox {

// The places of each set.
constexpr int VoxlingGroups[BoomboxDome::SetCount][BoxCount] = {{4, 0, 3},   {17, 13, 1}, {15, 20, 18}, {12, 6, 5},
                                                                {16, 10, 2}, {7, 11, 14}, {21, 22, 19}, {23, 8, 9}};

void BoomboxDome::Fill(const Creatures& voxlings, int setsNeeded, Ref<SceneObject> boombox,
                       const std::string& pathFormat) {
  _voxlings = voxlings;
  for (int i = 0; i < SetCount * BoxCount; ++i) {
    auto& voxling = _voxlings.at(i);
    int set = i / BoxCount, place = VoxlingGroups[set][i % BoxCount];
    voxling->AttachTo(TransformUtilities::GetChild(boombox, Format(pathFormat, place < 10 ? "" : "s", place + 1)));
    voxling->Transform()->SetLocalRotation(NoRotation);
    voxling->SetToAcceptInput(false);
    voxling->DomeCenter = voxling->CenterPosition();
    if (set >= setsNeeded) voxling->Destroy();
  }
}

int BoomboxDome::CurrentSet() const {
  int set = static_cast<int>(_voxlings.size()) / BoxCount - 1;
  while (set >= 0 && !std::ranges::all_of(Set(set), [](auto& each) { return each->IsActive(); })) --set;
  return set;
}

Creatures BoomboxDome::Set(int index) const {
  if (index < 0) throw InvalidOperationException("The dome has no Voxlings left.");
  return {_voxlings.begin() + index * BoxCount, _voxlings.begin() + (index + 1) * BoxCount};
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox
