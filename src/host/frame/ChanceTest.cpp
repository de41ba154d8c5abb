/*
 * Checks scripted draws, the form of a Guid, seeded draws and that a restart repeats them.
 */
#include "host/frame/Chance.h"

#include "host/testing/HostTest.h"

namespace Host {
namespace {

using ChanceTest = Testing::HostTest;

TEST_F(ChanceTest, DrawsAreScriptedFirstThenSeededAndWithinTheirRange) {
  auto& chance = The<Chance>();
  chance.Script({2, 0.3, 9});
  EXPECT_EQ(chance.Int(0, 3), 2);
  EXPECT_EQ(chance.Float(0, 0.3f), 0.3f);
  // Int(0, 9) gives at most 8, so 9 throws. It has left the script all the same, and the calls
  // below use the engine.
  EXPECT_THROW(chance.Int(0, 9), OutOfRangeException);

  auto guid = chance.Guid();
  EXPECT_THAT(guid, testing::MatchesRegex("[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}"));
  std::set<int> drawn;
  for (int i = 0; i < 100; ++i) drawn.insert(chance.Int(-1, 2));
  EXPECT_EQ(drawn, (std::set{-1, 0, 1}));

  Restart();
  EXPECT_EQ(The<Chance>().Guid(), guid);
}

}  // namespace
}  // namespace Host
