#pragma once
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

namespace Ombrel::Keldra::Reading::Bassbangle {

// Binds the game's data, its world and the parts of that.
class BassbangleGameBootstrap final : public ReadingGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle
