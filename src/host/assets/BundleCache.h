#pragma once
#include <map>

#include "host/assets/Bundle.h"
#include "host/frame/Facility.h"
#include "host/tasks/Task.h"
#include "host/web/WebRequest.h"

namespace Host {

// The bundles on this device, each unpacked into a folder by its name, version and checksum. A bundle is
// there whole or not at all.
class BundleCache final : public Facility {
 public:
  bool Has(const Bundle& bundle);
  Files::Path FolderOf(const Bundle& bundle) const;
  bool Holds(const Files::Path& file) const;  // then it may be cut short at any moment: never map it
  bool HasRoom() const;                       // for the bundles of an activity

  // Downloads, tests and stores it, unless it is there. Who asks meanwhile shares the download. Every
  // failure is an IOException that names the address.
  Task<> Fetch(Bundle bundle);
  float Progress(const Bundle& bundle);  // 0 to 1
  void Abort(const Bundle& bundle);      // its download fails

  void Store(const Bundle& bundle, std::string_view bytes);  // one that somebody else has fetched
  void ClearOtherVersions(const Bundle& bundle);

 private:
  struct Download {
    Shared<WebRequest> Request;
    TaskSource<> End;
  };

  using Folders = std::map<Files::Path, std::filesystem::file_time_type>;

  Task<> Store(Bundle bundle, Shared<WebRequest> request);
  static Folders FoldersIn(const Files::Path& folder);  // and itself

  std::map<Files::Path, Download> _downloads;
  // Those that this run has tested, with all their folders: a folder's time changes when somebody deletes a file in it.
  std::map<Files::Path, Folders> _whole;
};

}  // namespace Host
