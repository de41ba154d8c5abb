#pragma once
#include <string>

#include "app/asset-loader/AddressableLoader.h"

namespace Ombrel::ThemeService {

namespace Exceptions {
struct ThemeServiceException : Host::Exception {
  using Exception::Exception;
};
}  // namespace Exceptions

// Loads the active theme's variant of an asset: it adds the theme to the labels of every question. Without
// a theme its loads and questions fail. A load by key gives none where the theme has no asset of that
// class at all, and fails where it has others.
class ThemeService final : public Host::Object,
                           public virtual AddressableLoadingFramework::Loaders::IAddressableLoader {
 public:
  using Persistence = AddressableLoadingFramework::Loaders::Persistence;

  static void Describe(Host::Description<ThemeService>& d) { d.Bases<IAddressableLoader>(); }
  explicit ThemeService(Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> addressableLoader)
      : _addressableLoader(std::move(addressableLoader)) {}

  void ConfigureTheme(std::string themeIdentifier) { _activeThemeIdentifier = std::move(themeIdentifier); }
  void ClearTheme() { _activeThemeIdentifier.clear(); }

  Host::Task<Host::Shared<Host::Asset>> LoadByKey(const Host::TypeInfo* type, std::string addressableKey,
                                                  Host::Labels labels, Host::MergeMode mergeMode,
                                                  Persistence persistence) override;
  Host::Task<Host::Shared<Host::Asset>> LoadAt(const Host::TypeInfo* type, Host::AssetLocation location,
                                               Persistence persistence) override;
  Host::Task<Host::AssetLocations> Locate(const Host::TypeInfo* type, Host::Labels labels,
                                          Host::MergeMode mergeMode) override;

  // These two are the shared loader's, whatever the theme.
  void ReleaseNonPersistentAssets() override { _addressableLoader->ReleaseNonPersistentAssets(); }
  void AllowLoading(bool allowLoading) override { _addressableLoader->AllowLoading(allowLoading); }

 private:
  static constexpr auto MissingThemeIdentifierError = "Theme Identifier is Null or WhiteSpace";
  void RequireTheme() const;

  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  std::string _activeThemeIdentifier;
};

}  // namespace Ombrel::ThemeService
