#pragma once

#include "host/Host.h"
#include "host/core/Files.h"

namespace Ombrel {

// Makes a run of the host into Lumora. A `Game` must exist for all but reading the command line.
struct Program {
  static constexpr auto Name = "Lumora";
  static const char* const Usage;

  static std::optional<Program> FromCommandLine(const std::vector<std::string>& words);  // none if they make no sense

  // Blanks the link in the program's own arguments: its code or token could be read in the list of processes.
  void EraseLink(char** words) const;

  void Introduce() const;  // tells the host the app's name, version and folders
  void Boot() const;       // after that: content, error reports, and the boot scene
  static void Finish();    // gives the last reports a moment to leave; whoever opens the app now starts a new run

  Host::Files::Path DataFolder, CacheFolder, RuntimeFolder;
  std::vector<Host::Files::Path> OverlayFolders;  // laid over the app's content, the last on top
  std::string Link;                               // that the app was opened with
};

}  // namespace Ombrel
