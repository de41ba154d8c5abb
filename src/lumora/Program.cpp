/*
 * Turns the command line into a `Program` value and carries it through a run. `FromCommandLine`
 * collects folders and link, `Introduce` copies them to the host's `Application`, `Boot` stacks
 * the content folders and opens the first scene, and `Finish` closes the link channel before it
 * waits for transfers. Settings folders come before those of `--content` in one list, and that
 * order decides which file wins.
 */
#include "lumora/Program.h"

#include <malloc.h>

#include "Version.h"
#include "content/BuiltInContent.h"
#include "dev-tools/setup/DeveloperToolsInstaller.h"
#include "host/assets/Resources.h"
#include "host/device/DeepLinks.h"
#include "host/device/UserFolders.h"
#include "host/frame/Application.h"
#include "host/reporting/ErrorReports.h"
#include "host/scene/Scenes.h"
#include "host/web/Web.h"

namespace Ombrel {

using namespace Host;

const char* const Program::Usage = R"(lumora [--data FOLDER] [--content FOLDER]... [LINK]
  --data FOLDER     keep the sign-in and downloads here, instead of in ~/.local/share/lumora and ~/.cache/lumora
  --content FOLDER  lay these files over the app's own: other settings, say
  LINK              a single-sign-on link; if Lumora is running already, it goes there)";

constexpr Duration TimeForLastReports = 2s;
constexpr int SmallestBlockGivenBack = 256 * 1024;

// Settings for this machine, and over them those of this user. A program that runs from the build folder ignores both.
static std::vector<Files::Path> SettingsFolders(const UserFolders& user) {
  if (!IsInstalled()) return {};
  std::vector<Files::Path> folders{"/etc/lumora", user.Settings};
  std::error_code ignored;
  // With an error code, `is_directory` answers false for a missing or unreadable folder instead of
  // throwing, so such a folder just drops out.
  std::erase_if(folders, [&](auto& folder) { return !std::filesystem::is_directory(folder, ignored); });
  return folders;
}

std::optional<Program> Program::FromCommandLine(const std::vector<std::string>& words) {
  UserFolders user("lumora");
  Program program{.DataFolder = user.Data,
                  .CacheFolder = user.Cache,
                  .RuntimeFolder = user.Runtime,
                  .OverlayFolders = SettingsFolders(user)};
  for (std::size_t i = 0; i < words.size(); ++i) {
    // A `--data` or `--content` as the last word has no value. It then falls through to the final
    // branch, as an unknown option or a second link does, and the whole line is refused.
    bool hasValue = i + 1 < words.size();
    if (words[i] == "--data" && hasValue)
      program.DataFolder = program.CacheFolder = words[++i];
    else if (words[i] == "--content" && hasValue)
      program.OverlayFolders.emplace_back(words[++i]);
    else if (!words[i].starts_with('-') && program.Link.empty())
      program.Link = words[i];
    else
      return std::nullopt;
  }
  return program;
}

void Program::EraseLink(char** words) const {
  // The list must end in a null pointer, as `argv` does. Spaces of the same length overwrite the
  // word in place, while `Link` keeps its own copy for `Boot`.
  for (; *words; ++words)
    if (*words == Link) std::fill_n(*words, Link.size(), ' ');
}

void Program::Introduce() const {
  auto& application = The<Application>();
  application.ProductName = Name;
  application.Identifier = "org.example.lumora";
  application.Version = LumoraVersion;
  application.DataFolder = DataFolder;
  application.CacheFolder = CacheFolder;
  application.RuntimeFolder = RuntimeFolder;
}

void Program::Boot() const {
  // Pictures come and go on several threads. Left to itself, the allocator would keep their memory for each thread.
  mallopt(M_MMAP_THRESHOLD, SmallestBlockGivenBack);
  // Blocks from 256 KiB up are mapped singly and go back to the system when freed. Smaller ones
  // share at most two arenas, however many threads there are.
  mallopt(M_ARENA_MAX, 2);

  auto& resources = The<Resources>();
  resources.AddFolders(BuiltInContent());
  for (auto& folder : OverlayFolders) resources.AddFolder(folder);
  The<ErrorReports>();  // reads its options
  // Set before the scene opens, so that whatever the scene starts can already find the link.
  The<DeepLinks>().LaunchAddress = Link;

  auto scene = resources.Load<SceneTemplate>("Boot");
  if (!scene) throw IOException("The content has no boot scene");
  The<Scenes>().Open(*scene);
  DevTools::DeveloperToolsInstaller::InstallIfEnabled(The<Scenes>().AppServices());
}

// Links go first: a start during the wait then finds nobody to take its link, instead of handing
// it to a run that is ending.
void Program::Finish() {
  The<DeepLinks>().Dispose();
  The<Web>().WaitForTransfers(TimeForLastReports);
}

}  // namespace Ombrel
