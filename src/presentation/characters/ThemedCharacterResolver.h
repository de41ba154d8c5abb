/*
 * Differs from the standard resolver in its source: SetDependencies hands LoadFrom the injected
 * theme service, so the same key yields the variant of the theme that is configured.
 */
#pragma once
#include "presentation/characters/BaseCharacterResolver.h"
#include "presentation/themes/ThemeService.h"

namespace Ombrel::AnimatedCharacters::Resolvers {

// A character of which each theme has its own.
class ThemedCharacterResolver final : public BaseCharacterResolver {
 public:
  static void Describe(Host::Description<ThemedCharacterResolver>& d) {
    d.Bases<BaseCharacterResolver>().Inject(&ThemedCharacterResolver::SetDependencies);
  }

 private:
  void SetDependencies(Host::Injected<ThemeService::ThemeService> themeService) { LoadFrom(themeService); }
};

}  // namespace Ombrel::AnimatedCharacters::Resolvers
