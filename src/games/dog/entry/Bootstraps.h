#pragma once
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bootstraps {

// Binds the game's data, its world and the pieces of that. A packet names one of the two below, which add the rule of
// their level.
class SniffletoneGameBootstrap : public ReadingGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

class SingleGuidedBootstrap final : public SniffletoneGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

class WordUnguidedBootstrap final : public SniffletoneGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bootstraps
