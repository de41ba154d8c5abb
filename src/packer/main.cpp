/*
 * Runs one packing job from the command line. The types and the built-in content are made known
 * first, then the activity's lessons are checked, and only if that throws nothing are the results
 * written. The rule for the build comes last, so an error in any earlier step leaves it unwritten
 * and ends with 1, while a wrong number of arguments ends with 2.
 */
#include <cstdio>

#include "content/BuiltInContent.h"
#include "host/assets/Resources.h"
#include "host/core/Text.h"
#include "host/frame/Game.h"
#include "packer/ActivityPacker.h"
#include "packer/AllTypes.h"
#include "sample/lessons/Lessons.h"

using namespace Host;

constexpr auto Usage = R"(lumora-pack ACTIVITY NETWORK [RULE.d]

Loads every asset that the lessons of activities/ACTIVITY need, and says what is wrong with them.
If nothing is, it writes their catalogues and bundles into the folder NETWORK, and for the build
a rule that RULE depends on the files that were read.
)";

static void WriteRule(const Files::Path& file, const std::vector<Files::Path>& sources) {
  auto escaped = [](const Files::Path& path) { return Replace(path.string(), " ", "\\ "); };
  auto rule = escaped(Files::Path(file).replace_extension()) + ":";
  for (auto& source : sources) rule += " \\\n  " + escaped(source);
  Packer::Publish(file, rule + "\n");
}

int main(int argc, char** argv) {
  if (argc < 3 || argc > 4) {
    std::fputs(Usage, stderr);
    return 2;
  }
  try {
    RegisterAllTypes();
    Game game;
    The<Resources>().AddFolders(Ombrel::BuiltInContent());
    Sample::Lessons::OfProject().Check(argv[1]);
    Ombrel::ActivityPacker packer(argv[1]);
    packer.WriteTo(argv[2]);
    if (argc == 4) WriteRule(argv[3], packer.Sources());
  } catch (const std::exception& error) {
    fmt::print(stderr, "{0}\n", error.what());
    return 1;
  }
}
