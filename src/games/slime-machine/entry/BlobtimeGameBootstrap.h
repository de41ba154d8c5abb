#pragma once
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

namespace Ombrel::Keldra::Reading::Blobtime {

// Binds the game's data, its world and the parts of that.
class BlobtimeGameBootstrap final : public ReadingGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime
