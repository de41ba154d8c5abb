#include "host/assets/Resources.h"
#include "host/scene/Responses.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre, testing::HasSubstr, testing::ThrowsMessage;

struct Paint : Asset {
  static void Describe(Description<Paint>& d) { d.Field("shade", &Paint::Shade); }
  Color Shade;
};

struct Hinge : Component {
  static void Describe(Description<Hinge>& d) { d.OnePerObject().Field("turns", &Hinge::Turns); }
  int Turns = 0;
};

struct Door : Component {
  static void Describe(Description<Door>& d) {
    d.Requires<Hinge>()
        .Field("width", &Door::Width)
        .Field("others", &Door::Others)
        .Field("paint", &Door::Coat)
        .Field("spare", &Door::Spare)
        .Field("onOpen", &Door::OnOpen)
        .Method("Widen", &Door::Widen);
  }
  void OnCreated() override { Log::Info("{0} created", Owner().Name()); }
  void Widen(float by) { Width += by; }

  float Width = 1;
  std::vector<Ref<Door>> Others;
  Shared<Paint> Coat;
  TemplateOf<Hinge> Spare;
  Responses OnOpen;
};

struct TemplateTest : Testing::HostTest {
  TemplateTest() {
    TypeRegistry::Add<Door, Hinge, Paint>();
    AddContent("paints/Red.asset.json", R"({"type": "Host.Paint", "shade": "#F00"})");
    AddContent("House.template.json", R"({
      "components": [{"type": "Host.Door", "width": 2, "paint": "Red", "others": ["Floor/Room"],
                      "onOpen": [{"target": "Floor/Room", "method": "Widen"}, {"method": "Widen", "argument": 10}]}],
      "children": [{"name": "Floor", "children": [{"name": "Room", "components": [{"type": "Host.Door", "others": ["../..", "/", ""]}]}]}]})");
  }
  Shared<Template> Load(const std::string& name) { return The<Resources>().Load<Template>(name); }
};

TEST_F(TemplateTest, ACopyIsWholeAndRefersToItself) {
  auto house = Load("House");
  EXPECT_EQ(house->Root().Get<Door>()->Width, 2);
  auto first = house->Copy(), second = first->Copy(first->Find("Floor"), {.Position = Vector3(1, 2, 3)});
  EXPECT_THAT(TakeLog(),
              ElementsAre("House(Clone) created", "Room created", "House(Clone)(Clone) created", "Room created"));

  auto front = second->Get<Door>(), back = second->Find("Floor/Room")->Get<Door>();
  EXPECT_THAT(back->Others, ElementsAre(front, front, back));
  EXPECT_EQ(front->Coat, The<Resources>().Load<Paint>("paints/Red"));
  EXPECT_EQ(front->Coat->Shade, (Color{1, 0, 0, 1}));
  EXPECT_EQ(second->Position(), Vector3(1, 2, 3));
  EXPECT_EQ(second->GetAll()[0], second->Add<Hinge>());

  front->OnOpen.Invoke(0.5);
  EXPECT_EQ(front->Width, 12);
  EXPECT_EQ(back->Width, 1.5f);
  EXPECT_EQ(first->Get<Door>()->Width, 2);
}

TEST_F(TemplateTest, OneTemplateBuildsOnAnother) {
  auto street = Spawn(R"({"layer": "UI", "children": [
    {"name": "Villa", "template": "House", "components": [{"type": "Host.Hinge", "turns": 3}], "children": [
      {"name": "Floor", "children": [{"name": "Room", "components": [{"type": "Host.Door", "width": 7, "spare": "House"}]}]},
      {"name": "Garden"}]}]})");
  EXPECT_EQ(Find("Villa")->ChildCount(), 2);
  EXPECT_EQ(Find<Hinge>("Villa")->Turns, 3);
  EXPECT_EQ(Find<Door>("Villa")->Others[0]->Width, 7);
  EXPECT_EQ(Find("Room")->Layer().Name(), "UI");
  EXPECT_EQ(Find<Door>("Room")->Spare.Copy()->Turns, 0);

  auto hut = Spawn(R"({"template": "House", "children": [{"name": "Floor/Room", "active": false}]})");
  EXPECT_FALSE(hut->Find("Floor/Room")->IsActive());
  EXPECT_ANY_THROW(Spawn(R"({"template": "House", "children": [{"name": "Floor/Attic"}]})"));
}

TEST_F(TemplateTest, AFaultNamesFileAndPlaceAndLeavesNothing) {
  AddContent("Bare.template.json", "{}");
  const std::pair<const char*, const char*> faults[] = {
      {R"({"type": "Host.Window"})", "components[0]: no type is registered as \"Host.Window\""},
      {R"({"type": "Host.Paint"})", "components[0]: Host.Paint is no Host.Component"},
      {R"({"type": "Host.Door", "height": 1})", "components[0].height: Host.Door has no such field"},
      {R"({"type": "Host.Door", "width": "1"})", "components[0].width: a number was expected, not this string"},
      {R"({"type": "Host.Door", "others": ["", "Attic"]})", "components[0].others[1]: there is no object at \"Attic\""},
      {R"({"type": "Host.Door", "others": [".."]})", "components[0].others[0]: \"Bad\" has no Host.Door"},
      {R"({"type": "Host.Door", "paint": "House"})", "components[0].paint: there is no Host.Paint \"House\""},
      {R"({"type": "Host.Door", "spare": "Bare"})", "components[0].spare: the template \"Bare\" has no Host.Hinge"},
      {R"({"type": "Host.Door", "spare": "Bad"})", "components[0].spare: "},
      {R"({"type": "Host.Door", "onOpen": [{"method": "Slam"}]})",
       "components[0].onOpen: no component of \"\" has a method \"Slam\""},
  };
  for (auto [component, message] : faults) {
    AddContent("Bad.template.json", Format(R"({{"children": [{{"components": [{0}]}}]}})", component));
    EXPECT_THAT([&] { Load("Bad")->Copy(); },
                ThrowsMessage<JsonError>(HasSubstr(std::string("Bad.template.json: children[0].") + message)));
  }
  EXPECT_EQ(The<Scenes>().Current().Root().ChildCount(), 0);
  EXPECT_FALSE(Load("Missing"));
}

}  // namespace
}  // namespace Host
