/*
 * Keeps the resolvers of characters by key for the scene. The outer service passes each call on to
 * an inner object that holds the map and lives until Dispose, so resolvers that leave later than
 * that do no harm. The key is asked of the resolver both when it enters and when it leaves, so it
 * must stay the same in between.
 */
#include "presentation/characters/AnimatedCharactersService.h"

#include "host/core/Log.h"

namespace Ombrel::AnimatedCharacters {

using namespace Host;
using Resolvers::ICharacterResolver;

namespace Internal {

// A resolver that was destroyed in this frame is still listed, but its `Ref` tests false: a new one takes its place.
void AnimatedCharactersServiceImpl::Register(Ref<ICharacterResolver> characterResolver) {
  auto& key = characterResolver->AddressableKey();
  // An unknown key gets an empty entry here, so a first registration and the replacement of a
  // destroyed resolver take the same path.
  auto& entry = _activeCharacterResolvers[key];
  if (entry) return Log::Warning("Invalid Character Addressable Key: {0} - Kay already registered", key);
  entry = characterResolver;
}

void AnimatedCharactersServiceImpl::DeRegister(const Ref<ICharacterResolver>& characterResolver) {
  auto& key = characterResolver->AddressableKey();
  // Only the holder of a key may free it. If A and B both have the key `cat` and A came first, B
  // was turned away, and A stays listed when B leaves.
  if (Find(key) == characterResolver) _activeCharacterResolvers.erase(key);
}

Ref<ICharacterResolver> AnimatedCharactersServiceImpl::Find(const std::string& addressableKey) const {
  auto found = _activeCharacterResolvers.find(addressableKey);
  if (found != _activeCharacterResolvers.end()) return found->second;
  Log::Warning("Invalid Character Addressable Key: {0} - Kay not registered", addressableKey);
  return nullptr;
}

}  // namespace Internal

void AnimatedCharactersService::RegisterCharacterResolver(Ref<ICharacterResolver> characterResolver) {
  if (_animatedCharactersServiceImpl) _animatedCharactersServiceImpl->Register(std::move(characterResolver));
}

void AnimatedCharactersService::DeRegisterCharacterResolver(const Ref<ICharacterResolver>& characterResolver) {
  if (_animatedCharactersServiceImpl) _animatedCharactersServiceImpl->DeRegister(characterResolver);
}

Ref<ICharacterResolver> AnimatedCharactersService::GetCharacterResolver(const std::string& addressableKey) const {
  return _animatedCharactersServiceImpl ? _animatedCharactersServiceImpl->Find(addressableKey) : nullptr;
}

}  // namespace Ombrel::AnimatedCharacters
