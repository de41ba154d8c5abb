/*
 * Runs tweens of position, size, opacity, colour and texture offset side by side, stops halfway
 * and checks that each has changed its own component and left the rest.
 */
#include "host/tweens/LookTweens.h"

#include "host/testing/HostTest.h"
#include "host/ui/Image.h"

namespace Host {
namespace {

using LookTweensTest = Testing::HostTest;

TEST_F(LookTweensTest, EachLeavesAloneWhatItDoesNotName) {
  auto card = Spawn(R"({"components": [{"type": "Host.RectTransform", "position": [5, 0], "size": [100, 40]},
                                       {"type": "Host.Image", "color": "#FF0000"}, {"type": "Host.CanvasGroup"}]})");
  auto rect = card->Get<RectTransform>();
  auto material = Make<Material>();
  Tweens::MoveRect(rect, Axis::Vertical, 40, 1s).Relative();
  Tweens::Resize(rect, Axis::Horizontal, 200, 1s);
  Tweens::Fade(card->Get<Image>(), 0, 1s);
  Tweens::Fade(card->Get<CanvasGroup>(), 0, 1s);
  Tweens::Tint({material, "_TintColor"}, Color::Black(), 1s);
  Tweens::Scroll(material, {0, 1}, 1s);
  // Half of the second has passed. The default OutQuad is then at 1 - 0.5 * 0.5 = 0.75, so the
  // width is 100 + 0.75 * 100 = 175.
  Step(2, 0.25s);

  EXPECT_EQ(rect->AnchoredPosition(), Vector2(5, 30));
  EXPECT_EQ(rect->Size(), Vector2(175, 40));
  EXPECT_EQ(card->Get<Image>()->Color(), (Color{1, 0, 0, 0.25f}));
  EXPECT_EQ(card->Get<CanvasGroup>()->Alpha(), 0.25f);
  EXPECT_EQ(material->ColorOf("_TintColor"), (Color{0.25f, 0.25f, 0.25f, 1}));
  EXPECT_EQ(material->MainMap().Offset, Vector2(0, 0.75f));
  // Only the two rectangle tweens belong to the card itself; the fades belong to its components.
  EXPECT_EQ(Tweens::KillAllOf(card), 2);
}

}  // namespace
}  // namespace Host
