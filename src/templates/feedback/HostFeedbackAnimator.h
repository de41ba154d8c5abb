/*
 * Plays one reaction of the activity's host at a time and awaits its end, going round the given
 * sequences in a shuffled order. The character is looked up at the first call rather than at
 * construction, so the animator can exist before any host does.
 */
#pragma once
#include "host/Host.h"
#include "presentation/characters/AnimatedCharactersService.h"
#include "templates/activity/GameLogicConstants.h"
#include "templates/feedback/ShuffledCycle.h"

namespace Ombrel::Templates {

// Lets the activity's host react, with each of some sequences in turn. Without a host nothing happens.
class HostFeedbackAnimator final : public Host::Object {
 public:
  // There must be at least one key, since the cycle divides by their number.
  HostFeedbackAnimator(std::vector<std::string> animationKeys,
                       Host::Injected<AnimatedCharacters::AnimatedCharactersService> animatedCharactersService)
      : _animationKeys(std::move(animationKeys)), _animatedCharactersService(std::move(animatedCharactersService)) {}

  Host::Task<> PlayHostAnimation() {
    // Looked up again as long as the reference is empty, so a host that turns up later is still
    // found.
    if (!_characterResolver)
      _characterResolver = _animatedCharactersService->GetCharacterResolver(GameLogicConstants::HostCharacterKey);
    auto character = _characterResolver ? _characterResolver->Character() : nullptr;
    if (!character) co_return;
    co_await character->ActivateSequence(_animationKeys.Current());
    // Reached only when the sequence has ended, so one that throws is tried again next time.
    _animationKeys.Advance();
  }

  void Dispose() override {
    _characterResolver = nullptr;
    _animatedCharactersService = nullptr;
  }

 private:
  ShuffledCycle<std::string> _animationKeys;
  Host::Injected<AnimatedCharacters::AnimatedCharactersService> _animatedCharactersService;
  Host::Ref<AnimatedCharacters::Resolvers::ICharacterResolver> _characterResolver;
};

}  // namespace Ombrel::Templates
