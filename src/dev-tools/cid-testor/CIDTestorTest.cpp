#include "dev-tools/cid-testor/ReadingCIDTestorToolGlobals.h"
#include "host/storage/Preferences.h"

namespace Ombrel::DevTools {
namespace {

using namespace Host;
using testing::ElementsAre, testing::SizeIs, testing::StartsWith;

struct CIDTestorTest : Host::Testing::HostTest {
  static int Mark(const std::string& ending) { return The<Preferences>().Int("CIDTestingToolPlayerPref_" + ending); }
  static std::string List() { return The<Preferences>().Text("CIDTestingToolPlayerPref_List", "none"); }
};

TEST_F(CIDTestorTest, ItMarksAllButTheBannedIdsAndClearsThoseToo) {
  ReadingCIDTestorToolGlobals::SetupPlayerPrefs();
  Restart();
  EXPECT_THAT((std::array{Mark("Active"), Mark("40974"), Mark("List40974")}), ElementsAre(1, 1, 1));
  EXPECT_FALSE(The<Preferences>().Has("CIDTestingToolPlayerPref_48620"));
  EXPECT_THAT(List(), StartsWith("40974,40975,40976,"));
  EXPECT_THAT(Split(List(), ','), SizeIs(400));
  auto log = TakeLog();
  ASSERT_THAT(log, SizeIs(44 + 3));
  EXPECT_EQ(log[0], "Removing - 44622 because it is not compadible with CID testor.");
  EXPECT_EQ(log[45], "CIDs to test: [" + List() + "]");

  ReadingCIDTestorToolGlobals::ClearPlayerPrefs();
  EXPECT_THAT((std::array{Mark("Active"), Mark("40974"), Mark("List48620")}), ElementsAre(0, 0, -1));
  EXPECT_EQ(List(), "");
  EXPECT_THAT(TakeLog(), ElementsAre("CID Test Cleared."));
}

}  // namespace
}  // namespace Ombrel::DevTools
