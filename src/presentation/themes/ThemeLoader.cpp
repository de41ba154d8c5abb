/*
 * Starts the load of every listed resolver before it waits for them together, so an empty list is
 * done at once.
 */
#include "presentation/themes/ThemeLoader.h"

#include "host/tasks/Waits.h"

namespace Ombrel::ThemeService::Loaders {

using namespace Host;

void ThemeLoader::Describe(Description<ThemeLoader>& d) { d.Field("_themeResolvers", &ThemeLoader::_themeResolvers); }

Task<> ThemeLoader::Load() {
  std::vector<Task<>> loads;
  for (auto& resolver : _themeResolvers) loads.push_back(resolver->LoadAsset());
  co_await WhenAll(loads);
}

}  // namespace Ombrel::ThemeService::Loaders
