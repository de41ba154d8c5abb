#include "host/frame/Application.h"
#include "host/scene/Installer.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

struct Power : Object {
  void Dispose() override { Log::Info("power off"); }
};

struct PowerInstaller : Installer {
  static void Describe(Description<PowerInstaller>& d) { d.Field("fails", &PowerInstaller::Fails); }
  void InstallBindings(Container& container) override {
    if (Fails) throw Exception("no power today");
    container.Bind<Power>().AtStart();
  }
  bool Fails = false;
};

// Logs its callbacks, and does in each what the test has set.
struct Lamp : Component {
  static void Describe(Description<Lamp>& d) { d.Field("label", &Lamp::Label).Inject(&Lamp::Supply); }

  void Note(const std::string& callback) {
    Log::Info(Label + " " + callback);
    if (auto action = Actions[callback]) action();
  }
  void OnCreated() override { Note(Supply ? "created" : "created without power"); }
  void OnEnabled() override { Note("enabled"); }
  void OnStart() override { Note("start"); }
  void OnDisabled() override { Note("disabled"); }
  void OnDestroyed() override { Note("destroyed"); }
  void OnApplicationPause(bool isPaused) override { Note(isPaused ? "paused" : "resumed"); }

  Task<> Glow() {
    co_await Delay(50ms);
    co_await NextFrame();
    Log::Info("{0} glows in frame {1}", Label, The<Frames>().Number());
  }

  std::string Label;
  Injected<Power> Supply;
  std::map<std::string, std::function<void()>> Actions;
};

struct Ticker : Lamp {
  static void Describe(Description<Ticker>& d) { d.Bases<Lamp>(); }
  void OnUpdate() override { Note("update"); }
  void OnLateUpdate() override { Note("late"); }
};

struct ComponentTest : Testing::HostTest {
  ComponentTest() { TypeRegistry::Add<Lamp, PowerInstaller>(); }

  void OpenRoom() {
    OpenScene(R"({"objects": [
      {"name": "Parent", "components": [{"type": "Host.Lamp", "label": "parent"}, {"type": "Host.PowerInstaller"}],
       "children": [{"name": "Child", "active": false, "components": [{"type": "Host.Lamp", "label": "child"}]}]}]})");
  }
  template <class T>
  Ref<T> Put(std::string label, std::map<std::string, std::function<void()>> actions = {}) {
    Services().Bind<Power>().IfUnbound();
    return SceneObject::Create(label)->Add<T>([&](T& lamp) {
      lamp.Label = label;
      lamp.Actions = actions;
    });
  }
};

TEST_F(ComponentTest, LivesFromItsSceneFileToBeyondItsDestruction) {
  OpenRoom();
  EXPECT_THAT(TakeLog(), ElementsAre("parent created", "parent enabled"));
  auto parent = Find<Lamp>("Parent"), child = Find<Lamp>("Child");
  parent->Glow().Forget();
  child->Owner().SetActive(true);
  EXPECT_THAT(TakeLog(), ElementsAre("child created", "child enabled"));

  StepFor(20ms);
  EXPECT_THAT(TakeLog(), ElementsAre("parent start", "child start"));
  parent->Owner().Destroy();
  EXPECT_FALSE(parent);
  EXPECT_TRUE(child);
  EXPECT_FALSE(The<Scenes>().Find<Lamp>());
  EXPECT_EQ(parent->Label, "parent");

  Step(3);
  EXPECT_THAT(TakeLog(), ElementsAre("parent disabled", "parent destroyed", "child disabled", "child destroyed",
                                     "parent glows in frame 4"));
  EXPECT_THROW(*parent, MissingReferenceException);
  EXPECT_THROW(*child, MissingReferenceException);
}

TEST_F(ComponentTest, AFrameHasItsFixedOrder) {
  Put<Ticker>("a", {{"update", [&] { Put<Ticker>("b"); }}});
  for (auto phase : MembersOf<Phase>()) The<Frames>().On(phase).Add([=] { Log::Info(NameOf(phase)); });
  TakeLog();
  Step(1, 20ms);
  EXPECT_THAT(TakeLog(), ElementsAre("Outside", "Pointers", "FixedUpdate", "Bodies", "a start", "a update", "b created",
                                     "b enabled", "Update", "Tweens", "b start", "Animators", "Timelines", "Media",
                                     "a late", "b late", "LateUpdate", "Layout", "Output", "EndOfFrame"));
}

TEST_F(ComponentTest, WhoIsSwitchedOffMissesTheUpdateAndWhoIsDestroyedDoesNot) {
  auto first = Put<Ticker>("first"), off = Put<Ticker>("off"), doomed = Put<Ticker>("doomed");
  Step();
  first->Actions["update"] = [&] {
    off->SetEnabled(false);
    doomed->Destroy();
    throw Exception("oops");
  };
  TakeLog();
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("first update", "off disabled", "Host.Exception: oops", "doomed update",
                                     "first late", "doomed late", "doomed disabled", "doomed destroyed"));
  EXPECT_THAT(Find("doomed")->GetAll(), IsEmpty());
}

TEST_F(ComponentTest, OneThatFailsAtItsCreationNeverRuns) {
  auto broken = Put<Ticker>("broken", {{"created", [] { throw Exception("oops"); }}});
  Step(2);
  broken->Owner().DestroyNow();
  EXPECT_THAT(TakeLog(), ElementsAre("broken created", "Host.Exception: oops", "broken destroyed"));
}

TEST_F(ComponentTest, AnOpenedSceneReplacesAllButSurvivors) {
  Put<Lamp>("survivor")->Owner().SurviveSceneLoads();
  OpenRoom();
  TakeLog();
  OpenScene(R"({"objects": [{"components": [{"type": "Host.Lamp", "label": "next"}]}]})");
  EXPECT_THAT(TakeLog(), ElementsAre("parent disabled", "parent destroyed", "child destroyed", "power off",
                                     "next created", "next enabled"));
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("survivor start", "next start"));
}

TEST_F(ComponentTest, ASceneThatFailsEarlyLeavesTheOldOneAndLateAnEmptyOne) {
  OpenRoom();
  TakeLog();
  EXPECT_THROW(OpenScene(R"({"objects": [{"components": [{"type": "Host.PowerInstaller", "fails": true}]}]})"),
               Exception);
  EXPECT_TRUE(Find("Parent"));
  EXPECT_THAT(TakeLog(), IsEmpty());

  EXPECT_THAT([&] { OpenScene(R"({"objects": [{"components": [{"type": "Host.Lamp"}]}]})"); },
              testing::ThrowsMessage<InvalidOperationException>(HasSubstr("Nothing is bound as Host.Power")));
  EXPECT_EQ(The<Scenes>().Current().Root().ChildCount(), 0);
}

TEST_F(ComponentTest, InTheBackgroundNoFrameRunsAndTheGapIsNotMadeUp) {
  Put<Ticker>("a");
  TakeLog();
  The<Application>().SetPaused(false);
  The<Application>().SetPaused(true);
  Step(5);
  The<Application>().SetPaused(false);
  EXPECT_THAT(TakeLog(), ElementsAre("a paused", "a resumed"));
  Step(1, 100s);
  EXPECT_EQ(The<Frames>().Time(), Frames::LongestFrame);
}

}  // namespace
}  // namespace Host
