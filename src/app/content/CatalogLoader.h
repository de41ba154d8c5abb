#pragma once
#include <map>
#include <string>
#include <vector>

#include "app/content/CatalogExceptions.h"
#include "app/content/CatalogInstance.h"

namespace Ombrel::ApplicationContentLoading {

// Adds content catalogues by their address or file, and removes them. Loads of one address are counted,
// and the last unload removes it. A list goes one by one, and ends at its first failure.
class CatalogLoader final : public Host::Object {
 public:
  // Of two loads of a new address that overlap, the later to end fails and does not count.
  Host::Task<> LoadCatalog(std::string path, bool sharedCatalog = false, Host::CancelToken cancellationToken = {});
  Host::Task<> LoadCatalogs(std::vector<std::string> paths, bool sharedCatalog = false,
                            Host::CancelToken cancellationToken = {});
  Host::Task<> LoadCatalogFile(const Host::Files::Path& fileInfo, bool sharedCatalog = false,
                               Host::CancelToken cancellationToken = {});
  Host::Task<> LoadCatalogFiles(std::vector<Host::Files::Path> fileInfos, bool sharedCatalog = false,
                                Host::CancelToken cancellationToken = {});
  // Every "*.json" directly in it.
  Host::Task<> LoadCatalogDirectory(Host::Files::Path directoryInfo, bool sharedCatalog = false,
                                    Host::CancelToken cancellationToken = {});

  Host::Task<> UnloadCatalog(std::string path, bool sharedCatalog = false, Host::CancelToken cancellationToken = {});
  Host::Task<> UnloadCatalog(const CatalogInstance& catalogInstance, bool sharedCatalog = false,
                             Host::CancelToken cancellationToken = {});
  Host::Task<> UnloadCatalogs(std::vector<std::string> paths, bool sharedCatalogs = false,
                              Host::CancelToken cancellationToken = {});

  // It has been fetched, so that a load of it can't fail, and only waits while the cache lacks some of its bundles.
  bool Knows(const std::string& path) const { return _availableCatalogs.contains(path); }

  void Dispose() override;

 private:
  Host::Task<> Fetch(std::string path, bool sharedCatalog, Host::CancelToken token);

  std::map<std::string, CatalogInstance> _availableCatalogs;
};

}  // namespace Ombrel::ApplicationContentLoading
