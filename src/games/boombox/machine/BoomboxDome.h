#pragma once
#include "games/boombox/Names.h"
#include "games/boombox/machine/BoomboxModel.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox {

// The creatures of the coming rounds, in eight sets of three. A set is used up when its creatures are destroyed.
class BoomboxDome {
 public:
  static constexpr int SetCount = 8;

  // Takes all 24 in, and destroys those beyond the sets that the level needs.
  void Fill(const Creatures& voxlings, int setsNeeded, Host::Ref<Host::SceneObject> boombox,
            const std::string& pathFormat);

  int CurrentSet() const;  // the highest that is whole; -1 if none is
  Creatures Set(int index) const;
  const Creatures& Voxlings() const { return _voxlings; }

 private:
  Creatures _voxlings;  // set by set
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox
