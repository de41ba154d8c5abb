#include "host/core/Mapping.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Host::Files {

Mapping::Mapping(const Path& file) {
  int descriptor = open(file.c_str(), O_RDONLY | O_CLOEXEC);
  struct stat facts{};
  void* start = nullptr;
  if (descriptor >= 0 && fstat(descriptor, &facts) == 0 && facts.st_size > 0)
    start = mmap(nullptr, facts.st_size, PROT_READ, MAP_PRIVATE, descriptor, 0);
  auto reason = std::generic_category().message(errno);
  if (descriptor >= 0) close(descriptor);
  if (descriptor < 0 || start == MAP_FAILED) throw IOException(Format("{0} can't be read: {1}", file.string(), reason));
  if (start) _bytes = {static_cast<const char*>(start), static_cast<std::size_t>(facts.st_size)};
}

Mapping::~Mapping() {
  if (!_bytes.empty()) munmap(const_cast<char*>(_bytes.data()), _bytes.size());
}

void Mapping::Rest() const {
  if (!_bytes.empty()) madvise(const_cast<char*>(_bytes.data()), _bytes.size(), MADV_DONTNEED);
}

}  // namespace Host::Files
