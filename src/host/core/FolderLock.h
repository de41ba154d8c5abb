#pragma once
#include "host/core/Files.h"

namespace Host {

// Lets one program at a time change what it has read in a folder; another waits meanwhile. A folder that can't be
// locked stops nobody.
class FolderLock {
 public:
  explicit FolderLock(const Files::Path& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

 private:
  int _descriptor;
};

}  // namespace Host
