#pragma once
#include "app/asset-loader/AddressableAssetFactory.h"

namespace Ombrel::AnimatedCharacters::Internal {

// The asset factory of the character resolvers.
class CharacterAssetLoader final : public AddressableLoadingFramework::Factories::AddressableAssetFactory {
 public:
  using AddressableAssetFactory::AddressableAssetFactory;

 private:
  std::string_view KindInWarnings() const override { return "Character Asset"; }
};

}  // namespace Ombrel::AnimatedCharacters::Internal
