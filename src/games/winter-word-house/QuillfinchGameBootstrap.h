#pragma once
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// Binds the word-house's pieces and services.
class QuillfinchGameBootstrap final : public ReadingGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
