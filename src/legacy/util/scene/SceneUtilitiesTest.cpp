/*
 * Checks the scene helpers against a stepped clock, a small object tree and a pair of nested
 * rectangles. The moves are sampled at the joints between their phases, where the scale is known
 * exactly. The lookups also compare the logged lines, and the rectangle tests compare world places
 * before and after a change of anchors or pivot.
 */
#include "host/testing/HostTest.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/scene/RectExtensions.h"
#include "legacy/util/scene/SceneObjectExtensions.h"
#include "legacy/util/scene/TransformExtensions.h"
#include "legacy/util/scene/TransformUtilities.h"

namespace {

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::Utilities;
using Promises::V1::Core::PromiseState;

class Moves : public Testing::HostTest {
 protected:
  // Advances in frames of 10 ms, so the argument is the time in hundredths of a second, counted on
  // from the previous call.
  float ScaleAfter(int hundredths) {
    Step(hundredths, 10ms);
    return _star->LocalScale().x;
  }

  Ref<SceneObject> _star = SceneObject::Create("Star");
};

TEST_F(Moves, PopOpenOvershootsAndSettles) {
  _star->SetLocalScale(Vector3(0));
  auto pop = TransformExtensions::PopOpen(_star);

  // The default 0.32 s splits into 0.16, 0.08 and 0.08 s, hence 16, 8 and 8 frames. The last phase
  // is cut into 7 and 1 to show that the promise is pending until the final frame.
  EXPECT_NEAR(ScaleAfter(16), 1.2, 1e-4);
  EXPECT_NEAR(ScaleAfter(8), 0.9, 1e-4);
  ScaleAfter(7);
  EXPECT_EQ(pop->State(), PromiseState::Pending);
  EXPECT_EQ(ScaleAfter(1), 1);
  EXPECT_EQ(pop->State(), PromiseState::Resolved);
}

TEST_F(Moves, PopCloseWaitsSwellsAndCallsBackBeforeItResolves) {
  Lines heard;
  _star->SetLocalScale(Vector3(2));
  TransformExtensions::PopClose(_star, 1.2f, 1s, 0.5s, [&] { heard.push_back("callback"); })->Then([&] {
    heard.push_back("resolved");
  });

  // The scale holds for the 0.5 s delay, swells to 2 * 1.2 = 2.4 in 0.4 s and shrinks to 0 in the
  // remaining 0.6 s.
  EXPECT_EQ(ScaleAfter(50), 2);
  EXPECT_NEAR(ScaleAfter(40), 2.4, 1e-4);
  EXPECT_EQ(ScaleAfter(60), 0);
  EXPECT_EQ(heard, (Lines{"callback", "resolved"}));
}

TEST_F(Moves, CancelledAPopStaysWhereItIsAndASlideJumpsToItsEnd) {
  bool hasCalledBack = false;
  auto both = PromiseUtilities::All({TransformExtensions::PopClose(_star, 2, 1s, 0s, [&] { hasCalledBack = true; }),
                                     TransformExtensions::Slide(_star)});
  float scale = ScaleAfter(20);
  // One request reaches both moves. The slide lands on its default target of 1.25, while the pop
  // keeps the scale it had after 0.2 s and does not call back.
  both->RequestCancel();

  EXPECT_EQ(both->State(), PromiseState::Failed);
  EXPECT_EQ(_star->LocalPosition().x, 1.25f);
  EXPECT_EQ(ScaleAfter(100), scale);
  EXPECT_FALSE(hasCalledBack);
}

TEST_F(Moves, ASequenceWigglesAndThenSlides) {
  auto show = PromiseUtilities::Sequence({[&] { return TransformExtensions::Wiggle(_star); },
                                          [&] { return TransformExtensions::Slide(_star, 3, 0.5s, false); }});
  // At 0.1 s just the wiggle has begun, so x is still 0. The further 1.5 s outlast the rest of its
  // 1 s and the slide's 0.5 s.
  StepFor(0.1s);
  EXPECT_NE(_star->LocalAngles().x, 0);
  EXPECT_EQ(_star->Position().x, 0);

  StepFor(1.5s);
  EXPECT_EQ(show->State(), PromiseState::Resolved);
  EXPECT_EQ(_star->LocalAngles(), Vector3(0));
  EXPECT_EQ(_star->Position().x, 3);
}

// Stands outside the Host::Object family and so passes as an interface; Shine, being a component,
// is refused.
struct IShiny {
  virtual ~IShiny() = default;
};
struct Shine final : Component, IShiny {};

class LookUps : public Testing::HostTest {
 protected:
  // C is inactive: paths still reach it, but the search in children passes over it.
  Ref<SceneObject> _root = Spawn(R"({"name": "Root", "children": [
      {"name": "A", "children": [{"name": "B"}, {"name": "C", "active": false}]}]})");
};

TEST_F(LookUps, APathClimbsAndSkipsEmptySteps) {
  using TransformUtilities::GetChild;
  EXPECT_EQ(GetChild(_root, "A/B/../C"), Find("C"));
  EXPECT_EQ(GetChild(_root, "/A//B/"), Find("B"));
  // The root has no parent, so the climb finds nothing; the false argument keeps this miss out of
  // the log checked below.
  EXPECT_FALSE(GetChild(_root, "../Root", false));
  // Names are compared with their letter case, so "a" does not match "A".
  EXPECT_FALSE(GetChild(_root, "a/B"));
  EXPECT_FALSE(GetChild(_root, ""));
  EXPECT_FALSE(GetChild(nullptr, "A"));
  EXPECT_EQ(TakeLog(), (Lines{"Could not find child at path:a/B among descendants of transform Root",
                              "Child path is blank. GetChild should not be called with an empty child path.",
                              "GetChild should not be called on a null Transform."}));
}

TEST_F(LookUps, ComponentsAreFoundByPathHeightAndInterface) {
  using namespace TransformUtilities;
  auto top = GetOrAddComponent<Shine>(_root);
  auto low = GetOrAddComponentInChild<Shine>(_root, "A/B");
  GetOrAddComponentInChild<Shine>(_root, "A/C");

  EXPECT_EQ(GetOrAddComponentInChild<Shine>(top, "A/B"), low);
  EXPECT_FALSE(GetOrAddComponentInChild<Shine>(_root, "D", false));
  EXPECT_EQ(GetHighestComponentInHierarchy<Shine>(low), top);
  // Three objects carry a Shine by now, but the one on C is left out as inactive.
  EXPECT_THAT(SceneObjectExtensions::GetInterfacesInChildren<IShiny>(_root), testing::SizeIs(2));
  EXPECT_THROW(SceneObjectExtensions::GetInterface<Shine>(_root), Exception);
}

class Rectangles : public Testing::HostTest {
 protected:
  Rectangles() {
    _panel->SetAnchors(Vector2(0.5f), Vector2(0.5f));
    _panel->SetSizeDelta({400, 200});
    _panel->Owner().SetLocalScale(Vector3(2));
    RectExtensions::SetAnchor(*_card, AnchorPresets::TopRight, -50, -25);
    _card->SetSizeDelta({100, 50});
  }

  Ref<RectTransform> _panel = SceneObject::Create("Panel")->Add<RectTransform>();
  Ref<RectTransform> _card = SceneObject::Create("Card", _panel->Owner())->Add<RectTransform>();
};

TEST_F(Rectangles, AnchorsAndPivotChangeWithoutMovingIt) {
  // The panel's scale of 2 makes it 800 by 400 around the origin, with its top right corner at
  // (400, 200). The card's offset puts its centre at (300, 150), and its doubled size of 200 by
  // 100 puts its lower left corner at (200, 100).
  Rect place{{200, 100}, {200, 100}};
  EXPECT_EQ(RectExtensions::GetWorldRect(*_card), place);

  RectExtensions::SetPivotWithKeepingPosition(*_card, {0, 1});
  RectExtensions::SetAnchorWithKeepingPosition(*_card, {0, 0.25f}, {0.5f, 1});
  EXPECT_EQ(_card->AnchorMin(), Vector2(0, 0.25f));
  EXPECT_EQ(RectExtensions::GetWorldRect(*_card), place);
  EXPECT_EQ(RectExtensions::RectToScreenSpace(*_card), place);

  // The panel has no parent rectangle, so the call logs an error and returns before it changes
  // anything.
  RectExtensions::SetAnchorWithKeepingPosition(*_panel, Vector2(0));
  EXPECT_EQ(TakeLog(), Lines{"Parent cannot find."});
}

TEST_F(Rectangles, PresetsNameCornersAndEdges) {
  RectExtensions::SetAnchor(*_card, AnchorPresets::HorStretchMiddle);
  // This preset leaves the middle stretch from the line above in force and changes just the
  // position.
  RectExtensions::SetAnchor(*_card, AnchorPresets::BottomStretch, 3, 4);
  RectExtensions::SetPivot(*_card, PivotPresets::BottomCenter);

  EXPECT_EQ(_card->AnchorMin(), Vector2(0, 0.5f));
  EXPECT_EQ(_card->AnchorMax(), Vector2(1, 0.5f));
  EXPECT_EQ(_card->AnchoredPosition(), Vector2(3, 4));
  EXPECT_EQ(_card->Pivot(), Vector2(0.5f, 0));
}

}  // namespace
