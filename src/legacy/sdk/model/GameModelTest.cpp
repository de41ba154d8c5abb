/*
 * Plays small JSON packets through the SDK and checks the objects, notes, log lines and downloads
 * that come of them. The Pond types are the classes that the packets name; they write a line to
 * the Diary at each step, so that a test can compare the order of loading, injection, set-up and
 * destruction. The GameModel fixture registers these types, publishes the Animals bundle and
 * offers short ways to a game, an entity or a printed object tree. TakeDiary, TakeLog and
 * TakeDownloads are read between steps, so the order of the checks within a test matters.
 */
#include "host/ui/Canvas.h"
#include "legacy/sdk/SdkExceptions.h"
#include "legacy/sdk/factories/EntityFactory.h"
#include "legacy/sdk/testing/LegacyGameTest.h"
#include "legacy/web/cdn/CDNService.h"

namespace {

using namespace Host;
using namespace Ombrel;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

// What the parts of the game do, in order.
struct Diary final : Facility {
  void Note(std::string line) { Lines.push_back(std::move(line)); }
  std::vector<std::string> Lines;
};

// A service that only the packet's bootstrap binds.
struct Pen final : Object {
  void Write(std::string line) { The<Diary>().Note(std::move(line)); }
};

struct PondBootstrap final : Object, virtual IBootstrap {
  static void Describe(Description<PondBootstrap>& d) { d.Name("Pond.Bootstrap").Bases<IBootstrap>(); }
  void SetupBindings(IContainer& container) override { container.Bind<Pen>().AsSingleton(); }
};

struct PondSettings final : Sdk::ISceneSettings {
  static void Describe(Description<PondSettings>& d) {
    d.Name("Pond.Settings").Bases<ISceneSettings>().Field("FirstEntity", &PondSettings::FirstEntity);
  }
  std::string FirstEntity;
};

struct PondScene final : Sdk::Scene<PondSettings> {
  static void Describe(Description<PondScene>& d) {
    d.Name("Pond.Scene").Bases<Scene>().Mark(Injects<&PondScene::Entities, &PondScene::Writer>());
  }
  IPromise<> OnLoad() override {
    Writer->Write("load " + ScenePayload()->SceneName);
    return Loading;
  }
  void Setup() override {
    Scene::Setup();
    Writer->Write("set up " + ScenePayload()->SceneName);
    // The promise of the entity is dropped, but an exception that Create throws leaves Setup and
    // fails the LoadScene. A FirstEntity that the packet doesn't list gives a null payload, which
    // is how the scene "odd" fails below.
    if (SceneSettings) Entities->Create(this, ScenePayload()->GetEntityType(SceneSettings->FirstEntity));
  }
  void OnDestroyed() override { The<Diary>().Note("gone " + ScenePayload()->SceneName); }

  Injected<Sdk::IEntityFactory> Entities;
  Injected<Pen> Writer;
  // A test can replace this after the scene is made and before it is loaded, as long as the scene
  // still waits for a bundle.
  IPromise<> Loading = Promise<>::Resolved();
};

struct Rules final : Sdk::IGameSettings {
  static void Describe(Description<Rules>& d) {
    d.Name("Pond.Rules").Bases<IGameSettings>().Field("Flies", &Rules::Flies);
  }
  int Flies = 0;
};

struct Hunt final : Sdk::Game<Rules> {
  static void Describe(Description<Hunt>& d) { d.Name("Pond.Hunt").Bases<Game>(); }
};

struct FrogSettings final : Sdk::IEntitySettings {
  static void Describe(Description<FrogSettings>& d) { d.Name("Pond.FrogSettings").Bases<IEntitySettings>(); }
};

struct Frog final : Sdk::Entity<FrogSettings> {
  static void Describe(Description<Frog>& d) { d.Name("Pond.Frog").Bases<Entity>(); }
  // The note tells null settings from given ones: a packet without entitySettings leads to the
  // shorter line.
  void Setup(Shared<FrogSettings> settings) override {
    The<Diary>().Note(settings ? "set up the frog with settings" : "set up the frog");
  }
};

struct LimbSettings final : Sdk::IEntityComponentSettings {
  static void Describe(Description<LimbSettings>& d) {
    d.Name("Pond.LimbSettings").Bases<IEntityComponentSettings>().Field("ToeCount", &LimbSettings::ToeCount);
  }
  int ToeCount = 4;
};

struct Limb : Sdk::EntityComponent<LimbSettings> {
  static void Describe(Description<Limb>& d) {
    d.Name("Pond.Limb").Bases<EntityComponent>().Mark(Injects<&Limb::Writer>());
  }
  // This goes to the Diary directly, because Writer may still be empty. The expected lines lack ",
  // injected", which shows that OnCreated runs before the injection.
  void OnCreated() override { The<Diary>().Note(Format("add to {0}{1}", Owner().Name(), Writer ? ", injected" : "")); }
  // By now Writer is injected. The settings are read without a check, so each set-up needs an
  // object, if only one with the default of 4 toes.
  void Setup(Shared<LimbSettings> settings) override {
    EntityComponent::Setup(settings);
    Writer->Write(
        Format("set up {0} of {1} with {2} toes", Owner().Name(), Entity()->Owner().Name(), settings->ToeCount));
  }

  Injected<Pen> Writer;
};

// Being limited to one per object, it lets a test provoke a component that can't be added, whereas
// several plain Limbs fit on one object.
struct Tongue final : Limb {
  static void Describe(Description<Tongue>& d) { d.Name("Pond.Tongue").Bases<Limb>().OnePerObject(); }
};

class GameModel : public Ombrel::Testing::LegacyGameTest {
 protected:
  GameModel() {
    // Packets refer to these types by name, so they have to be registered before a game is
    // created. Pen is absent because no packet names it; the bootstrap binds it.
    TypeRegistry::Add<PondBootstrap, PondSettings, PondScene, Rules, Hunt, FrogSettings, Frog, LimbSettings, Limb,
                      Tongue>();
    PublishFrog("Leg");
  }

  // Publishing again with another hindPart replaces the bundle by one with different contents. The
  // doubled braces are literal ones for Format, and {0} is the name of the object below Body.
  void PublishFrog(std::string_view hindPart) {
    PublishBundle("Animals", {{"Frog.template.json", Format(R"({{"name": "Frog", "position": [1, 2, 3], "children": [
        {{"name": "Arm"}}, {{"name": "Body", "children": [{{"name": "{0}"}}]}}]}})",
                                                            hindPart)}});
  }
  // Pond.Lost is registered nowhere. Each game made here thus also shows that an unknown bootstrap
  // is passed over and the next one still binds Pen.
  Ref<Sdk::IGame> PondWith(std::string_view scenes) {
    return CreateGame(Format(R"({{"bootstrapTypes": ["Pond.Lost", "Pond.Bootstrap"], "scenes": [{0}]}})", scenes));
  }
  // The scene is settled but the entity's promise is returned as it is, so that a test can look at
  // its failure. An exception thrown by Create comes straight through.
  IPromise<Ref<Sdk::IEntity>> EntityOf(std::string_view entityType) {
    auto scene = Settled(PondWith(Format(R"({{"entityTypes": [{0}]}})", entityType))->LoadScene(0, true));
    return Get<Sdk::IEntityFactory>()->Create(scene, scene->ScenePayload()->EntityTypes[0]);
  }
  // Empties the diary as well, so the next check sees only later notes.
  static Lines TakeDiary() { return std::exchange(The<Diary>().Lines, {}); }

  // A line for each object, with the game model's components on it.
  static Lines TreeOf(const SceneObject& root) {
    Lines lines;
    for (auto& object : root.Tree()) {
      lines.push_back(object->Path());
      // Components of the host, such as transforms, are left out, so an object without a component
      // of the SDK or the test is just its path.
      for (auto& component : object->GetAll())
        if (!component->Type().Name.starts_with("Host.")) lines.back() += " " + component->Type().ShortName();
    }
    return lines;
  }
};

// The packet has a trap in several places: the first content set lacks the Frog, so the search
// must go on to the second, and the second Limb names a settings type without values, so it must
// get the default of 4 toes. The Leg is listed before the Arm, although the Arm comes first in the
// tree.
TEST_F(GameModel, APacketFromTheNetworkBecomesATreeWhoseBundleIsDownloadedOnceForEachChecksum) {
  Publish("Game/77/packet.json", R"({"bootstrapTypes": ["Pond.Bootstrap"], "scenes": [{
    "sceneName": "pond", "sceneType": "Pond.Scene", "preloadBundles": ["Animals"],
    "sceneSettingsType": "Pond.Settings", "sceneSettings": {"first_entity": "frog"},
    "entityTypes": [{"name": "frog", "entityType": "Pond.Frog", "prefabContentName": "Frog", "components": [
      {"componentType": "Pond.Limb", "componentPath": "Body/Leg", "settingsType": "Pond.LimbSettings",
       "settings": {"toe_count": 5}},
      {"componentType": "Pond.Limb", "componentPath": "Arm", "settingsType": "Pond.LimbSettings"}]}],
    "contentSets": [{"name": "empty"},
                    {"contentItems": [{"name": "Frog", "contentPath": "Frog", "bundleName": "Animals"}]}]}]})");
  auto launch = [&] {
    auto game = CreateGame(Settled(Get<CDNServices::V1::Interfaces::ICDNService>()->GetText({"Game/77", "packet"})));
    Settled(game->LoadScene(0, true));
    return TreeOf(game->Owner());
  };

  auto tree = launch();
  fmt::print("{}\n", fmt::join(tree, "\n"));
  EXPECT_THAT(tree, ElementsAre("Game Game", "Game/Scene Scene", "Game/Scene/Frog(Clone) Frog",
                                "Game/Scene/Frog(Clone)/Arm Limb", "Game/Scene/Frog(Clone)/Body",
                                "Game/Scene/Frog(Clone)/Body/Leg Limb"));
  // The components follow the order of the packet, not of the tree. Each is added and set up
  // before the next one is added, and the entity itself is set up last.
  EXPECT_THAT(TakeDiary(),
              ElementsAre("load pond", "set up pond", "add to Leg", "set up Leg of Frog(Clone) with 5 toes",
                          "add to Arm", "set up Arm of Frog(Clone) with 4 toes", "set up the frog"));
  // The template puts the frog at 1, 2, 3, but an entity made from it starts at the origin of its
  // scene.
  EXPECT_EQ(Find("Frog(Clone)")->LocalPosition(), Vector3(0));
  // Each manifest is fetched before the file that it lists.
  Lines firstRun{"Game/77/manifest.json", "Game/77/packet.json", "shared/manifest.json", "shared/Animals.bundle"};
  EXPECT_EQ(TakeDownloads(), firstRun);

  Restart();
  EXPECT_EQ(launch(), tree);
  // After a restart the two manifests and the packet are fetched again, but the unchanged bundle,
  // the last of the four entries, is not.
  EXPECT_EQ(TakeDownloads(), Lines(firstRun.begin(), firstRun.end() - 1));

  // The new hind part changes the bundle's contents, so the fourth download is back.
  PublishFrog("Tail");
  Restart();
  EXPECT_THAT(launch(), testing::Contains("Game/Scene/Frog(Clone)/Body/Tail"));
  EXPECT_EQ(TakeDownloads(), firstRun);
}

TEST_F(GameModel, AGameWithoutAFormatIsACanvasThatItsScenesFill) {
  auto game = CreateGame(R"({"scenes": [{"sceneName": "first"}, {"sceneName": "second"}]})");
  auto& packet = *game->GamePayload;
  EXPECT_EQ(Format("{0} {1}x{2}", packet.GameFormat, packet.DesignSizeX, packet.DesignSizeY), "Canvas 800x600");

  // With two scenes the valid indexes are 0 and 1, so 99 becomes 1 and -3 becomes 0. Neither call
  // unloads anything, hence the two active scenes below.
  EXPECT_EQ(Settled(game->LoadScene(99, false))->ScenePayload()->SceneName, "second");
  auto first = Settled(game->LoadScene(-3, false));
  EXPECT_EQ(first->ScenePayload()->SceneName, "first");
  EXPECT_THAT(game->ActiveScenes, testing::SizeIs(2));
  EXPECT_EQ(first->Owner().Get<RectTransform>()->Size(), Vector2(800, 500));

  EXPECT_FALSE(PlayScene("{}")->Owner().GetAbove<RectTransform>());
}

TEST_F(GameModel, TypedGamesAndEntitiesGetTheirSettings) {
  auto game =
      CreateGame(R"({"gameType": "Pond.Hunt", "gameSettingsType": "Pond.Rules", "gameSettings": {"flies": 6}})");
  EXPECT_EQ(game.As<Hunt>()->Settings->Flies, 6);

  // Without a template the entity is finished within Create, so its note can be read without
  // waiting. The empty object {} still counts as settings.
  EntityOf(R"({"entityType": "Pond.Frog", "entitySettingsType": "Pond.FrogSettings", "entitySettings": {}})");
  EXPECT_THAT(TakeDiary(), ElementsAre("set up the frog with settings"));
}

TEST_F(GameModel, TheOldScenesGoBetweenTheLoadOfTheNewOneAndItsSetUp) {
  auto game = PondWith(R"({"sceneName": "a", "sceneType": "Pond.Scene"}, {"sceneName": "b", "sceneType": "Pond.Scene"},
                          {"sceneName": "c", "sceneType": "Pond.Scene", "preloadBundles": ["Animals"]})");
  Settled(game->LoadScene("a", true));
  // Passing false keeps "a", so that two scenes are active, in the order a, b.
  Settled(game->LoadScene("b", false));
  TakeDiary();

  auto last = Settled(game->LoadScene("c", true));
  // The list is emptied from its end, so "b" goes before "a". Both outlive the load of "c", and
  // its set-up no longer meets them.
  EXPECT_THAT(TakeDiary(), ElementsAre("load c", "gone b", "gone a", "set up c"));
  EXPECT_THAT(game->ActiveScenes, ElementsAre(last));
}

// Each kind of failure is tried in turn on one game: an unknown name, a failed load, failed
// bundles and a throwing Setup. The scene "home" has to survive them all.
TEST_F(GameModel, ASceneThatFailsLeavesTheOneBeforeItAndNothingElse) {
  auto game = PondWith(R"({"sceneName": "home"}, {"sceneName": "far", "preloadBundles": ["Moon", "Animals", "Mars"]},
      {"sceneName": "slow", "sceneType": "Pond.Scene", "preloadBundles": ["Animals"]},
      {"sceneName": "odd", "sceneType": "Pond.Scene", "preloadBundles": ["Animals"],
       "sceneSettingsType": "Pond.Settings", "sceneSettings": {"first_entity": "nobody"}})");
  auto home = Settled(game->LoadScene("home", true));

  // Names are compared exactly, so the capital letter is enough to miss "home".
  EXPECT_EQ(FailureOf(game->LoadScene("Home", true)), "SceneNotFoundException: Could not load scene with name: Home");
  // The scene object already exists when LoadScene returns, but its load waits for Animals. That
  // gap is where its Loading is replaced by a failure.
  auto slow = game->LoadScene("slow", true);
  The<Host::Scenes>().Find<PondScene>()->Loading = Promise<>::Failed(Exception("Too muddy"));
  EXPECT_EQ(FailureOf(slow), "Exception: Too muddy");
  // Two of the three bundles are missing. The promise carries the error of Moon only, while the
  // log has a line for each.
  EXPECT_THAT(FailureOf(game->LoadScene("far", true)), HasSubstr("Moon"));
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("Scene: Could not preload asset bundle: Game/77:Moon",
                                                    "Scene: Could not preload asset bundle: Game/77:Mars"));
  // This load must pass false. Setup throws after the step that unloads the other scenes, so with
  // true "home" would be gone already.
  EXPECT_THAT(FailureOf(game->LoadScene("odd", false)), StartsWith("NullReferenceException"));

  EXPECT_THAT(game->ActiveScenes, ElementsAre(home));
  EXPECT_THAT(The<Host::Scenes>().FindAll<Sdk::IScene>(), ElementsAre(home));
  EXPECT_THAT(FailureOf(CreateGame("{}")->LoadScene(0, true)), StartsWith("SceneNotFoundException"));
}

// A known class of the wrong kind is an InvalidCastException, thrown at the call and not put into
// a promise. A name that no class has is treated differently for each kind, as the last three
// checks show.
TEST_F(GameModel, ANameFindsOnlyAClassOfItsOwnKind) {
  for (auto packet :
       {R"({"gameType": "Pond.Scene"})", R"({"bootstrapTypes": ["Host.Camera"]})",
        R"({"gameSettingsType": "Pond.Settings", "gameSettings": {}})", R"({"scenes": [{"sceneType": "Host.Camera"}]})",
        R"({"scenes": [{"sceneSettingsType": "Host.Camera", "sceneSettings": {}}]})"})
    EXPECT_THROW(CreateGame(packet)->LoadScene(0, true), InvalidCastException) << packet;
  // The first three packets fail while the game is created. The last two get their game and fail
  // only in LoadScene.
  EXPECT_EQ(The<Host::Scenes>().FindAll<Sdk::IGame>().size(), 2u) << "only those whose scene is at fault are left";
  EXPECT_FALSE(The<Host::Scenes>().Find<Sdk::IScene>());
  EXPECT_THROW(EntityOf(R"({"entityType": "Host.Camera"})"), InvalidCastException);
  EXPECT_FALSE(The<Host::Scenes>().Find<Camera>());

  EXPECT_THROW(CreateGame(R"({"gameType": "Pond.Game"})"), Sdk::GameCreationException);
  // Type names are case-sensitive too: "pond.scene" doesn't find Pond.Scene.
  EXPECT_THROW(PlayScene(R"({"sceneType": "pond.scene"})"), Sdk::SceneCreationException);
  // Unlike an unknown game or scene type, an unknown entity type is no error and gives a plain
  // entity.
  EXPECT_EQ(Settled(EntityOf(R"({"entityType": "Pond.Toad"})"))->Type(), TypeInfo::Of<Sdk::IEntity>());
}

// The faulty component stands between two Limbs. Only the first leaves notes, so the work stops at
// the fault: the last Limb isn't added and the frog's own Setup isn't called. The object stays
// below the scene.
TEST_F(GameModel, AnEntityThatFailsStaysAsFarAsItGot) {
  for (auto [component, message] :
       {std::pair(R"({"componentType": "Pond.Wing"})", "EntityFactory: Could not find Type for component: Pond.Wing"),
        {R"({"componentType": "Pond.Limb", "componentPath": "Tail"})",
         "EntityFactory: Could not find transform to attach entity component type! frog::Pond.Limb -> Tail"}}) {
    auto entity = EntityOf(Format(R"({{"name": "frog", "entityType": "Pond.Frog", "components": [
        {{"componentType": "Pond.Limb", "settingsType": "Pond.LimbSettings"}}, {0}, {{"componentType": "Pond.Limb"}}]}})",
                                  component));
    EXPECT_EQ(FailureOf(entity), Format("EntityCreationException: {0}", message));
    EXPECT_THAT(Logger->Take(), ElementsAre(Format("Fatal: {0}", message)));
    EXPECT_THAT(TakeDiary(), ElementsAre("add to Entity", "set up Entity of Entity with 4 toes"));
    EXPECT_EQ(Find("Entity")->Path(), "Game/Scene/Entity");
  }
  EXPECT_EQ(FailureOf(EntityOf(R"({"prefabContentName": "Toad"})")),
            "EntityCreationException: Could not find prefab content item for Entity by name: Toad");
}

// The Camera is no entity component, yet it is added without complaint. The first Tongue names no
// settings type, which is logged, but it is set up with the default 4 toes. The second is refused
// because an object can hold only one.
TEST_F(GameModel, OddComponentsAreLoggedAndTheEntityIsBuiltAllTheSame) {
  auto entity = Settled(EntityOf(R"({"components": [{"componentType": "Host.Camera"}, {"componentType": "Pond.Tongue"},
      {"componentType": "Pond.Tongue", "settingsType": "Pond.LimbSettings", "settings": []}]})"));

  EXPECT_TRUE(entity->Owner().Get<Camera>());
  EXPECT_THAT(TakeDiary(), ElementsAre("add to Entity", "set up Entity of Entity with 4 toes"));
  EXPECT_THAT(Logger->Take(),
              ElementsAre(testing::MatchesRegex("Fatal: GameSdk: Could not cast settings type from null "
                                                "to .*LimbSettings in componentType Pond.Tongue!"),
                          "Fatal: EntityFactory: Could not add component Type: Pond.Tongue"));
}

TEST_F(GameModel, CodeAddsComponentsAndEntitiesOfItsOwn) {
  auto parent = Settled(EntityOf(R"({"entityType": "Pond.Frog"})"));
  auto scene = parent->Scene();
  auto tadpole = Spawn(R"({"name": "Tadpole", "children": [{"name": "Fin"}]})");
  // The payload is found through the class of the parent, whose name equals the packet's
  // entityType "Pond.Frog". Create takes over the spawned object and leaves it without a parent.
  auto child = Get<Sdk::IEntityFactory>()->Create(scene, tadpole, scene->ScenePayload()->GetEntityType(parent->Type()));
  EXPECT_FALSE(tadpole->Parent());

  auto components = Get<Sdk::IEntityComponentFactory>();
  auto settings = Make<LimbSettings>();
  auto fin = components->GetOrAddComponentOnChild<Limb>(child, "Fin", settings);
  EXPECT_EQ(fin->Settings, settings);
  // The Limb that Fin already has is returned, whereas AddComponent below makes a new one at each
  // call.
  EXPECT_EQ(components->GetOrAddComponent<Limb>(fin->Owner()), fin);
  EXPECT_NE(components->AddComponent<Limb>(parent, settings), components->AddComponent<Limb>(parent, settings));
  // There is no child "Leg", which gives an empty result and no exception.
  EXPECT_FALSE(components->GetOrAddComponentOnChild<Limb>(child, "Leg", settings));
  // With this binding a request for a Limb makes a Tongue, which the next line finds on the
  // tadpole.
  Get<Sdk::IGameSdkSettings>()->Container().Bind<Limb, Tongue>();
  EXPECT_EQ(components->ResolveComponent<Limb>(child, settings).Get(), tadpole->Get<Tongue>().Get());

  // Has no effect, because the Limb belongs to the child and not to the parent.
  parent->DetachComponent(fin);
  parent->AttachChild(child);
  // Does nothing either: the child now stands below the parent and not directly below the scene.
  // Only the DetachChild that follows destroys it.
  scene->DetachEntity(child);
  EXPECT_EQ(fin->Entity(), child);
  EXPECT_TRUE(child);
  parent->DetachChild(child);
  scene->DetachEntity(parent);
  EXPECT_FALSE(child || parent);
}

TEST_F(GameModel, AnEntityWhoseSceneGoesWhileItsTemplateLoadsIsNeverMade) {
  auto scene = PlayScene(R"({"entityTypes": [{"prefabContentName": "Frog"}],
      "contentSets": [{"contentItems": [{"name": "Frog", "contentPath": "Frog", "bundleName": "Animals"}]}]})");
  Get<Sdk::IEntityFactory>()->Create(scene, scene->ScenePayload()->EntityTypes[0]);
  scene->Game()->UnloadScene(scene);
  // Waits for the bundle that the entity needs. Without this the check would pass merely because
  // the template hadn't arrived yet.
  Settled(Get<Sdk::IContentFactory>()->LoadAssetBundle("Animals"));
  EXPECT_FALSE(The<Host::Scenes>().Find("Frog(Clone)"));
}

}  // namespace
