#include "host/core/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace Host {

FolderLock::FolderLock(const Files::Path& folder)
    : _descriptor(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
  while (flock(_descriptor, LOCK_EX) != 0 && errno == EINTR) continue;
}

FolderLock::~FolderLock() { close(_descriptor); }

}  // namespace Host
