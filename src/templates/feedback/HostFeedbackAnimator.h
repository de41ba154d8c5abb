#pragma once
#include "host/Host.h"
#include "presentation/characters/AnimatedCharactersService.h"
#include "templates/feedback/ShuffledCycle.h"

namespace Ombrel::Templates {

// Lets a character react, with each of some sequences in turn. Without that character nothing happens.
class HostFeedbackAnimator final : public Host::Object {
 public:
  HostFeedbackAnimator(std::string addressableKey, std::vector<std::string> animationKeys,
                       Host::Injected<AnimatedCharacters::AnimatedCharactersService> animatedCharactersService)
      : _addressableKey(std::move(addressableKey)),
        _animationKeys(std::move(animationKeys)),
        _animatedCharactersService(std::move(animatedCharactersService)) {}

  Host::Task<> PlayHostAnimation() {
    if (!_characterResolver) _characterResolver = _animatedCharactersService->GetCharacterResolver(_addressableKey);
    auto character = _characterResolver ? _characterResolver->Character() : nullptr;
    if (!character) co_return;
    co_await character->ActivateSequence(_animationKeys.Current());
    _animationKeys.Advance();
  }

  void Dispose() override {
    _characterResolver = nullptr;
    _animatedCharactersService = nullptr;
  }

 private:
  std::string _addressableKey;
  ShuffledCycle<std::string> _animationKeys;
  Host::Injected<AnimatedCharacters::AnimatedCharactersService> _animatedCharactersService;
  Host::Ref<AnimatedCharacters::Resolvers::ICharacterResolver> _characterResolver;
};

}  // namespace Ombrel::Templates
