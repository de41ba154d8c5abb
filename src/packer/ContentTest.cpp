// The build packs an activity only when its files change. These tests see whether they still fit the code.
#include "content/BuiltInContent.h"
#include "host/assets/Resources.h"
#include "host/core/Text.h"
#include "host/testing/HostTest.h"
#include "packer/ActivityPacker.h"
#include "sample/lessons/Lessons.h"

namespace Ombrel {
namespace {

using namespace Host;
using Names = std::vector<std::string>;

// The app's own content is added first, since an activity's files may refer to it. The parameter
// is an activity's name, or "shared/" and a subject's.
struct ContentTest : Host::Testing::HostTest, testing::WithParamInterface<std::string> {
  ContentTest() { The<Resources>().AddFolders(BuiltInContent()); }

  // One failure for each problem, so that a single run shows them all.
  static void ExpectNone(const std::vector<std::string>& problems) {
    for (auto& problem : problems) ADD_FAILURE() << problem;
  }
};

// A build of some activities lacks the types of the others' subjects.
Names Contents() {
  Names names = Sample::Lessons::OfProject().Activities();
  // The names are gathered while tests are registered, outside any test. With the error code, a
  // missing folder yields no subjects instead of an exception.
  std::error_code none;
  auto shared = ActivityContent::Roots::OfProject().Written / "shared/content";
  for (auto& folder : std::filesystem::directory_iterator(shared, none))
    if (folder.is_directory() && Sample::Lessons::AreAllBuilt())
      names.push_back("shared/" + folder.path().filename().string());
  return names;
}

TEST_F(ContentTest, EveryFileOfTheAppLoads) { ExpectNone(Packer(BuiltInContent()).Problems()); }

TEST_P(ContentTest, EveryFileLoads) {
  if (!GetParam().starts_with("shared/")) return ActivityPacker(GetParam()).Check();

  auto subject = Files::Path(GetParam()).filename().string();
  auto content = ActivityContent::OfSubjects({subject});
  auto parcels = content.AllParcels();
  // Switches on the subject's own parcels and leaves the others as they were. The slash keeps
  // "tiles" from matching a folder such as "tiles-big".
  for (auto& [name, parcel] : parcels) parcel.IsWanted |= parcel.Entries.front().Path.starts_with(subject + "/");
  ExpectNone(content.Oddities);
  ExpectNone(Packer(parcels).Problems());
}

// GoogleTest allows only letters, digits and underscores here: "shared/box-art" becomes
// "shared_box_art".
INSTANTIATE_TEST_SUITE_P(Of, ContentTest, testing::ValuesIn(Contents()),
                         [](auto& info) { return Replace(Replace(info.param, "-", "_"), "/", "_"); });

}  // namespace
}  // namespace Ombrel
