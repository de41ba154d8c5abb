#pragma once
#include "host/container/Container.h"
#include "reading-kit/tokens/TokensFactory.h"

namespace Ombrel::Reading::TokenService {

// Gives an activity's scene its factory of tokens.
struct TokensServiceInstaller {
  static void InstallBindings(Host::Container& container) { container.Bind<TokensFactory>().AtStart(); }
};

}  // namespace Ombrel::Reading::TokenService
