#include <cstdlib>

#include "content/ActivityContent.h"
#include "content/BuiltInContent.h"
#include "host/Types.h"
#include "host/assets/Resources.h"
#include "host/frame/Chance.h"
#include "host/frame/Game.h"
#include "preview/PictureSheet.h"
#include "preview/Preview.h"
#include "preview/Scenery.h"

using namespace Host;
using namespace Ombrel;

constexpr auto Usage = R"(tools/preview CONTENT KEY [STEP]...

Opens the scene or template KEY without the app's code, follows the steps, and saves pictures in build/pictures/KEY.
CONTENT is ACTIVITY, ACTIVITY/LESSON, ACTIVITY/films, shared/SUBJECT or "app"; several are joined by commas.
)";

static void AddContent(const std::string& name) {
  auto first = name.substr(0, name.find('/'));
  auto rest = first == name ? "" : name.substr(first.size() + 1);
  if (first == "shared")
    AddSharedContent({rest});
  else if (rest == "films")
    AddFilmsContent(first);
  else if (first != "app")
    AddActivityContent(first, rest);
}

static std::vector<Files::Path> Show(const Files::Path& folder, const std::vector<std::string>& words) {
  Game game;
  The<Chance>().Seed(1);
  auto& resources = The<Resources>();
  resources.AddFolders(BuiltInContent());
  for (auto& name : Split(words.at(0), ',')) AddContent(name);
  for (auto catalogues = resources.Catalogues(); auto& each : catalogues)
    resources.Add(SceneryOf(*each, folder / ".scenery"));

  Preview preview(folder, [&] { game.Step(Duration(1.0 / 60)); });
  preview.Add(words.at(1));
  preview.Do({words.begin() + 2, words.end()});
  if (preview.Pictures.empty()) preview.Save(folder.filename());
  return preview.Pictures;
}

// lumora-preview FOLDER CONTENT KEY [STEP]...
int main(int argc, char** argv) {
  if (argc < 4) {
    fmt::print(stderr, "{0}\n{1}\n", Usage, Preview::Steps);
    return EXIT_FAILURE;
  }
  try {
    RegisterHostTypes();
    auto folder = Files::Path(argv[1]) / Files::Path(argv[3]).filename();
    auto pictures = Show(folder, {argv + 2, argv + argc});
    if (pictures.size() > 1) {
      SavePictureSheet(pictures, folder / "sheet.png");
      pictures.push_back(folder / "sheet.png");
    }
    for (auto& picture : pictures) fmt::print("{0}\n", picture.string());
  } catch (const std::exception& error) {
    fmt::print(stderr, "{0}\n", error.what());
    return EXIT_FAILURE;
  }
}
