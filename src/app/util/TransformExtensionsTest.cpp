/*
 * Follows paths from the root of a small tree whose first slot is inactive, and checks when a
 * missing component is added.
 */
#include "app/util/TransformExtensions.h"

#include "host/testing/HostTest.h"

namespace Ombrel::KeldraUtilities::TransformExtensions {
namespace {

using namespace Host;

struct Bell : Component {};

struct TransformExtensionsTest : Host::Testing::HostTest {
  Ref<SceneObject> Root = Spawn(R"({"name": "Root", "children": [
    {"name": "Slot1", "active": false, "children": [{"name": "B"}]}, {"name": "Title"}, {"name": "Slot2"}]})");
};

TEST_F(TransformExtensionsTest, FollowsPathsThroughInactiveObjects) {
  // "Slot1/X/B" fails at X and stays none to the end. ".." gives none because the root has no
  // parent.
  std::pair<const char*, const char*> cases[] = {{"Slot1/B", "B"}, {"Slot1/../Slot2", "Slot2"}, {"Slot1//B", "B"},
                                                 {"", "none"},     {"Slot1/X/B", "none"},       {"..", "none"}};
  for (auto [path, name] : cases) {
    auto found = FindInactiveByPath(Root, path);
    EXPECT_EQ(found ? found->Name() : "none", name) << path;
  }
  EXPECT_EQ(GetChildren(Root, "Slot"), (std::vector{Find("Slot1"), Find("Slot2")}));
}

TEST_F(TransformExtensionsTest, AddsAMissingComponentOnlyWhenAsked) {
  Ref<Bell> bell;
  EXPECT_FALSE(TryGetReference(Root, bell, "Title"));
  auto added = GetReference<Bell>(Root, "Title", true);
  ASSERT_TRUE(TryGetReference(Root, bell, "Title"));
  // Both are the same component, so the look-up has found the one that was added.
  EXPECT_EQ(bell, added);
  EXPECT_EQ(GetReference<SceneObject>(Root), Root);
}

}  // namespace
}  // namespace Ombrel::KeldraUtilities::TransformExtensions
