#pragma once
#include <string_view>

#include "host/core/Files.h"

namespace Host::Files {

// A file's bytes without a place in our own memory: the system fetches them as they are read. They stay as they are
// when the file is replaced or deleted.
class Mapping {
 public:
  explicit Mapping(const Path& file);  // an IOException that names it if it can't be read
  ~Mapping();
  Mapping(const Mapping&) = delete;

  std::string_view Bytes() const { return _bytes; }
  void Rest() const;  // gives back what was fetched; it comes again when it is read

 private:
  std::string_view _bytes;
};

}  // namespace Host::Files
