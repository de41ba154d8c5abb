#include "host/ui/Layout.h"

#include "host/testing/HostTest.h"
#include "host/text/Label.h"
#include "host/ui/LayoutGroup.h"
#include "host/ui/SizeFitter.h"

namespace Host {
namespace {

using Boxes = std::vector<Vector4>;

struct LayoutTest : Testing::HostTest {
  // 300 by 200, with three children of 50 by 40; the middle one has these hints.
  Ref<SceneObject> Group(std::string_view group, std::string_view hints = "") {
    constexpr auto cell = R"({"type": "Host.RectTransform", "size": [50, 40]})";
    return Spawn(Format(R"({{
      "components": [{{"type": "Host.RectTransform", "anchor": "top-left", "size": [300, 200]}}, {0}],
      "children": [{{"components": [{1}]}}, {{"components": [{1}, {{"type": "Host.LayoutHints" {2}}}]}},
                   {{"components": [{1}]}}]}})",
                        group, cell, hints));
  }
  // Left, top, width and height of each active child.
  static Boxes Placed(const Ref<SceneObject>& group) {
    Boxes boxes;
    for (auto& child : group->Children()) {
      auto bounds = child->Get<RectTransform>()->PixelBounds(nullptr);
      if (child->IsActive()) boxes.emplace_back(bounds.Min.x, -bounds.Max().y, bounds.Size);
    }
    return boxes;
  }
};

TEST_F(LayoutTest, GroupsPlaceTheirChildren) {
  const std::tuple<const char*, const char*, Boxes> cases[]{
      {R"({"type": "Host.RowLayout", "spacing": 10, "align": "center"})",
       "",
       {{65, 80, 50, 40}, {125, 80, 50, 40}, {185, 80, 50, 40}}},
      {R"({"type": "Host.RowLayout", "padding": 10})",
       R"(, "growX": 1, "height": 70)",
       {{10, 10, 50, 40}, {60, 10, 180, 70}, {240, 10, 50, 40}}},
      {R"({"type": "Host.RowLayout"})", R"(, "width": 900)", {{0, 0, 50, 40}, {50, 0, 200, 40}, {250, 0, 50, 40}}},
      {R"({"type": "Host.RowLayout", "childWidth": "Own"})",
       R"(, "width": 900)",
       {{0, 0, 50, 40}, {50, 0, 50, 40}, {100, 0, 50, 40}}},
      {R"({"type": "Host.ColumnLayout", "childWidth": "Fill", "align": "bottom"})",
       R"(, "ignored": true)",
       {{0, 120, 300, 40}, {125, 80, 50, 40}, {0, 160, 300, 40}}},
      {R"({"type": "Host.GridLayout", "cellSize": [120, 60], "spacing": [20, 10], "align": "top"})",
       "",
       {{20, 0, 120, 60}, {160, 0, 120, 60}, {20, 70, 120, 60}}},
      {R"({"type": "Host.GridLayout", "cellSize": [30, 30], "rows": 2})",
       "",
       {{0, 0, 30, 30}, {0, 30, 30, 30}, {30, 0, 30, 30}}},
  };
  for (auto& [json, hints, boxes] : cases) {
    auto group = Group(json, hints);
    Step();
    EXPECT_EQ(Placed(group), boxes) << json;
  }
}

TEST_F(LayoutTest, FollowsHidingOrderAndSizeInTheNextFrameOrWhenForced) {
  auto row = Group(R"({"type": "Host.RowLayout"}, {"type": "Host.SizeFitter", "width": true})", R"(, "width": 80)");
  Step();
  row->Child(0)->SetActive(false);
  Step();
  EXPECT_EQ(Placed(row), (Boxes{{0, 0, 80, 40}, {80, 0, 50, 40}}));
  row->Child(2)->SetSiblingIndex(0);
  Step();
  EXPECT_EQ(Placed(row), (Boxes{{0, 0, 50, 40}, {50, 0, 80, 40}}));
  row->Child(0)->Get<RectTransform>()->SetSize(Axis::Horizontal, 10);
  Step();
  EXPECT_EQ(row->Get<RectTransform>()->Width(), 90);

  row->SetActive(false);
  row->Child(1)->SetActive(true);
  The<Layout>().RebuildNow(*row->Get<RectTransform>());
  EXPECT_EQ(row->Get<RectTransform>()->Width(), 140);
}

TEST_F(LayoutTest, ANestedTextGetsTheHeightForItsFinalWidth) {
  auto page = Spawn(R"({
    "components": [{"type": "Host.RectTransform", "size": [240, 0]}, {"type": "Host.ColumnLayout", "padding": 10},
                   {"type": "Host.SizeFitter", "height": true}],
    "children": [{"components": [{"type": "Host.ColumnLayout", "padding": 10}],
                  "children": [{"components": [{"type": "Host.Label", "text": "Cat"}]}]}]})");
  Step();
  auto label = page->GetBelow<Label>();
  label->SetText("The cat sat on the mat and had a nap");
  Step();
  EXPECT_EQ(label->Rectangle().Width(), 200);
  EXPECT_GT(label->Boxes().Lines().size(), 2);
  EXPECT_NEAR(page->Get<RectTransform>()->Height(), label->Boxes().Bounds().Size.y + 40, 0.1);
}

TEST_F(LayoutTest, ARowMakesRoomForAChildThatFitsItself) {
  auto row = Group(R"({"type": "Host.RowLayout", "childWidth": "Own"})", R"(, "width": 80)");
  row->Child(1)->Add<SizeFitter>()->SetFits(Axis::Horizontal, true);
  Step();
  EXPECT_EQ(Placed(row), (Boxes{{0, 0, 50, 40}, {50, 0, 80, 40}, {130, 0, 50, 40}}));
}

struct CountingGroup : LayoutGroup {
  static void Describe(Description<CountingGroup>& d) { d.Bases<LayoutGroup>(); }
  LayoutSize MeasureItems(Axis axis) override {
    Calls.push_back("measure " + NameOf(axis));
    return {};
  }
  void Arrange(Axis axis) override {
    Calls.push_back("arrange " + NameOf(axis));
    for (auto& item : Items()) PlaceItem(*item, axis, 0, 77);
  }
  std::vector<std::string> Calls;
};

TEST_F(LayoutTest, WorksOnceAndOnlyAfterAChange) {
  auto object = Group(R"({"type": "Host.Mask"})");
  auto group = object->Add<CountingGroup>();
  Step(5);
  EXPECT_EQ(group->Calls, (Lines{"measure Horizontal", "arrange Horizontal", "measure Vertical", "arrange Vertical"}));

  group->SetPadding({});
  object->SetLocalPosition({5, 5, 0});
  Step();
  EXPECT_EQ(group->Calls.size(), 4);
  group->SetPadding({.Left = 1});
  Step();
  EXPECT_EQ(group->Calls.size(), 8);
}

}  // namespace
}  // namespace Host
