#pragma once

#include <chrono>
#include <filesystem>
#include <functional>
#include <ostream>
#include <vector>

#include "sample/lessons/Lessons.h"

namespace Sample {

// How a Platform is set up.
struct Options {
  std::filesystem::path AccountsFile = SAMPLE_FOLDER "/accounts.json";

  // They must outlive the Platform.
  const Sample::Lessons* Lessons = &Sample::Lessons::OfProject();
  // The lessons or activities that the hub gets; with none, all.
  std::vector<std::string> Offered = {};

  // Laid over each other as the content network's root; the first that has a file serves it.
  std::vector<std::filesystem::path> ContentFolders = {};

  // Keeps sign-ins, picture passwords and progress between runs. Without it they last as long as the Platform.
  std::filesystem::path MemoryFile = {};

  // Gets one line for each request: method, path, status.
  std::ostream* Log = nullptr;

  // Called on the server's threads.
  std::function<std::chrono::system_clock::time_point()> Now = std::chrono::system_clock::now;
};

}  // namespace Sample
