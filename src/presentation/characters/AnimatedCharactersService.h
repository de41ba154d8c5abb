#pragma once
#include <map>
#include <optional>
#include <string>

#include "presentation/characters/ICharacterResolver.h"

namespace Ombrel::AnimatedCharacters {

namespace Internal {

// The resolvers by their exact keys. A key that is taken, or unknown, warns.
class AnimatedCharactersServiceImpl {
 public:
  void Register(Host::Ref<Resolvers::ICharacterResolver> characterResolver);
  void DeRegister(const Host::Ref<Resolvers::ICharacterResolver>& characterResolver);
  Host::Ref<Resolvers::ICharacterResolver> Find(const std::string& addressableKey) const;

 private:
  std::map<std::string, Host::Ref<Resolvers::ICharacterResolver>> _activeCharacterResolvers;
};

}  // namespace Internal

// Finds the characters of an activity's scene by key: every resolver enters itself here. Of two with one key the
// first counts. Once disposed, it finds none and warns no more.
class AnimatedCharactersService final : public Host::Object {
 public:
  void RegisterCharacterResolver(Host::Ref<Resolvers::ICharacterResolver> characterResolver);
  void DeRegisterCharacterResolver(const Host::Ref<Resolvers::ICharacterResolver>& characterResolver);
  Host::Ref<Resolvers::ICharacterResolver> GetCharacterResolver(const std::string& addressableKey) const;

  void Dispose() override { _animatedCharactersServiceImpl.reset(); }

 private:
  std::optional<Internal::AnimatedCharactersServiceImpl> _animatedCharactersServiceImpl{std::in_place};
};

}  // namespace Ombrel::AnimatedCharacters
