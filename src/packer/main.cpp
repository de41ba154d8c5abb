#include <cstdio>

#include "content/BuiltInContent.h"
#include "host/assets/Packer.h"
#include "host/assets/Resources.h"
#include "host/frame/Game.h"
#include "packer/AllTypes.h"

using namespace Host;

constexpr auto Usage = R"(lumora-pack OUT FOLDER...

Loads every asset of the folders, which are one content together, and says what is wrong with it.
If nothing is, it writes OUT/catalog.json and its bundles.
)";

int main(int argc, char** argv) {
  if (argc < 3) {
    std::fputs(Usage, stderr);
    return 2;
  }
  try {
    RegisterAllTypes();
    Game game;
    The<Resources>().AddFolders(Ombrel::BuiltInContent());
    Packer({argv + 2, argv + argc}).WriteTo(argv[1]);
  } catch (const std::exception& error) {
    fmt::print(stderr, "{0}\n", error.what());
    return 1;
  }
}
