#pragma once

#include <filesystem>
#include <vector>

#include "sample/platform/Reply.h"

namespace Sample {

// Serves the files of some folders as one tree, and nothing outside them.
class ContentNetwork {
 public:
  explicit ContentNetwork(std::vector<std::filesystem::path> folders) : _folders(std::move(folders)) {}

  Reply Serve(const std::filesystem::path& path) const;

 private:
  std::vector<std::filesystem::path> _folders;
};

}  // namespace Sample
