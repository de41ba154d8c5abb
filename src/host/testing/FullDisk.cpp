/*
 * Lowers the process's soft file size limit, with SIGXFSZ ignored so that writes fail instead of
 * ending it.
 */
#include "host/testing/FullDisk.h"

namespace Host::Testing {

FullDisk::FullDisk(rlim_t room) {
  getrlimit(RLIMIT_FSIZE, &_limitBefore);
  rlimit limit{room, _limitBefore.rlim_max};
  setrlimit(RLIMIT_FSIZE, &limit);
}

FullDisk::~FullDisk() {
  setrlimit(RLIMIT_FSIZE, &_limitBefore);
  std::signal(SIGXFSZ, _handlerBefore);
}

}  // namespace Host::Testing
