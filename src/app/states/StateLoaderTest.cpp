/*
 * Runs the state loader with the app's real bindings on content that each test writes, and checks
 * the scene, the screen, the log and the container afterwards. Only the scene "one" has content,
 * so a state of any other name can be loaded as an asset but not entered.
 */
#include "app/states/StateLoaderActions.h"
#include "app/testing/AppTest.h"

namespace Ombrel::ApplicationStateLoader {
namespace {

using namespace Host;
using namespace ApplicationFramework;
using Loading::LoadingScreenActions;
using testing::ElementsAre;
using testing::HasSubstr;

struct DataReader : Component {
  static void Describe(Description<DataReader>& d) { d.Name("DataReader").Inject(&DataReader::States); }
  // Gets the state's number only if the container was filled before the scene was created. Data
  // without "n" gives 0.
  void OnCreated() override { N = ParseJson(States->Configuration()->Data()).value("n", 0); }

  Injected<IStateContainer> States;
  int N = 0;
};

struct StateLoaderTest : Testing::AppTest {
  StateLoaderTest() {
    TypeRegistry::Add<DataReader>();
    AddContent("one.scene.json", R"({"objects": [{"name": "Root", "components": [{"type": "DataReader"}]}]})");
    AddContent("Curtain.template.json", R"({"components": [{"type": "TestLoadingScreen"}]})");
  }
  // The name serves as asset key, identifier and scene key alike. The authored data is "{}", so
  // any other data a test sees was written by `SetData`.
  Shared<StateConfiguration> State(const std::string& name, const std::string& loadingScreen = "") {
    AddContent(name + ".asset.json", JsonText({{"type", "Ombrel.ApplicationFramework.ApplicationStateConfiguration"},
                                               {"_identifier", name},
                                               {"_mainScene", name},
                                               {"_loadingScreen", loadingScreen},
                                               {"_data", "{}"}}));
    return Load<StateConfiguration>(name);
  }
  bool Enter(Shared<StateConfiguration> state) { return Await(Get<StateLoaderActions>()->LoadState(state)); }
  // Not forced, so it waits for the screen's 0.1 s of hiding.
  void Dismiss() { Await(Get<LoadingScreenActions>()->DismissLoadingScreen()); }
};

TEST_F(StateLoaderTest, EntersAStateAndStaysThereWhenTheNextHasNoScene) {
  auto one = State("one");
  one->SetData(R"({"n":1})");
  EXPECT_TRUE(Enter(one));
  // The first 0 and 1 come from the download, the second pair from opening the scene.
  EXPECT_THAT(ShownLoadingScreen()->Progress, ElementsAre(0, 1, 0, 1));
  EXPECT_EQ(Find<DataReader>("Root")->N, 1);
  Dismiss();
  EXPECT_FALSE(ShownLoadingScreen());

  // The container already holds "two" when its scene turns out to be missing, while the scene
  // "one" stays open under the new loading screen.
  EXPECT_FALSE(Enter(State("two")));
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("\"two\"")));
  EXPECT_EQ(The<Scenes>().Current().Name(), "one");
  EXPECT_TRUE(ShownLoadingScreen());

  EXPECT_FALSE(Enter(nullptr));
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Configuration is null")));
  // A null configuration is turned down before the container is touched, so "two" is still there.
  EXPECT_EQ(Get<IStateContainer>()->Configuration()->Identifier(), "two");
}

TEST_F(StateLoaderTest, ShowsTheStatesOwnScreenAndKeepsItsTemplate) {
  auto one = State("one", "Curtain");
  Enter(one);
  // The copy sits under the parent that the loading screen controller was given.
  EXPECT_EQ(ShownLoadingScreen()->Owner().Path(), "LoadingScreenCanvas/Curtain(Clone)");
  Dismiss();

  // From here on a fresh load of the template would fail and bring up the default screen. The
  // second entry passes only because the first load is kept.
  AddContent("Curtain.template.json", "no longer readable");
  Enter(one);
  EXPECT_EQ(ShownLoadingScreen()->Owner().Name(), "Curtain(Clone)");
}

TEST_F(StateLoaderTest, FallsBackOnTheDefaultScreen) {
  // The missing template is logged, yet the state is entered.
  EXPECT_TRUE(Enter(State("one", "Missing")));
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("\"Missing\"")));
  EXPECT_EQ(ShownLoadingScreen()->Owner().Name(), "DefaultLoadingScreen(Clone)");
}

TEST_F(StateLoaderTest, ACancelledLoadLeavesTheScene) {
  CancelSource source;
  auto load = Get<StateLoaderActions>()->LoadState(State("one"), source);
  // Cancelled before the test waits for the load, so the scene must not have opened by then.
  source.Cancel();
  EXPECT_FALSE(Await(load));
  EXPECT_NE(The<Scenes>().Current().Name(), "one");
}

TEST_F(StateLoaderTest, WrittenDataOutlastsEveryRelease) {
  // The test keeps no reference of its own to this configuration. A fresh load would read "{}", so
  // "[1]" at the end shows that the written one was kept in memory, and that the empty text did
  // not overwrite it.
  State("one")->SetData("[1]");
  Get<AddressableLoadingFramework::Loaders::AddressableLoader>()->ReleaseNonPersistentAssets();
  Step(2);
  Load<StateConfiguration>("one")->SetData("");
  EXPECT_EQ(Load<StateConfiguration>("one")->Data(), "[1]");
}

}  // namespace
}  // namespace Ombrel::ApplicationStateLoader
