/*
 * Checks that contexts are found, inherited from and torn down in the right order, and how
 * components get their services. Each test opens contexts on new scene objects and reads results
 * from injected fields or from the log. ShellContext supplies the bindings, and GameContext only
 * inherits them, so it needs a living ShellContext.
 */
#include "legacy/framework/ioc/Context.h"

#include "host/testing/HostTest.h"
#include "legacy/framework/ioc/SceneObjectExtensions.h"

using namespace Host;
using namespace Ombrel;
using Ioc::Context;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct Score : Object {
  void Dispose() override { Log::Info("score disposed"); }
  int Points = 3;
};

struct Board : Component {
  static void Describe(Description<Board>& d) { d.Mark(Injects<&Board::Points>()); }
  // Notes that injection has not happened yet at this point.
  void OnCreated() override { WasCreatedEmpty = !Points; }
  void OnDestroyed() override { Log::Info("board had {0}", Points ? Points->Points : 0); }
  Injected<Score> Points;
  bool WasCreatedEmpty = false;
};

struct Lamp : Component {
  static void Describe(Description<Lamp>& d) { d.Mark(Constructor<&Lamp::Create>()); }
  // A marked static factory decides itself where its component goes: on a new child of the target.
  static Ref<Lamp> Create(Ref<SceneObject> target, Injected<IContainer>) {
    return SceneObject::Create("Bulb", target)->Add<Lamp>();
  }
};

struct Right;
struct Left : Component {
  static void Describe(Description<Left>& d);
  Injected<Right> Other;
};
struct Right : Component {
  static void Describe(Description<Right>& d) { d.Mark(Injects<&Right::Other>()); }
  Injected<Left> Other;
};
void Left::Describe(Description<Left>& d) { d.Mark(Injects<&Left::Other>()); }

struct ShellContext : Context {
  void OnSetupBindings() override {
    Container().Bind<Score>().AsSingleton();
    Container().Bind<Board>();
    Container().Bind<Lamp>();
    Container().Bind<Left>().AsSingleton();
    Container().Bind<Right>().AsSingleton();
  }
  // Resolving here proves that the container outlives this call.
  void OnContextDestroyed() override { Log::Info("shell ends with {0}", Container().Resolve<Score>()->Points); }
};

struct LargerShellContext : ShellContext {};

struct GameContext : Context {
  void OnSetupBindings() override { Inherit<ShellContext>(); }
};

class LegacyContextTest : public Host::Testing::HostTest {
 protected:
  template <class T>
  Ref<T> Open() {
    return SceneObject::Create("Context")->Add<T>();
  }
};

TEST_F(LegacyContextTest, IsFoundByItsExactClassFirstAndElseByABase) {
  auto larger = Open<LargerShellContext>();
  EXPECT_EQ(Context::GetContext<ShellContext>(), larger);
  // The lookup by type information takes the exact class only, so the subclass doesn't count.
  EXPECT_FALSE(Context::GetContext(TypeInfo::Of<ShellContext>()));

  auto shell = Open<ShellContext>();
  EXPECT_EQ(Context::GetContext<ShellContext>(), shell);
  // No context is of exactly this class, so the oldest one that fits is given.
  EXPECT_EQ(Context::GetContext<Context>(), larger);
}

TEST_F(LegacyContextTest, InheritsOnlyFromALiveContext) {
  auto shell = Open<ShellContext>();
  auto game = Open<GameContext>();
  EXPECT_EQ(game->Container().Resolve<Score>().Get(), shell->Container().Resolve<Score>().Get());

  // The first GameContext has to go too, or the next would fail as a duplicate before it tried to
  // inherit.
  game->DestroyNow();
  shell->DestroyNow();
  Open<GameContext>();
  EXPECT_THAT(TakeLog(LogLevel::Error),
              ElementsAre(HasSubstr("Context instance doesn't exist for Context to Inherit: ShellContext")));
}

TEST_F(LegacyContextTest, ADuplicateFailsAndLeavesTheFirstAlone) {
  auto first = Open<ShellContext>();
  Open<ShellContext>()->DestroyNow();

  // The error is the only line: ending the duplicate neither runs the shell's farewell nor takes
  // the first off the list.
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Duplicate key exists for Context type: ShellContext")));
  EXPECT_EQ(Context::GetContext<ShellContext>(), first);
}

TEST_F(LegacyContextTest, ComponentsThatGoAfterItStillReachItsServices) {
  auto shell = Open<ShellContext>();
  Ref<Board> board = shell->Container().Resolve<Board>();
  Context::Destroyed().Add([](Ref<Context>) { Log::Info("destroyed"); });

  // Both are destroyed in the coming step, the context first. The board can still read 3 points
  // from the disposed score, because what was lent lasts as long as the scene.
  shell->Destroy();
  board->Destroy();
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("destroyed", "shell ends with 3", "score disposed", "board had 3"));
}

TEST_F(LegacyContextTest, AddsComponentsAndInjectsThemAfterTheirCreation) {
  auto& container = Open<ShellContext>()->Container();
  auto table = SceneObject::Create("Table");

  auto board = QuorrelIoc::Extensions::V1::AddComponent<Board>(table, container);
  EXPECT_EQ(table->Get<Board>(), board);
  EXPECT_TRUE(board->WasCreatedEmpty);
  EXPECT_TRUE(board->Points);
  // Without a target the component gets a new scene object named after its class.
  EXPECT_EQ(container.Resolve<Board>()->Owner().Path(), "Board");
  EXPECT_EQ(container.Resolve<Lamp>(table)->Owner().Path(), "Table/Bulb");
}

TEST_F(LegacyContextTest, SingletonComponentsMayNeedEachOtherAndStayWhereTheyAre) {
  auto& container = Open<ShellContext>()->Container();

  auto left = container.Resolve<Left>(SceneObject::Create("First"));
  // Left is already shared while Right is being filled, which closes the ring.
  EXPECT_EQ(left->Other->Other.Get(), left.Get());
  // The singleton exists by now, so the new target is ignored.
  EXPECT_EQ(container.Resolve<Left>(SceneObject::Create("Second"))->Owner().Name(), "First");
}

TEST_F(LegacyContextTest, InjectsASceneObjectWithOrWithoutItsChildren) {
  auto shell = Open<ShellContext>();
  auto top = SceneObject::Create("Top")->Add<Board>();
  // Middle has no Board, so the walk must pass through it to reach the grandchild.
  auto below = SceneObject::Create("Below", SceneObject::Create("Middle", top->Owner()))->Add<Board>();

  shell->Injector().InjectSceneObject(top->Owner(), false);
  EXPECT_TRUE(top->Points);
  EXPECT_FALSE(below->Points);
  shell->Injector().InjectSceneObject(top->Owner(), true);
  EXPECT_TRUE(below->Points);
}

}  // namespace
