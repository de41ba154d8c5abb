#pragma once
#include <string>

#include "host/assets/AssetBundle.h"
#include "host/assets/Bundle.h"
#include "host/tasks/Task.h"

namespace Host {

// Brings one bundle into the `BundleCache`, for those who ask once a frame. It is under way from the start, and
// done at once if the cache has that version.
class AssetBundleRequest final : public Object {
 public:
  explicit AssetBundleRequest(Bundle bundle);

  bool IsDone() const { return _fetch.IsDone(); }
  float Progress() const;  // 0 to 1
  void Abort();            // it is done with an error within a frame

  // Of one that is done.
  std::string ErrorText() const;     // empty if the file came whole
  Shared<AssetBundle> Open() const;  // none after an error, or if the file is no bundle

 private:
  Bundle _bundle;
  Task<Error> _fetch;
};

}  // namespace Host
