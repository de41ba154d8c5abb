/*
 * Tests the toy with its real content: the themed resolver loads the character, and each test
 * drives a fresh copy of it through sequences, light switches, launches and its pools. What comes
 * out is read from the scene, as parents, positions, materials and active flags, and from the log.
 * Tiles hang below an object outside the toy, which shows whether a launch gives them back.
 */
#include "app/testing/AppTest.h"
#include "content/ActivityContent.h"
#include "host/testing/Pictures.h"
#include "host/text/Lettering.h"
#include "host/window/Screen.h"
#include "presentation/characters/AnimatedCharactersInstaller.h"
#include "presentation/characters/BaseCharacterResolver.h"
#include "presentation/themes/ThemeFrameworkInstaller.h"
#include "presentation/themes/toy-vehicle/ZoomcartDirector.h"

namespace Ombrel::ReadingZoomcartTheme {
namespace {

using namespace Host;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

// The real toy, loaded and copied as the activity does it.
struct ZoomcartTest : Ombrel::Testing::AppTest {
  // The steps build on each other: the content and bindings come before the theme, and the theme
  // before the themed resolver loads. Member initializers run ahead of this body, so `Lanes`
  // exists already.
  ZoomcartTest() {
    AddSharedContent({"toy-vehicles"});
    Services().Bind<ActivityFramework::ActivityEvents>();
    ThemeService::Installers::ThemeFrameworkInstaller::InstallBindings(Services());
    AnimatedCharacters::Installers::AnimatedCharactersInstaller::InstallBindings(Services());
    Get<ThemeService::ThemeService>()->ConfigureTheme("meadow");

    auto place = Spawn(R"({"components": [
      {"type": "Ombrel.AnimatedCharacters.Resolvers.ThemedCharacterResolver", "_addressableKey": "zoom"}]})");
    auto resolver = place->Get<AnimatedCharacters::Resolvers::BaseCharacterResolver>();
    Await(resolver->LoadAsset());
    Toy = resolver->Character().As<Component>()->Owner().Copy()->Get<ZoomcartDirector>();
    place->DestroyNow();
    Await(Toy->Initialize());
  }

  Ref<SceneObject> Part(const std::string& path) { return Toy->Owner().Find(path); }
  Ref<SceneObject> Light(int index) { return Part(Format("ScoreBoard/Lights/{0}", index)); }
  // A lamp shows its state by the shift of its texture: (0.5, 0.5) is off, (0, 0.5) a right answer
  // and (0, 0) a wrong one.
  Vector2 OffsetOf(int light) {
    return Light(light)->Find("Lamp")->Get<Renderer>()->SharedMaterial()->MainMap().Offset;
  }
  bool Glows(int light) { return Light(light)->Find("Glow")->IsActive(); }
  void Pause(bool isPaused) { Get<ApplicationEvents::PauseEvent>()->RaiseEvent(isPaused); }

  // A car with a framed word, below "Lanes".
  Ref<SceneObject> SpawnTile(const std::string& word) {
    auto tile = Spawn(R"({"children": [
      {"name": "MeshRoot", "rotation": [0, -90, 0]},
      {"name": "Word", "position": [0, 0.6, -0.1], "scale": 0.5, "components": [{"type": "Host.Figure"}], "children": [
        {"position": [0, 1, 0], "components": [{"type": "Host.WorldLabel", "fontSize": 1, "bold": true}]}]}]})",
                      Lanes);
    tile->GetBelow<Lettering>()->SetText(word);
    // Each tile takes one car and one frame out of the toy's pools and does not free them, so a
    // test can spawn only as many tiles as the pools hold.
    for (auto [part, parent] : {std::pair{Toy->AllocateTaxiBuick(), "MeshRoot"}, {Toy->AllocateTileFrame(), "Word"}}) {
      part->SetParent(tile->Find(parent), Keep::LocalPose);
      part->SetActive(true);
    }
    return tile;
  }

  Ref<SceneObject> Lanes = Spawn(R"({"name": "Lanes", "position": [1, 1, 0]})");
  Ref<ZoomcartDirector> Toy;
};

TEST_F(ZoomcartTest, LinesUpItsLightsAndSwitchesEachAlone) {
  Await(Toy->ActivateSequence("InitLights_3"));
  // The row is centred, with 1.5 between neighbours: the lights stand at x = -1.5, 0 and 1.5.
  for (int i = 0; i < 3; ++i) EXPECT_EQ(Light(i)->LocalPosition(), Vector3(1.5 * (i - 1), 0, 0));
  EXPECT_FALSE(Light(3)->IsActive());

  Await(Toy->ToggleLight(2, true));
  Await(Toy->ToggleLight(0, false));
  EXPECT_THAT((std::array{OffsetOf(0), OffsetOf(1), OffsetOf(2)}),
              ElementsAre(Vector2(0, 0), Vector2(0.5, 0.5), Vector2(0, 0.5)));
  EXPECT_THAT((std::array{Glows(0), Glows(1), Glows(2)}), ElementsAre(true, false, true));

  Await(Toy->ActivateSequence("InitLights_5"));
  Await(Toy->ToggleLight(4, true));
  Await(Toy->ToggleLightsOff());
  EXPECT_FALSE(Glows(4));
  // With five lights active the indices run from 0 to 4, so 5 is the first one refused. Nothing
  // else may be in the log.
  EXPECT_THAT(TakeLog(),
              ElementsAre("Specified light index 5 is not currently active. Only 5 lights active. Nothing done."));
}

TEST_F(ZoomcartTest, CarriesATileToItsLaneAndGivesItBack) {
  auto tile = SpawnTile("cat");
  auto animator = Part("Lanes/1")->Get<Animator>();
  // The second ride starts where the first left the tile and must end at the same place, so a
  // reset has to make the lane usable again.
  for (int ride = 0; ride < 2; ++ride) {
    Await(Toy->ResetLaunch(1));
    auto launch = Toy->LaunchTaxiBuick(1, tile);
    StepFor(0.3s);
    Pause(true);
    StepFor(2s);
    EXPECT_FALSE(launch.IsDone());
    EXPECT_EQ(tile->Parent(), Part("Lanes/1/Carriage"));

    Pause(false);
    Await(launch);
    EXPECT_TRUE(animator->State().HasTag("End"));
    EXPECT_EQ(tile->Parent(), Lanes);
    // This is a place in the scene. Seen from `Lanes`, which stands at (1, 1, 0), it is (-4.6,
    // -0.9, 0).
    EXPECT_LT(glm::distance(tile->Position(), Vector3(-3.6, 0.1, 0)), 0.001);
  }
  EXPECT_TRUE(Part("Lanes/1")->Get<Dropper>()->WaitUntilTag("End").IsDone());
}

TEST_F(ZoomcartTest, ALaunchEndsWithTheToy) {
  auto launch = Toy->LaunchTaxiBuick(0, SpawnTile("cat"));
  Step(5);
  Toy->Owner().Destroy();
  Step(2);
  EXPECT_NO_THROW(launch.Result());
}

TEST_F(ZoomcartTest, WhatItDoesNotHaveChangesNothing) {
  EXPECT_FALSE(Toy->SequenceAvailable("reset_0"));
  EXPECT_TRUE(Toy->SequenceAvailable("SetLightState_5_WA"));
  // The last light has index 5. Even -1 leads there, and not to the nearest index, 0.
  EXPECT_EQ(Toy->GetToggleStateName(7, true), "SetLightState_5_CA");
  EXPECT_EQ(Toy->GetToggleStateName(-1, false), "SetLightState_5_WA");

  auto tile = SpawnTile("cat");
  bool isCalledBack = false;
  // Case counts in a name, so this one is unknown; its callback must run all the same, or a caller
  // would wait for ever.
  Toy->ActivateSequence("initlights_3", [&] { isCalledBack = true; });
  EXPECT_TRUE(Toy->ResetLaunch(4).IsDone());
  EXPECT_TRUE(Toy->LaunchTaxiBuick(4, tile).IsDone());
  Part("ScoreBoard/Lights")->Get<ScoreBoard>()->Initialize(7);

  EXPECT_TRUE(isCalledBack);
  EXPECT_EQ(tile->Parent(), Lanes);
  EXPECT_TRUE(Light(5)->IsActive());
  // Lanes run from 0 to 3. The two calls for lane 4 leave a single warning between them, so four
  // refused calls make three entries.
  EXPECT_THAT(TakeLog(LogLevel::Warning),
              ElementsAre(HasSubstr("not recognized; initlights_3"), HasSubstr("lane 4"), HasSubstr("not 7")));
}

TEST_F(ZoomcartTest, LendsItsCarsInOrderUntilTheyAreFreed) {
  for (auto& car : Toy->TaxiBuickPool) {
    EXPECT_EQ(Toy->AllocateTaxiBuick(), car);
    EXPECT_TRUE(car->FindBelow("tile_attach"));
  }
  EXPECT_FALSE(Toy->AllocateTaxiBuick());
  EXPECT_EQ(Toy->AllocateTileFrame(), Toy->TileFramePool()[0]);

  // Cars and frames are counted apart: the cars begin at the first again, while the frames go on
  // with the second.
  Toy->FreeTaxiBuicks();
  EXPECT_EQ(Toy->AllocateTaxiBuick(), Toy->TaxiBuickPool[0]);
  EXPECT_EQ(Toy->AllocateTileFrame(), Toy->TileFramePool()[1]);
}

TEST_F(ZoomcartTest, ALittleCarsLapCountsOnlyUnpausedTime) {
  auto car = Part("Traffic/1");
  StepUntil([&] { return car->IsActive(); });
  Pause(true);
  // These 5 seconds must not count. After 54 more steps the car has run for 13.5 seconds and is
  // still there; after another 4, at 14.5, its lap is over. Had the pause counted, the first check
  // would come at 18.5 and fail.
  Step(20, 0.25s);
  Pause(false);

  Step(54, 0.25s);
  EXPECT_TRUE(car->IsActive());
  EXPECT_GT(car->Find("Car")->Position().x, 8);
  Step(4, 0.25s);
  EXPECT_FALSE(car->IsActive());
}

TEST_F(ZoomcartTest, ShowsAGameInFullSwingWithoutAWarning) {
  Spawn(R"({"position": [0, 0, -20], "components": [{"type": "Host.Camera", "lens": {"fieldOfView": 22.62}}]})");
  Await(Toy->ActivateSequence("InitLights_5"));
  for (int i = 0; i < 3; ++i) Await(Toy->ToggleLight(i, i != 1));
  Step(40, 0.25s);

  const std::array tiles{SpawnTile("ship"), SpawnTile("shop"), SpawnTile("chip"), SpawnTile("sheep")};
  // These three rides run to their end one after another, which leaves their tiles free to be
  // placed by hand. The fourth is not awaited, so the pictures catch it 0.55 seconds after its
  // launch.
  for (int lane = 0; lane < 3; ++lane) Await(Toy->LaunchTaxiBuick(lane, tiles[lane]));
  tiles[0]->SetPosition({0.5, 1.55, 0});
  tiles[1]->SetPosition({3, -0.15, 0});
  tiles[1]->Find("MeshRoot")->Child(0)->SetLocalAngles({-22.5, 0, 0});
  tiles[3]->Find("Word")->SetActive(false);
  auto launch = Toy->LaunchTaxiBuick(3, tiles[3]);
  StepFor(0.55s);

  for (PixelSize size : {PixelSize{1024, 768}, {1280, 800}, {1600, 720}}) {
    The<Screen>().SetSize(size);
    auto picture = Host::Testing::SavePicture(Format("ToyVehicles{0}", size.x));
    EXPECT_NE(Host::Testing::ColorAt(picture, 0, size.y - 1), "#000000") << "The room must fill the screen";
  }
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

}  // namespace
}  // namespace Ombrel::ReadingZoomcartTheme
