#pragma once
#include <map>
#include <set>

#include "host/assets/AssetFormat.h"
#include "host/core/Event.h"
#include "host/frame/Facility.h"

namespace Host {

// The assets in memory: one object for each file and format, whichever way it was asked for.
class LoadedAssets final : public Facility {
 public:
  bool Has(const Files::Path& file, const AssetFormat& format) const;
  Shared<Asset> Get(const Files::Path& file, const AssetFormat& format, const References& links);

  Event<const Shared<Asset>&> Added;  // just read from its file

  // From now on each lives only as long as somebody else holds it, or until it is asked for again.
  void LetGo();
  std::multimap<Files::Path, Ref<Asset>> InMemory() const;
  void Forget(const Files::Path& folder);  // the files below it are read anew, whoever holds their assets

  // Which files a file has named while it was read, and those in turn.
  void NoteLink(const Files::Path& file, const Files::Path& named) { _links[file].insert(named); }
  std::set<Files::Path> LinkedFrom(const Files::Path& file) const;

 private:
  struct Entry {
    Ref<Asset> Known;
    Shared<Asset> Kept;
    bool IsBeingRead = false;
  };

  std::map<std::pair<Files::Path, const AssetFormat*>, Entry> _entries;
  std::map<Files::Path, std::set<Files::Path>> _links;
};

}  // namespace Host
