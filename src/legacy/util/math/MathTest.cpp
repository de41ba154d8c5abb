/*
 * Checks the random draws, rotations, camera projections, rounding and text conversions of the
 * legacy helpers. Most cases compare a call with numbers that can be worked out by hand, with
 * small tolerances where floating-point steps add up. The camera test spawns a real scene object,
 * and the draws come from the host's chance, scripted where a boundary matters.
 */
#include "host/frame/Chance.h"
#include "host/testing/HostTest.h"
#include "legacy/util/EnumUtilities.h"
#include "legacy/util/math/CameraVectorUtilities.h"
#include "legacy/util/math/ColorUtilities.h"
#include "legacy/util/math/MathUtilities.h"
#include "legacy/util/math/PrimitiveExtensions.h"
#include "legacy/util/math/VectorUtilities.h"

namespace {

using namespace Host;
using namespace Ombrel;

using LegacyMath = Testing::HostTest;

TEST_F(LegacyMath, DrawsStayBelowTheirUpperBoundAndAvoidWhatIsExcluded) {
  std::set<int> drawn;
  // With three numbers allowed, the odds that 60 even draws miss one are below one in a billion.
  for (int i = 0; i < 60; ++i) drawn.insert(MathUtilities::GetRandomExcept(0, 5, {1, 3}));
  EXPECT_EQ(drawn, (std::set{0, 2, 4}));
  EXPECT_THROW(MathUtilities::GetRandomExcept(0, 2, {0, 1}), OutOfRangeException);

  EXPECT_EQ(MathUtilities::GetRandom(5, 5), 5);
  EXPECT_THROW(MathUtilities::GetRandom(5, 4), OutOfRangeException);

  // The box reaches from -1 to 1 in x and from 1 to 3 in y and z. The last scripted draw is the
  // upper bound itself, which must come out as something just below 3.
  The<Chance>().Script({-1, 2, 3});
  auto point = VectorUtilities::GetRandomContainedPoint({{0, 2, 2}, Vector3(2)});
  EXPECT_EQ(Vector2(point), Vector2(-1, 2));
  EXPECT_LT(point.z, 3);
}

TEST_F(LegacyMath, TheNegativeXAxisLooksAlongTheDirection) {
  // The directions all have length 1, as 0.6 and 0.8 do together, so the turned axis can be
  // compared with them directly.
  for (Vector3 direction : {Vector3(1, 0, 0), Vector3(0, 0, -1), Vector3(0.6f, 0.8f, 0)}) {
    auto turned = VectorUtilities::RotationWithXLookingAt(direction, {0, 1, 0}) * Vector3(-1, 0, 0);
    EXPECT_LT(glm::distance(turned, direction), 1e-5f);
  }
}

TEST_F(LegacyMath, AFingerMeetsOnlyWhatLiesInFrontOfTheCamera) {
  using namespace CameraVectorUtilities;
  // The camera looks along positive z from x = 1, so the middle of its view meets z = 0 at (1, 0,
  // 0). A plane at z = -20 lies behind it.
  auto camera = Spawn(R"({"position": [1, 0, -10], "components": [{"type": "Host.Camera"}]})")->Get<Camera>();
  Vector2 middle = camera->ViewSize() * 0.5f;

  EXPECT_LT(glm::distance(GetScreenPointProjectionOnPlane(camera, middle, {}).value(), Vector3(1, 0, 0)), 1e-4f);
  EXPECT_FALSE(GetScreenPointProjectionOnPlane(camera, middle, {.Point = {0, 0, -20}}));
  EXPECT_FALSE(GetIntersectionOnPlane({{0, 1, 0}}, {.Normal = {0, 1, 0}}));
  EXPECT_TRUE(IsScreenPointProjectionOnBounds(camera, middle, {{1, 0, 0}, Vector3(1)}));
  // This box lies wholly beyond x = 1, where the ray runs.
  EXPECT_FALSE(IsScreenPointProjectionOnBounds(camera, middle, {{3, 0, 0}, Vector3(1)}));

  auto card = SceneObject::Create("Card")->Add<RectTransform>();
  card->Owner().SetLocalPosition({2, 1, 0});
  // The result is in the space of the card's parent; relative to the card itself it would be (1,
  // -2).
  EXPECT_LT(glm::distance(WorldToRectPoint(camera, card, {3, -1, 0}), Vector2(3, -1)), 1e-3f);
}

TEST_F(LegacyMath, RoundingGoesUpOrDownAlsoBelowZero) {
  using namespace PrimitiveExtensions;
  // Up means towards positive numbers, so -7 goes up to -5 and down to -10. A multiple of the step
  // stays, and so does any number when the step is 0.
  for (auto [number, step, up, down] : {std::array{7, 5, 10, 5}, {-7, 5, -5, -10}, {10, 5, 10, 10}, {7, 0, 7, 7}}) {
    EXPECT_EQ(RoundUpToNearest(number, step), up);
    EXPECT_EQ(RoundDownToNearest(number, step), down);
  }
  // 0.6 is 2.4 steps, which goes up to 3. Both 0.25 and 0.75 are exact as floats, so plain
  // equality works.
  EXPECT_EQ(RoundUpToNearest(0.6f, 0.25f), 0.75f);
  EXPECT_EQ(ClampIndex(5, 0, 4), 0);
  EXPECT_EQ(ClampIndex(-1, 0, 4), 4);
}

// The values differ from the order of declaration, so a mix-up of value and position would show:
// "2" must give the first one listed.
enum class Channel { Music = 2, Master = 0, Voice = 1 };

TEST_F(LegacyMath, TextsThatSpellNoValueGiveTheEmptyOne) {
  using namespace PrimitiveExtensions;
  EXPECT_EQ(ConvertToType<float>("1.5"), 1.5f);
  EXPECT_EQ(ConvertToType<int>("twelve"), 0);
  EXPECT_TRUE(ConvertToType<bool>(" True"));
  EXPECT_TRUE(IsValidAsType("1.5", ValueType::Of<float>()));
  EXPECT_FALSE(IsValidAsType("1.5", ValueType::Of<int>()));
  // The text is a number, but double is not among the types that the check knows.
  EXPECT_FALSE(IsValidAsType("1.5", ValueType::Of<double>()));

  EXPECT_EQ(ColorUtilities::GetColorFromHexCode("Red"), (Color{1, 0, 0, 1}));
  // Each digit stands for one channel, so F gives full green and the last 0 makes it clear.
  EXPECT_EQ(ColorUtilities::GetColorFromHexCode("#0F00"), (Color{0, 1, 0, 0}));
  EXPECT_EQ(ColorUtilities::GetColorFromHexCode("FF0000"), Color());

  EXPECT_EQ(EnumUtilities::Parse<Channel>("2"), Channel::Music);
  // Only the number is understood, not the name, so the fallback is the value 0.
  EXPECT_EQ(EnumUtilities::ParseOrDefault<Channel>("music"), Channel::Master);
  EXPECT_THROW(EnumUtilities::Parse<Channel>("music"), ArgumentException);
}

}  // namespace
