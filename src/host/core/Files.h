#pragma once
#include <filesystem>
#include <string>

// Whole files. Every failure is an IOException that names the file.
namespace Host::Files {

using Path = std::filesystem::path;

std::string Read(const Path& file);

}  // namespace Host::Files
