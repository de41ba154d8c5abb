#pragma once
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bootstraps {

// Binds the game's data, its world and the pieces of that. A packet names one of the two below, which add the rule of
// their level.
class SniffletoneGameBootstrap : public ReadingGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

// Of the levels that ask for one sound of a word.
class SingleGuidedBootstrap final : public SniffletoneGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

// Of the level that asks for all its sounds.
class WordUnguidedBootstrap final : public SniffletoneGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bootstraps
