/*
 * Plays patterns through the real service, groups and content, and reads the results from the
 * tiles' renderers. Most tests build a small guide and one group with InitWith, start a pattern by
 * index, then step the time and compare the looks of A and B. The last one loads the shared floors
 * instead and also checks a rendered picture.
 */
#include "content/ActivityContent.h"
#include "host/assets/Resources.h"
#include "host/testing/Pictures.h"
#include "legacy/game-kit/floor-lights/DiscoLightUpdateService.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using testing::ElementsAre;

namespace {

class FloorLightsTest : public Ombrel::Testing::GameKitTest {
 protected:
  FloorLightsTest() {
    AddSharedContent({"legacy/floor-lights"});
    Container->Bind<IDiscoLightUpdateService>().AsSingleton();
    Lights = Get<IDiscoLightUpdateService>();
  }
  // Two lights and a sparkler on a grid of four cells.
  void InitWith(std::string_view intro) {
    // The guide has intros only; the test for missing patterns relies on its empty outros and
    // lanes. Doubled braces are literal ones for Format, and {0} takes the intro's remaining
    // fields.
    AddContent("Guide.asset.json", Format(R"({{"type": "Ombrel.Keldra.Reading.Disco.DiscoTileStyleGuide",
      "Intros": [{{"GridWidth": 2, "GridHeight": 2, "Framerate": 0.2, {0}}}]}})",
                                          intro));
    // Tiles count from the lower left, so A and B show the bottom row of a picture and the
    // sparkler the upper left cell. The upper right cell has no tile. The effect doesn't play when
    // enabled, so only a white pixel can start it.
    auto group = Spawn(R"({"components": [{"type": "Ombrel.Keldra.Reading.Disco.DiscoTileGroupController",
        "_tiles": ["A", "B", "Sparkler"], "_referenceColors": ["#000", "#F00", "#FFF"],
        "_looks": ["DiscoOff", "DiscoRed", "WhitePixel"]}],
      "children": [{"name": "A", "template": "DiscoTile"}, {"name": "B", "template": "DiscoTile"},
        {"name": "Sparkler", "components": [{"type": "Host.ParticleEffect", "playsWhenEnabled": false},
                                            {"type": "Ombrel.Keldra.Reading.Disco.DiscoParticleController"}]}]})");
    Lights->Init({group->Get<DiscoTileGroupController>()}, The<Resources>().Load<DiscoTileStyleGuide>("Guide"));
  }
  std::string LookOf(std::string_view tile) {
    return Find<Renderer>(tile)->SharedMaterial()->MapAt(0)->Texture->Name();
  }
  Lines LooksAfter(Duration time) {
    StepFor(time);
    return {LookOf("A"), LookOf("B")};
  }

  Shared<IDiscoLightUpdateService> Lights;
};

TEST_F(FloorLightsTest, APatternPlaysItsLoopsAndStaysOnItsLastPicture) {
  // The G under B is not among the reference colours, so B falls back to the first look, DiscoOff.
  InitWith(R"("TotalLoops": 2, "TexturePattern": [["R.", "RG"], ["W.", ".R"]])");
  EXPECT_EQ(Lights->StartTargetGroupWithNewIntroPattern(0, 0), Duration(0.8));
  EXPECT_THAT(LooksAfter(0.1s), ElementsAre("DiscoRed", "DiscoOff"));
  EXPECT_FALSE(Find<ParticleEffect>("Sparkler")->IsPlaying());
  EXPECT_THAT(LooksAfter(0.2s), ElementsAre("DiscoOff", "DiscoRed"));
  EXPECT_TRUE(Find<ParticleEffect>("Sparkler")->IsPlaying());

  // 0.3 s have been played, which is within the second picture. The paused 0.2 s don't count, so
  // the next check falls at 0.5 s, in the first picture of the second loop. The one after is at
  // 0.9 s, past the end at 0.8 s, where the last picture has stayed.
  Lights->IsPaused = true;
  EXPECT_THAT(LooksAfter(0.2s), ElementsAre("DiscoOff", "DiscoRed"));
  Lights->IsPaused = false;
  EXPECT_THAT(LooksAfter(0.2s), ElementsAre("DiscoRed", "DiscoOff"));
  EXPECT_THAT(LooksAfter(0.4s), ElementsAre("DiscoOff", "DiscoRed"));

  EXPECT_EQ(Lights->StartTargetGroupWithCurrentPattern(0), Duration(0.8));
  EXPECT_THAT(LooksAfter(0.1s), ElementsAre("DiscoRed", "DiscoOff"));
}

TEST_F(FloorLightsTest, AnEndlessPatternTellsNoTime) {
  InitWith(R"("TotalLoops": -1, "TexturePattern": [["..", "R."], ["..", ".R"]])");
  EXPECT_EQ(Lights->StartTargetGroupWithNewIntroPattern(0, 0), 0s);
  // One loop takes 0.4 s, so 4.1 s is ten loops and 0.1 s: the first picture again.
  EXPECT_THAT(LooksAfter(4.1s), ElementsAre("DiscoRed", "DiscoOff"));
}

TEST_F(FloorLightsTest, WhatIsNotThereStartsNothing) {
  InitWith(R"("TexturePattern": [])");
  // No pattern has been started yet, so the group has no current style. This call and the next
  // three return 0 without a log entry.
  EXPECT_EQ(Lights->StartTargetGroupWithCurrentPattern(0), 0s);
  EXPECT_EQ(Lights->StartTargetGroupWithCurrentPattern(1), 0s);
  EXPECT_EQ(Lights->StartTargetGroupWithNewIntroPattern(1, 0), 0s);
  EXPECT_EQ(Lights->StartTargetGroupWithNewOutroPattern(0, 0), 0s);
  // This intro exists but has no pictures, which is logged. The group stays paused, and the tiles
  // keep the look they came with.
  EXPECT_EQ(Lights->StartTargetGroupWithNewIntroPattern(0, 0), 0s);
  EXPECT_EQ(Lights->StartTargetGroupWithNewLanePattern(0, "Red"), 0s);
  EXPECT_THAT(LooksAfter(1s), ElementsAre("DiscoOff", "DiscoOff"));
  EXPECT_THAT(TakeLog(), ElementsAre("Number of Frames is less than 1, check that style is not wrong.",
                                     "No lane pattern for: Red"));
}

TEST_F(FloorLightsTest, TheSharedFloorsLightUp) {
  AddCamera()->Get<Camera>()->Background = *Color::Parse("#241F52");
  // The groups are added before any time is stepped; a step with an empty list would pause the
  // service.
  Lights->Init({}, The<Resources>().Load<DiscoTileStyleGuide>("DiscoTileStyleGuide"));
  for (int i = 0; i < 8; ++i) {
    // Four columns and two rows: floor 5 stands in column 1 of the lower row, at x -2.1 and y
    // -1.9.
    Vector3 place(-4.8f + 2.7f * (i % 4), i < 4 ? 1.9f : -1.9f, 0);
    auto floor = The<Resources>().Load<Template>("DiscoFloor")->Copy(nullptr, {.Position = place});
    floor->SetLocalScale(Vector3(0.55f));
    Lights->AddTileGroup(floor->Get<DiscoTileGroupController>());
    Lights->StartTargetGroupWithNewGameplayPattern(i, i + 9);
  }
  // Replaces the gameplay pattern that floor 0 was just given, and shows that case doesn't matter
  // in a lane's colour.
  EXPECT_GT(Lights->StartTargetGroupWithNewLanePattern(0, "gREEN"), 0s);
  StepFor(0.3s);
  EXPECT_EQ(LookOf("DiscoFloor(Clone)/2"), "DiscoGreen");
  auto picture = Host::Testing::SavePicture("FloorLights");
  EXPECT_GT(picture.At(187, 452).G, 0.9f);
  EXPECT_LT(picture.At(242, 507).G, 0.3f);
}

}  // namespace
