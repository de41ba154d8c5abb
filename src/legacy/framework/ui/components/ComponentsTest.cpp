/*
 * Runs the pooled list, the event adapter and the flexible grid in small spawned scenes. The list
 * tests scroll with a finger or by position and read which item names the few pooled objects
 * carry, in sibling order. The grid test compares cell sizes and corners with a table, and the
 * adapter test compares the order of logged events.
 */
#include "host/testing/Finger.h"
#include "host/ui/Canvas.h"
#include "host/ui/CanvasGroup.h"
#include "legacy/framework/ui/components/FlexibleGridLayoutGroup.h"
#include "legacy/framework/ui/components/PooledScrollRect.h"

using namespace Host;
using namespace Ombrel::UIServices::V1::Components;
using namespace Ombrel::UIServices::V1::Interfaces::Components::PooledScrollRect;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Names each item after its index.
struct Numbers : Object, virtual IPooledScrollRectDataModelProvider<>, virtual IPooledScrollRectItemMutator {
  explicit Numbers(int count) : Count(count) {}
  int NumItems() const override { return Count; }
  // Refusing an index outside the list is part of the contract: the list offers such indices at
  // its ends and leaves the object where it was on false.
  bool MutateItem(SceneObject& item, int index) override {
    if (index < 0 || index >= Count) return false;
    item.SetName(std::to_string(index));
    return true;
  }
  int Count;
};

// Items of 90 with gaps of 10, in a viewport of 500.
class PooledScrollRectTest : public Host::Testing::HostTest {
 protected:
  // The directions are spliced into the ScrollView's fields, which is why the other braces of the
  // JSON are doubled.
  void AddList(std::string_view directions = R"("vertical": true)") {
    AddContent("Item.template.json", R"({"components": [{"type": "Host.RectTransform", "size": [90, 90]}]})");
    Spawn(Format(
        R"({{"components": [{{"type": "Host.Canvas", "referenceSize": [0, 0]}}, {{"type": "Host.CanvasRaycaster"}}],
      "children": [{{"name": "List", "children": [{{"name": "Content", "components": [{{"type": "Host.RectTransform"}}]}}],
        "components": [{{"type": "Host.RectTransform", "size": [500, 500]}}, {{"type": "Host.Image"}},
          {{"type": "Host.ScrollView", "content": "Content", "edges": "Clamped", "inertia": false, {0}}},
          {{"type": "Ombrel.UIServices.V1.Components.PooledScrollRect", "_itemObjectTemplate": "Item", "_itemSpacing": 10}}]}}]}})",
        directions));
    List = Find<PooledScrollRect>("List");
  }
  void Show(int count) {
    auto numbers = Make<Numbers>(count);
    // The mutator goes first, because SetModelProvider builds the items at once on a list that has
    // started and needs the mutator for it. A new list starts during the steps below.
    List->ItemMutator = numbers;
    List->SetModelProvider(numbers);
    Step(2);
  }
  // The distance must not be zero, since normalize would divide by its length.
  void Drag(Vector2 pixels) {
    Host::Testing::Finger finger(*this);
    finger.Press(Find("List"));
    finger.MoveBy(glm::normalize(pixels) * 12.f);
    finger.MoveBy(pixels, 30);
    finger.Release();
  }
  void Resize(float height) { Find<RectTransform>("List")->SetSize(Axis::Vertical, height); }
  std::string Items() {
    Lines names;
    for (auto& item : Find("Content")->Children()) names.push_back(item->Name());
    return Format("{0}", fmt::join(names, " "));
  }

  Ref<PooledScrollRect> List;
};

TEST_F(PooledScrollRectTest, SixObjectsShowFiftyItemsFromEndToEnd) {
  AddList();
  int made = 0;
  List->ItemInstantiated.Add([&](auto, auto) { ++made; });
  Show(50);
  // Five items of 100, gap included, fill the viewport of 500, and one more covers the partly
  // visible ones.
  EXPECT_EQ(Items(), "0 1 2 3 4 5");
  EXPECT_EQ(Find<RectTransform>("Content")->Height(), 5000);
  // Item 3 starts at 300 and is 90 long; y grows upwards, so its lower edge is at -390.
  EXPECT_EQ(Find<RectTransform>("3")->OffsetMin().y, -390);

  Drag({0, 250});
  // Items 0 and 1 end at 90 and 190, before the view's start at about 250, and become 6 and 7.
  EXPECT_EQ(Items(), "2 3 4 5 6 7");
  for (int i = 0; i < 15; ++i) Drag({0, 300});
  // Scrolling stops at 5000 - 500 = 4500. Item 44 ends at 4490, out of view, but the index 50 it
  // is offered is refused, so it stays in front.
  EXPECT_EQ(Items(), "44 45 46 47 48 49");
  EXPECT_EQ(Find<RectTransform>("49")->OffsetMax().y, -4900);
  Drag({0, -250});
  EXPECT_EQ(Items(), "42 43 44 45 46 47");
  EXPECT_EQ(made, 6);
}

TEST_F(PooledScrollRectTest, AJumpPastAllItemsBeginsAtTheFirstVisibleOneAndANewModelAtTheTop) {
  AddList(R"("vertical": false, "horizontal": true)");
  Show(50);
  // Half of the scroll range of 4500 is 2250, or 22.5 items, which rounds to the even 22. The far
  // end would begin at 45 but is held back to 50 - 6 = 44, so that six items remain to show.
  for (auto [position, items] :
       {std::pair(0.5f, "22 23 24 25 26 27"), {1.f, "44 45 46 47 48 49"}, {0.f, "0 1 2 3 4 5"}}) {
    Find<ScrollView>("List")->SetPosition(Axis::Horizontal, position);
    Step(2);
    EXPECT_EQ(Items(), items);
  }
  Drag({-250, 0});
  EXPECT_EQ(Items(), "2 3 4 5 6 7");
  Show(3);
  EXPECT_EQ(Items(), "0 1 2");
}

TEST_F(PooledScrollRectTest, AViewportThatGrowsAtTheEndGetsItsNewItemsInFront) {
  AddList();
  Show(10);
  Resize(200);
  EXPECT_EQ(Items(), "0 1 2");
  for (int i = 0; i < 4; ++i) Drag({0, 250});
  EXPECT_EQ(Items(), "7 8 9");
  Resize(400);
  // A view of 400 needs five objects. Nothing follows item 9, so the two new ones become 6 and
  // then 5, each placed in front.
  EXPECT_EQ(Items(), "5 6 7 8 9");
}

TEST_F(PooledScrollRectTest, AListWaitsForItsMutatorAndItsModel) {
  AddList();
  Step();
  // The mutator is checked first, so the missing model isn't reported as well.
  EXPECT_THAT(TakeLog(), ElementsAre("PooledScrollRect: Item mutator is not set"));
  Resize(300);
  List->SetModelProvider(Make<Numbers>(9));
  EXPECT_EQ(Items(), "");
  Show(9);
  EXPECT_EQ(Items(), "0 1 2 3");
}

TEST_F(PooledScrollRectTest, AListThatScrollsBothWaysIsRefused) {
  // Vertical scrolling is on by default, so this line turns on both.
  AddList(R"("horizontal": true)");
  Show(9);
  // The second call must neither build items nor log the refusal again.
  Show(9);
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("ScrollRect must be either vertical or horizontal")));
  EXPECT_EQ(Items(), "");
}

using UiComponentsTest = Host::Testing::HostTest;

TEST_F(UiComponentsTest, TheAdapterTellsWhatBecomesOfItsRectangle) {
  auto canvas = Spawn(R"({"components": [{"type": "Host.Canvas"}, {"type": "Host.CanvasGroup"}], "children": [
    {"name": "Shelf", "components": [{"type": "Host.RectTransform"}]},
    {"name": "Card", "components": [{"type": "Host.RectTransform", "size": [10, 10]}]}]})");
  auto adapter = Find("Card")->Add<UIElementEventAdapter>();
  // The text is captured by value, as the inner function outlives the call that made it.
  auto note = [](std::string text) { return [text](auto, auto) { Log::Info(text); }; };
  adapter->BeforeTransformParentChanged.Add(note("leaving"));
  adapter->TransformParentChanged.Add(note("moved"));
  adapter->CanvasGroupChanged.Add(note("group"));
  adapter->CanvasHierarchyChanged.Add(note("canvas"));
  adapter->RectTransformDimensionsChange.Add(note("resized"));

  Find("Card")->SetParent(Find("Shelf"));
  adapter->Rectangle().SetSize({20, 20});
  canvas->Get<CanvasGroup>()->SetEnabled(false);
  canvas->Get<Canvas>()->SetEnabled(false);
  EXPECT_THAT(TakeLog(), ElementsAre("leaving", "moved", "resized", "group", "canvas"));
}

TEST_F(UiComponentsTest, AFlexibleGridStretchesItsCellsAndCountsFromItsCorner) {
  struct Case {
    std::string Fields;
    int Children;
    std::string Cells;  // the size of one, and the upper left corner of each
  };
  // Two columns with a gap of 10 in a width of 200 give (200 - 10) / 2 = 95. The fifth child of a
  // two by two grid lands in a third row at 110, below the rectangle. From the lower right, three
  // children fill both rows, but a single one uses one cell and so sits at 0,0. With padding 5 and
  // one row in use, 100 - 40 leaves 60, and centering puts 30 of it above.
  for (auto& [fields, children, cells] :
       std::vector<Case>{{R"("m_NumRows": 2)", 5, "95x45: 0,0 105,0 0,55 105,55 0,110"},
                         {R"("m_StartCorner": "LowerRight")", 3, "95x45: 105,55 0,55 105,0"},
                         {R"("m_StartCorner": "LowerRight")", 1, "95x45: 0,0"},
                         {R"("m_StartCorner": "UpperRight", "m_StartAxis": "Vertical")", 3, "95x45: 105,0 105,55 0,0"},
                         {R"("padding": 5, "align": "center")", 2, "90x40: 5,30 105,30"},
                         {R"("m_NumRows": 0, "m_NumColumns": -1)", 2, "200x100: 0,0 0,110"},
                         {R"("m_NumRows": 0)", 0, ""}}) {
    auto grid = Spawn(Format(R"({{"components": [{{"type": "Host.RectTransform", "size": [200, 100]}},
      {{"type": "Ombrel.UIServices.V1.Components.FlexibleGridLayoutGroup", "m_Spacing": [10, 10], {0}}}]}})",
                             fields));
    for (int i = 0; i < children; ++i) Spawn(R"({"components": [{"type": "Host.RectTransform"}]})", grid);
    Step();

    std::string seen;
    for (auto& child : grid->Children()) {
      auto cell = child->Get<RectTransform>();
      if (seen.empty()) seen = Format("{0}x{1}:", cell->Width(), cell->Height());
      // Offsets from the top are negative downwards; the absolute value gives the distance and
      // keeps a zero from printing as "-0".
      seen += Format(" {0},{1}", cell->OffsetMin().x, std::abs(cell->OffsetMax().y));
    }
    EXPECT_EQ(seen, cells) << fields;
  }
}

}  // namespace
