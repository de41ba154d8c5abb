#include "app/testing/AppTest.h"
#include "host/assets/Assets.h"
#include "host/looks/SpriteRenderer.h"
#include "presentation/timeline/OnCompleteSignalHandler.h"
#include "presentation/timeline/rehydration/TimelineObjectTemplateRehydrator.h"

namespace Ombrel::TimelineImporter {
namespace {

using namespace Host;
using Rehydrator = Services::TimelineObjectTemplateRehydrator;
using testing::Contains, testing::DoubleNear, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

const std::string Components = R"({"SerializedComponents": [
  {"Type": "Host.SpriteRenderer, Lumora", "Path": "A/Missing"},
  {"type": "Host.SpriteRenderer, Lumora, Version=1", "path": "A/B", "data": {"sortingOrder": 7}, "Other": 1}]})";
const std::string Signals = R"({"Signals": [{"Time": 1.0, "AddressableKey": "OnCompleteSignal"}]})";

struct TimelineRehydrationTest : Ombrel::Testing::AppTest {
  TimelineRehydrationTest() {
    Services().Bind<Rehydrator>();
    AddContent("waf/labels.json", R"({"*": ["r1", "wa_2"]})");
    AddContent("waf/OnCompleteSignal.asset.json", R"({"type": "Host.Signal"})");
    AddContent("waf/TimelineObject.template.json", R"({
      "components": [
        {"type": "Host.TimelinePlayer", "autoPlay": false, "timeline": {"length": 2, "tracks": [
          {"keys": {"A:position.x": [[0, 0], [2, 4]]}},
          {"type": "Host.ActivationTrack", "name": "Switch", "target": "A", "clips": [{"start": 0}]},
          {"tracks": [{"markers": [[0.5, "Other"]]}]}]}},
        {"type": "Ombrel.TimelineSignals.OnCompleteSignalHandler"}],
      "children": [{"name": "A", "children": [{"name": "B"}]}]})");
  }

  void AddNewData() {
    AddContent("waf/RehydratedData.json",
               R"({"ComponentsData": )" + Components + R"(, "SignalTrackDatas": )" + Signals + "}");
  }

  const Labels Round{"r1", Constants::TimelineAddressableLabels::WrongAnswerFeedback(2)};
  Ref<SceneObject> LoadObject() {
    return Await(Get<Rehydrator>()->LoadAndInstantiateAddressableObjectTemplate("TimelineObject", Round));
  }

  std::vector<double> CompletionsOfAPlay(const Ref<SceneObject>& instance) {
    auto player = instance->Get<TimelinePlayer>();
    auto times = std::make_shared<std::vector<double>>();
    instance->Get<TimelineSignals::OnCompleteSignalHandler>()->SignalListener.Add(
        [=] { times->push_back(player->Time().count()); });
    player->Play();
    Await(player->UntilStopped());
    return *times;
  }

  bool IsSwitchBound(const Ref<SceneObject>& instance) {
    auto player = instance->Get<TimelinePlayer>();
    return bool(player->Binding(*player->Timeline()->FindTrack("Switch")));
  }
};

TEST_F(TimelineRehydrationTest, EachLoadGetsItsComponentsAndCompletesOnce) {
  AddNewData();
  AddContent("waf/ComponentsData.json", "{}");
  AddContent("waf/TimelineData.json", "{}");
  auto kept = Load<Template>("TimelineObject");

  for (int load = 0; load < 2; ++load) {
    auto instance = LoadObject();
    EXPECT_EQ(instance->Find("A/B")->Get<SpriteRenderer>()->SortingOrder, 7);
    EXPECT_THAT(CompletionsOfAPlay(instance), ElementsAre(DoubleNear(1, 0.001)));
    EXPECT_EQ(instance->Find("A")->LocalPosition().x, 4);
    EXPECT_FALSE(IsSwitchBound(instance));

    instance->Destroy();
    EXPECT_EQ(The<Assets>().LoadCount(*kept), 2);
    Await(Get<Rehydrator>()->ReleaseLoadedAssetsLoaded());
    EXPECT_EQ(The<Assets>().LoadCount(*kept), 1);
  }
}

TEST_F(TimelineRehydrationTest, TheOldFormatServesWhenTheNewIsUnreadable) {
  AddContent("waf/RehydratedData.json", "{broken");
  AddContent("waf/ComponentsData.json", Components);
  AddContent("waf/TimelineData.json", Signals);
  auto instance = LoadObject();

  EXPECT_THAT(TakeLog(), Contains(HasSubstr("via <b>old</b> structure")));
  EXPECT_TRUE(instance->Find("A/B")->Get<SpriteRenderer>());
  EXPECT_THAT(CompletionsOfAPlay(instance), ElementsAre(DoubleNear(1, 0.001)));
}

TEST_F(TimelineRehydrationTest, HalfOfTheOldFormatLeavesTheInstanceAlone) {
  AddContent("waf/ComponentsData.json", Components);
  auto instance = LoadObject();

  EXPECT_THAT(TakeLog(), ElementsAre("Skipping rehydration"));
  EXPECT_FALSE(instance->Find("A/B")->Get<SpriteRenderer>());
  EXPECT_TRUE(IsSwitchBound(instance));
}

TEST_F(TimelineRehydrationTest, AnInstanceThatGoesDuringTheLoadIsNotWarnedOf) {
  AddContent("waf/ComponentsData.json", Components);
  auto instance = Load<Template>("TimelineObject")->Copy();
  auto rehydration = Get<Rehydrator>()->RehydrateSceneObject(instance, Round);
  instance->Destroy();
  Await(rehydration);
  EXPECT_THAT(TakeLog(), IsEmpty());
}

TEST_F(TimelineRehydrationTest, DataReachesNeitherOtherTypesNorOtherObjects) {
  auto outsider = Spawn(R"({"name": "Outsider"})");
  auto instance = Load<Template>("TimelineObject")->Copy();
  Await(Get<Rehydrator>()->RehydrateSceneObject(instance, R"({"SerializedComponents": [
    {"Type": "System.Shell, Lumora", "Path": ""}, {"Type": "Host.Signal, Lumora", "Path": ""},
    {"Type": "Host.SpriteRenderer, Lumora", "Path": "../Outsider"},
    {"Type": "Host.SpriteRenderer, Lumora", "Path": ""}]})",
                                                "{}", Round));

  EXPECT_THAT(TakeLog(LogLevel::Warning), ElementsAre(HasSubstr("System.Shell"), HasSubstr("Host.Signal")));
  EXPECT_THAT(outsider->GetAll(), IsEmpty());
  EXPECT_TRUE(instance->Get<SpriteRenderer>());
}

TEST_F(TimelineRehydrationTest, FailsWithoutItsSignalOrItsTimeline) {
  auto rehydrator = Get<Rehydrator>();
  auto instance = Load<Template>("TimelineObject")->Copy();
  EXPECT_ANY_THROW(
      Await(rehydrator->RehydrateSceneObject(instance, {}, Data::SignalTrackDatas{{{1, "NoSuchSignal"}}}, Round)));
  EXPECT_THROW(Await(rehydrator->RehydrateSceneObject(Spawn("{}"), "{}", Signals, Round)), InvalidOperationException);
}

TEST_F(TimelineRehydrationTest, ARecordOfALiveComponentRebuildsIt) {
  auto original = Load<Template>("TimelineObject")->Copy()->Find("A/B")->Add<SpriteRenderer>();
  original->Color = {1, 0, 0, 1};
  auto record = Read<Data::ComponentData>(ParseJson(Data::ComponentData(*original).ToString()));

  auto instance = Load<Template>("TimelineObject")->Copy();
  Await(Get<Rehydrator>()->RehydrateSceneObject(instance, Data::ComponentsData{{record}}, {}, Round));
  EXPECT_EQ(instance->Find("A/B")->Get<SpriteRenderer>()->Color, original->Color);
}

}  // namespace
}  // namespace Ombrel::TimelineImporter
