/*
 * Offers the app one place to load assets by key or by location, to look up locations, and to
 * release or forbid loads. The work itself is done by the implementation object that it is built
 * with, while this class holds the cancel source for the loads. Releasing and forbidding are
 * separate: the first gives back handles, the second cancels loads and refuses new ones.
 */
#pragma once
#include "app/asset-loader/AddressableLoaderImp.h"
#include "app/asset-loader/IAddressableLoader.h"

namespace Ombrel::AddressableLoadingFramework::Loaders {

// The shared loader, one for the whole run. It logs nothing: every failure is that of the task.
class AddressableLoader final : public Host::Object, public virtual IAddressableLoader {
 public:
  static void Describe(Host::Description<AddressableLoader>& d) { d.Bases<IAddressableLoader>(); }
  explicit AddressableLoader(Host::Shared<Core::AddressableLoaderImp> addressableLoaderImp)
      : _addressableLoaderImp(std::move(addressableLoaderImp)) {}

  Host::Task<Host::Shared<Host::Asset>> LoadByKey(const Host::TypeInfo* type, std::string addressableKey,
                                                  Host::Labels labels, Host::MergeMode mergeMode,
                                                  Persistence persistence) override;
  Host::Task<Host::Shared<Host::Asset>> LoadAt(const Host::TypeInfo* type, Host::AssetLocation location,
                                               Persistence persistence) override;
  Host::Task<Host::AssetLocations> Locate(const Host::TypeInfo* type, Host::Labels labels,
                                          Host::MergeMode mergeMode) override;
  void ReleaseNonPersistentAssets() override { _addressableLoaderImp->ReleaseNonPersistentAssets(); }
  void AllowLoading(bool allowLoading) override;

  // Releases the same assets as the call above, without cancelling loads under way.
  void Dispose() override { _addressableLoaderImp->Dispose(); }

 private:
  Host::Shared<Core::AddressableLoaderImp> _addressableLoaderImp;
  // Replaced whenever loading is allowed, so it governs only the loads begun since then.
  Host::CancelSource _loading;
};

}  // namespace Ombrel::AddressableLoadingFramework::Loaders
