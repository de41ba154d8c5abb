/*
 * Renders a white square tinted red and reads single pixels to the right of its middle, to tell
 * body, rim and background apart. The log shows whether the outline has brought a second LoudBody
 * to life.
 */
#include "app/util/VisualOutliner.h"

#include "host/looks/Figure.h"
#include "host/testing/HostTest.h"
#include "host/testing/Pictures.h"

namespace Ombrel::Keldra::KeldraCustomShaders {
namespace {

using namespace Host;
using Host::Testing::ColorAt;

struct Loud final : Component {
  static void Describe(Description<Loud>& d) { d.Name("LoudBody"); }
  void OnCreated() override { Log::Info("created"); }
};

// A red square of 100 pixels in the middle of a black screen, with a yellow outline of 10.
struct VisualOutlinerTest : Host::Testing::HostTest {
  VisualOutlinerTest() {
    TypeRegistry::Add<Loud>();
    AddContent("Square.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100">
                                  <rect width="100" height="100" fill="#FFFFFF"/></svg>)");
    // Eight units fill the 800 pixels of height, so an outline width of 0.1 is 10 pixels.
    Spawn(R"({"position": [0, 0, -10],
              "components": [{"type": "Host.Camera", "lens": {"orthographic": true, "halfHeight": 4}}]})");
    Creature = Spawn(R"({
      "components": [{"type": "Ombrel.Keldra.KeldraCustomShaders.VisualOutliner", "_targetMesh": "Body",
                      "_outlineMaterial": {"colors": {"color": "#FFFF00"}, "numbers": {"OutlineWidth": 0.1}}}],
      "children": [{"name": "Body", "components": [
        {"type": "Host.SpriteRenderer", "sprite": "Square", "color": "#FF0000"}, {"type": "LoudBody"}]}]})");
    Outliner = Creature->Get<VisualOutliner>();
    // Drops the "created" of the body itself, so that a later one would have to come from a twin.
    TakeLog();
  }

  Lines ColorsRightOfTheMiddle(const std::vector<int>& distances) {
    Lines colors;
    for (int distance : distances) colors.push_back(ColorAt(640 + distance, 400));
    return colors;
  }

  Ref<SceneObject> Creature;
  Ref<VisualOutliner> Outliner;
};

TEST_F(VisualOutlinerTest, DrawsOneRimBehindTheBodyAndWakesNoTwinOfItsOtherComponents) {
  Outliner->Show();
  Outliner->Show();
  // The body ends at 50 and the rim at 60.
  EXPECT_EQ(ColorsRightOfTheMiddle({45, 55, 65}), (Lines{"#FF0000", "#FFFF00", "#000000"}));
  EXPECT_EQ(TakeLog(), Lines());

  Outliner->Hide();
  EXPECT_FALSE(Outliner->IsShowing());
  EXPECT_EQ(ColorAt(695, 400), "#000000");

  Outliner->Show();
  EXPECT_EQ(ColorAt(695, 400), "#FFFF00");
  // The outline is the one child, so showing it again has made no second one.
  EXPECT_EQ(Find("Body")->ChildCount(), 1);
}

TEST_F(VisualOutlinerTest, GrowsWithAFigureButIsNotStretchedWithIt) {
  Creature->Add<Figure>();
  Outliner->Show();
  Creature->SetLocalScale({3, 2, 1});
  Step();
  // The body now ends at 150. The rim goes by the smaller scale, 2, so it is 20 wide and ends at
  // 170, not at 180.
  EXPECT_EQ(ColorsRightOfTheMiddle({145, 165, 175}), (Lines{"#FF0000", "#FFFF00", "#000000"}));

  Outliner->Hide();
  Creature->SetLocalScale(Vector3(1));
  Step();
  // A hidden outline no longer follows its target, so the material keeps the scale from when it
  // was last shown.
  EXPECT_EQ(Find<Renderer>("Body(Clone)")->SharedMaterial()->VectorOf("MeshScaleVector"), Vector4(3, 2, 1, 0));
}

}  // namespace
}  // namespace Ombrel::Keldra::KeldraCustomShaders
