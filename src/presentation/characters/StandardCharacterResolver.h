/*
 * Connects the shared resolver to the plain addressable loader: Describe asks for the loader by
 * injection and SetDependencies passes it to LoadFrom, so no theme takes part in the loading.
 */
#pragma once
#include "app/asset-loader/AddressableLoader.h"
#include "presentation/characters/BaseCharacterResolver.h"

namespace Ombrel::AnimatedCharacters::Resolvers {

// A character that is the same in every theme.
class StandardCharacterResolver final : public BaseCharacterResolver {
 public:
  static void Describe(Host::Description<StandardCharacterResolver>& d) {
    d.Bases<BaseCharacterResolver>().Inject(&StandardCharacterResolver::SetDependencies);
  }

 private:
  void SetDependencies(Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> addressableLoader) {
    LoadFrom(addressableLoader);
  }
};

}  // namespace Ombrel::AnimatedCharacters::Resolvers
