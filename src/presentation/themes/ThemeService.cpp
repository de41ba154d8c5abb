/*
 * Puts the active theme between the callers and the shared addressable loader. A load by key asks
 * `Locate`, which checks the theme and adds its label, then goes straight to the shared loader, so
 * clearing the theme during the wait does not fail it.
 */
#include "presentation/themes/ThemeService.h"

#include "host/core/Text.h"

namespace Ombrel::ThemeService {

using namespace Host;
using AddressableLoadingFramework::Loaders::FirstWithKey;

void ThemeService::RequireTheme() const {
  if (IsBlank(_activeThemeIdentifier)) throw Exceptions::ThemeServiceException(MissingThemeIdentifierError);
}

Task<Shared<Asset>> ThemeService::LoadByKey(const TypeInfo* type, std::string addressableKey, Labels labels,
                                            MergeMode mergeMode, Persistence persistence) {
  AssetLocations locations = co_await Locate(type, labels, mergeMode);
  if (locations.empty()) co_return nullptr;
  co_return co_await _addressableLoader->LoadAt(type, FirstWithKey(locations, addressableKey), persistence);
}

Task<Shared<Asset>> ThemeService::LoadAt(const TypeInfo* type, AssetLocation location, Persistence persistence) {
  RequireTheme();
  co_return co_await _addressableLoader->LoadAt(type, location, persistence);
}

Task<AssetLocations> ThemeService::Locate(const TypeInfo* type, Labels labels, MergeMode mergeMode) {
  RequireTheme();
  // The theme goes last, so under `MergeMode::FirstLabel` a label of the caller's comes before it.
  labels.push_back(_activeThemeIdentifier);
  co_return co_await _addressableLoader->Locate(type, labels, mergeMode);
}

}  // namespace Ombrel::ThemeService
