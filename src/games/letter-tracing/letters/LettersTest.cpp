/*
 * Checks how letters are read from their moves, whether the strokes of the project's lessons can
 * be traced, and how a scrolling texture wraps. The tracing test lays out every stroke, walks
 * along it in small steps and measures whether a step ever leads away from the aim. It also
 * measures how close the guides come to each other.
 */
#include "games/letter-tracing/letters/StrokeLayout.h"
#include "games/letter-tracing/world/MaterialOffsetAnimator.h"
#include "host/looks/Renderer.h"
#include "host/testing/HostTest.h"
#include "sample/lessons/Lessons.h"

using namespace Host;
using namespace Ombrel::Keldra::Reading::Scrivenpath;
using testing::HasSubstr, testing::ThrowsMessage;

namespace {

TEST(LetterFormTest, ACurveBetweenEqualLegsIsAPieceOfACircle) {
  // A ring that starts at the top and goes left, with its middle at step 50, so its radius is 50
  // steps or 650 units.
  auto form = LetterForm::Read({{"from 50,0", "round 0,0 0,50", "round 0,100 50,100", "round 100,100 100,50"}});
  for (auto point : form.Strokes[0].Line.Points()) EXPECT_NEAR(glm::length(point), LetterForm::TopLine, 0.1f);
  EXPECT_LT(form.Strokes[0].Line.At(10).Heading.x, -0.9f);
}

TEST(LetterFormTest, SaysWhatIsWrongWithItsMoves) {
  // Each case breaks one rule. All but the first and the last fail while a single move is parsed
  // or performed; those two need the list of strokes.
  const std::pair<LetterForm::Moves, const char*> cases[] = {
      {{}, "one to four strokes"},
      {{{"line 0,100"}}, "begins with"},
      {{{"from 0,0", "round 0,100"}}, "wrong number of points"},
      {{{"from 0,0", "line 0;100"}}, "a point that is none"},
      {{{"from 0,0", "round 0,0 9,9"}}, "no corner"},
      {{{"from 0,0", "line 0,90", "back 0,50", "back 0,90"}}, "a second time"},
      {{{"dot 0,20"}, {"from 0,50", "line 0,100"}}, "second of two"}};
  for (auto& each : cases)
    EXPECT_THAT([&] { LetterForm::Read(each.first); }, ThrowsMessage<FormatException>(HasSubstr(each.second)));
}

// The Voxling walks from tracker to tracker, and touches what it reaches; from a turn it goes straight on with the way
// back. Gives the most by which it ever moves away from the tracker that it aims at.
float WorstStepBack(const StrokeLayout& layout) {
  auto& trackers = layout.Trackers;
  constexpr float step = 5;
  float worst = 0;
  // The walk starts on tracker 0 and heads for the next. The first tracker not yet touched is
  // counted separately, as touching happens from a distance.
  std::size_t goal = 1, untraced = 0;
  for (Vector2 here = trackers.front();;) {
    while (untraced < trackers.size() && glm::distance(here, trackers[untraced]) <= StrokeLayout::VoxlingReach)
      ++untraced;
    // Must come before the goal is used: a dot has one tracker, touched at once, and no tracker 1.
    if (untraced == trackers.size()) return worst;
    // Once the turn is touched, the walk skips the first tracker of the way back and makes for the
    // second.
    if (untraced >= layout.TrackersBeforeWayBack) goal = std::max(goal, layout.TrackersBeforeWayBack + 1);
    if (glm::distance(here, trackers[goal]) < step) ++goal;

    // The aim lies one tracker beyond the first untouched one, and at the end it is the last.
    Vector2 target = trackers[std::min(untraced + 1, trackers.size() - 1)];
    // If the walk passes the last tracker with one still untouched, at() throws and the loop
    // cannot run on.
    Vector2 next = here + glm::normalize(trackers.at(goal) - here) * step;
    worst = std::max(worst, glm::distance(next, target) - glm::distance(here, target));
    here = next;
  }
}

// Compares each pair once. With fewer than two guides the gap stays infinite, so a dot passes.
float NarrowestGap(const std::vector<PenLine::Spot>& guides) {
  float gap = INFINITY;
  for (auto guide = guides.begin(); guide != guides.end(); ++guide)
    for (auto other = guides.begin(); other != guide; ++other)
      gap = std::min(gap, glm::distance(guide->Position, other->Position));
  return gap;
}

TEST(LetterFormTest, EveryLetterCanBeTracedWithoutAMistakeAlongGuidesThatKeepApart) {
  constexpr float guideWidth = 85;
  std::string letters;
  for (auto* lesson : Sample::Lessons::OfProject().Meant("letter-tracing")) {
    auto& packet = lesson->Document["packet"];
    letters += packet["letter"].get<std::string>();
    for (auto size : {"capital", "small"})
      for (auto& stroke : LetterForm::Read(packet[size].get<LetterForm::Moves>()).Strokes) {
        SCOPED_TRACE(lesson->Name + ", " + size + ", " + stroke.Waypoints[0].Move);
        StrokeLayout layout(stroke);
        // The worst step starts at 0 and can only grow, so 0 means that no step led away.
        EXPECT_EQ(WorstStepBack(layout), 0);
        EXPECT_GT(NarrowestGap(layout.Guides), guideWidth);
      }
  }
  std::ranges::sort(letters);
  // Fails for a missing letter and also for one that has two lessons.
  EXPECT_EQ(letters, "abcdefghijklmnopqrstuvwxyz");
  // A sharp corner written without "back" must give a step back, which proves that the walk can
  // detect one.
  EXPECT_GT(WorstStepBack(StrokeLayout(LetterForm::Read({{"from 0,0", "line 10,100", "line 20,0"}}).Strokes[0])), 0);
}

class TracingPropsTest : public Host::Testing::HostTest {};

TEST_F(TracingPropsTest, AScrollingTextureWrapsOnlyPastAPositiveScale) {
  // With scale 1, 0.95 + 0.1 passes 1 and wraps to 0.05, while -0.05 stays below 0. With scale 0
  // even 1.05 is kept.
  const struct {
    float Scale, Offset, Move, Expected;
  } cases[] = {{1, 0.95f, 0.1f, 0.05f}, {1, 0.05f, -0.1f, -0.05f}, {0, 0.95f, 0.1f, 1.05f}};
  for (auto& each : cases) {
    auto water = Spawn(R"({"components": [{"type": "Host.MeshRenderer"}]})");
    auto material = water->Get<Renderer>()->OwnMaterial();
    material->MainMap() = {.Offset = {each.Offset, 0}, .Scale = Vector2(each.Scale)};
    water->Add<MaterialOffsetAnimator>()->SetFields({{"_xMove", each.Move}});
    Step();
    EXPECT_NEAR(material->MainMap().Offset.x, each.Expected, 1e-5f);
  }
}

}  // namespace
