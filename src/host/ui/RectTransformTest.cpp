#include "host/ui/RectTransform.h"

#include "host/testing/HostTest.h"

namespace Host {
namespace {

struct RectTransformTest : Testing::HostTest {
  // A child with these fields in a hidden parent that reaches from (0, 0) to (400, 200).
  Ref<RectTransform> Child(std::string_view fields) {
    auto parent = Spawn(Format(R"({{"active": false,
      "components": [{{"type": "Host.RectTransform", "anchor": "bottom-left", "size": [400, 200]}}],
      "children": [{{"components": [{{"type": "Host.RectTransform" {0}}}]}}]}})",
                               fields));
    return parent->Child(0)->Get<RectTransform>();
  }
  static Vector4 Box(const Ref<RectTransform>& rect) {
    auto bounds = rect->PixelBounds(nullptr);
    return {bounds.Min, bounds.Size};
  }
};

TEST_F(RectTransformTest, ShortHandsPlaceItAlsoInCopies) {
  const std::pair<const char*, Vector4> cases[]{
      {"", {0, 0, 400, 200}},
      {R"(, "size": [100, 50])", {150, 75, 100, 50}},
      {R"(, "margin": [10, 20, 30, 40])", {10, 40, 360, 140}},
      {R"(, "anchor": "top-right", "size": [100, 50], "margin": [10, 20])", {290, 130, 100, 50}},
      {R"(, "anchor": "stretch-bottom", "size": [0, 50], "margin": 10)", {10, 10, 380, 50}},
      {R"(, "anchor": "left", "pivot": [0.5, 0], "size": [100, 50], "position": [5, 5])", {-45, 105, 100, 50}},
      {R"(, "anchor": [0.25, 0, 0.5, 0.5])", {100, 0, 100, 100}},
  };
  for (auto [fields, box] : cases) {
    auto rect = Child(fields);
    EXPECT_EQ(Box(rect), box) << fields;
    EXPECT_EQ(Box(rect->Parent()->Owner().Copy()->Child(0)->Get<RectTransform>()), box) << fields;
  }
  EXPECT_THROW(Child(R"(, "anchor": "middle")"), JsonError);
}

TEST_F(RectTransformTest, WritingOneThingKeepsTheOtherNumbers) {
  auto rect = Child(R"(, "size": [100, 50], "position": [10, 0])");
  rect->SetAnchors({0, 0}, {1, 0});
  rect->SetPivot({0, 0});
  EXPECT_EQ(Box(rect), Vector4(10, 0, 500, 50));

  rect->SetSize(Axis::Horizontal, 300);
  rect->Parent()->SetSize({500, 200});
  EXPECT_EQ(rect->SizeDelta(), Vector2(-100, 50));
  EXPECT_EQ(rect->Width(), 400);

  rect->SetPivot({0.3f, 0.7f});
  rect->SetOffsetMin({0.1f, -1234.567f});
  rect->SetOffsetMax({777.7f, 0.3f});
  EXPECT_EQ(rect->OffsetMin(), Vector2(0.1f, -1234.567f));
  EXPECT_EQ(rect->OffsetMax(), Vector2(777.7f, 0.3f));
}

TEST_F(RectTransformTest, FollowsItsObjectAndItsParent) {
  auto rect = Child(R"(, "anchor": "top-left", "size": [100, 50])");
  auto home = rect->Owner().Parent();
  rect->Owner().SetPosition({30, 150, 0});
  EXPECT_EQ(rect->AnchoredPosition(), Vector2(30, -50));

  auto other = Spawn(R"({"position": [1000, 0, 0], "components": [{"type": "Host.RectTransform", "size": [20, 20]}]})");
  rect->Owner().SetParent(other);
  EXPECT_EQ(Box(rect), Vector4(30, 100, 100, 50));
  EXPECT_EQ(rect->AnchoredPosition(), Vector2(-960, 140));

  rect->Owner().SetParent(home, Keep::LocalPose);
  EXPECT_EQ(Box(rect), Vector4(-960, 290, 100, 50));
}

}  // namespace
}  // namespace Host
