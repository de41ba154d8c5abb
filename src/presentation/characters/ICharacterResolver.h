#pragma once
#include <string>

#include "presentation/characters/ICharacterDirector.h"

namespace Ombrel::AnimatedCharacters::Resolvers {

// Stands for one character in a scene, and loads it when it is asked to.
class ICharacterResolver {
 public:
  virtual ~ICharacterResolver() = default;

  virtual const std::string& AddressableKey() const = 0;                   // of its template, and in the registry
  virtual Host::Ref<Directors::ICharacterDirector> Character() const = 0;  // none until it is loaded
  virtual Host::Task<> LoadAsset() = 0;                                    // in place of the one that it had
};

}  // namespace Ombrel::AnimatedCharacters::Resolvers
