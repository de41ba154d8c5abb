#pragma once
#include <sys/resource.h>

#include <csignal>

namespace Host::Testing {

// While it lives, writing fails where a file would grow beyond `room` bytes.
class FullDisk {
 public:
  explicit FullDisk(rlim_t room);
  ~FullDisk();
  FullDisk(const FullDisk&) = delete;
  FullDisk& operator=(const FullDisk&) = delete;

 private:
  rlimit _limitBefore{};
  void (*_handlerBefore)(int) = std::signal(SIGXFSZ, SIG_IGN);
};

}  // namespace Host::Testing
