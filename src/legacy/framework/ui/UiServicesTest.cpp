/*
 * Checks ScreenService and the cursor services against the engine's own Screen and Pointers. The
 * tests change those facilities, let frames pass where a service has to notice the change, and
 * read back its answer. The screen tests make their service by hand, while the cursor tests
 * resolve theirs from a container and point at one image lying on another.
 */
#include "host/pointers/Pointers.h"
#include "host/testing/HostTest.h"
#include "legacy/framework/ioc/Container.h"
#include "legacy/framework/ioc/EngineBindingMiddleware.h"
#include "legacy/framework/ioc/EngineInjector.h"
#include "legacy/framework/ui/CursorInputService.h"
#include "legacy/framework/ui/ScreenService.h"
#include "legacy/framework/ui/TextContracts.h"

namespace {

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::UIServices::V1::Core;

class LegacyScreen : public Testing::HostTest {
 protected:
  Shared<DeviceOrientationDataFactory> _orientations = Make<DeviceOrientationDataFactory>();
  Shared<ScreenService> _screen = Make<ScreenService>(_orientations);
};

TEST_F(LegacyScreen, ADeviceIsOfTheSmallestFormThatItFits) {
  // Tablet and slate tie at 13, and the one added first wins. Phone comes second in the list, so
  // it is its size that picks it.
  for (auto form : {DeviceFormFactor{"tablet", 13}, {"phone", 6}, {"slate", 13}}) _screen->AddDeviceForm(form);
  The<Screen>().Dpi = 100;
  // At a Dpi of 100 the longer side of 600 is 6 inches and just fits the phone; 601 is 6.01 and
  // needs the tablet. 2000 is 20 inches, which fits no form, and the answer is phone again.
  for (auto [pixels, name] : {std::pair(600, "phone"), {601, "tablet"}, {2000, "phone"}}) {
    The<Screen>().SetSize({400, pixels});
    EXPECT_EQ(_screen->GetDeviceForm().Name, name);
  }

  The<Screen>().Dpi = 0;
  The<Screen>().SetSize({288, 216});
  EXPECT_EQ(_screen->GetPixelsPerInch(), 5);
  EXPECT_EQ(_screen->GetDeviceQuality().Name, "sd");
}

TEST_F(LegacyScreen, OnlyTheWholePartOfTheRatioCountsAsAChange) {
  std::string heard;
  _screen->AspectRatioChanged.Add([&](auto, auto) { heard += "aspect "; });
  _screen->ScreenSizeChanged.Add([&](auto, auto) { heard += "size "; });
  // Clears the record as it returns it, so each expectation sees the events of its own change
  // alone.
  auto heardAt = [&](PixelSize size) {
    The<Screen>().SetSize(size);
    Step(2);
    return std::exchange(heard, "");
  };

  EXPECT_EQ(heardAt({1280, 800}), "");
  // 1280 by 800 is 1.6 and 1920 by 1080 about 1.78, both with the whole part 1. 1080 by 1920 is
  // about 0.56, whose whole part is 0.
  EXPECT_EQ(heardAt({1920, 1080}), "size ");
  EXPECT_EQ(heardAt({1080, 1920}), "aspect size ");
  _screen->Dispose();
  // Both events would be heard again here if the disposed service still listened.
  EXPECT_EQ(heardAt({1920, 1080}), "");
}

TEST_F(LegacyScreen, ATurnIsCompleteTwoFramesAfterTheScreenHasTurned) {
  bool isComplete = false;
  auto upright = _orientations->CreateVerticalOnly();
  _screen->SetDeviceOrientationData(upright, [&] { isComplete = true; });
  Step(10);
  EXPECT_EQ(The<Screen>().AllowedOrientations, std::set{Orientation::Portrait});

  The<Screen>().SetOrientation(Orientation::Portrait);
  The<Screen>().SetSize({800, 1280});
  EXPECT_EQ(StepUntil([&] { return isComplete; }), 3);
  EXPECT_EQ(_screen->GetDeviceOrientationData(), upright);
}

TEST_F(LegacyScreen, EveryTurnCallsBack) {
  auto framesFor = [&](DeviceOrientationData data) {
    The<Screen>().SetOrientation(Orientation::LandscapeRight);
    bool isComplete = false;
    _screen->SetDeviceOrientationData(data, [&] { isComplete = true; });
    return StepUntil([&] { return isComplete; });
  };
  // LandscapeRight already satisfies a horizontal request, so the callback has run before the
  // first frame is stepped.
  EXPECT_EQ(framesFor(_orientations->CreateHorizontalOnly()), 0);
  EXPECT_EQ(framesFor(_orientations->Create(Orientation::LandscapeLeft, true, false, false, false)), 2);
  // Nothing here turns the screen to portrait, yet the callback comes after a long wait, so a
  // caller isn't left hanging.
  EXPECT_NEAR(framesFor(_orientations->CreateVerticalOnly()), 122, 1);  // a device that does not turn
}

class Cursors : public Testing::HostTest {
 protected:
  Cursors() {
    Spawn(R"({"components": [{"type": "Host.Canvas"}, {"type": "Host.CanvasRaycaster"}], "children": [
        {"name": "Card", "components": [{"type": "Host.RectTransform", "size": [400, 400]}, {"type": "Host.Image"}],
         "children": [{"name": "Badge",
                       "components": [{"type": "Host.RectTransform", "size": [20, 20]}, {"type": "Host.Image"}]}]}]})");
    Ioc::Binding::AddBindingMiddleware(Make<Ioc::EngineBindingMiddleware>());
    _container->SetInjector(Make<Ioc::EngineInjector>(*_container));
    _container->Bind<CursorInputService>().AsSingleton();
    _container->Bind<CursorResolver>().AsSingleton();
    _container->Bind<CursorService>().AsSingleton();
    // Resolved for its effect: the singleton has to exist, though the test keeps no reference to
    // it.
    _container->Resolve<CursorInputService>();
    _cursors = _container->Resolve<CursorService>();
    // Each binding type gets a default cursor of its own name, so ActiveCursorName tells which
    // type is in force.
    for (auto type : MembersOf<CursorBindingType>()) {
      _cursors->CursorResolver().AddCursorData(NameOf(type), {});
      _cursors->CursorResolver().SetDefaultCursor(NameOf(type), type);
    }
  }
  ~Cursors() override { _container->Dispose(); }

  // Badge reaches 10 pixels from the middle and Card 200, so an offset of {50, 0} is over Card
  // alone and {0, 0} over both.
  std::string ShownAfter(void (Pointers::*action)(int, Vector2), Vector2 fromMiddle) {
    (The<Pointers>().*action)(Pointer::Mouse, The<Screen>().Size() * 0.5f + fromMiddle);
    Step(2);
    return _cursors->ActiveCursorName();
  }

  Shared<IContainer> _container = Make<IContainer>();
  Shared<CursorService> _cursors;
};

TEST_F(Cursors, ThePointerFollowsWhatTheMouseDoesOverTheTopmostObject) {
  _cursors->CursorResolver().AddCursorData("Glove", {.HotSpot = {3, 4}});
  _cursors->BindCustomCursor(Find("Card"), {"Glove", CursorBindingType::Hover});

  EXPECT_EQ(ShownAfter(&Pointers::Move, {50, 0}), "Glove");
  EXPECT_EQ(The<Screen>().Pointer.HotSpot, Vector2(3, 4));
  // Card's custom cursor is for Hover, so a press and a drag show the defaults of their types.
  EXPECT_EQ(ShownAfter(&Pointers::Press, {50, 0}), "Click");
  EXPECT_EQ(ShownAfter(&Pointers::Move, {51, 0}), "Drag");
  EXPECT_EQ(ShownAfter(&Pointers::Release, {51, 0}), "Glove");
  // Badge lies on top and has no binding, and Card's doesn't count through it.
  EXPECT_EQ(ShownAfter(&Pointers::Move, {0, 0}), "");
  EXPECT_EQ(The<Screen>().Pointer, Screen::Cursor());
}

TEST_F(Cursors, ABindingIsActiveWhileItsObjectIs) {
  auto card = Find("Card");
  CursorBinding grab{"Drag", CursorBindingType::Hover};
  _cursors->Bind(card);
  _cursors->BindCustomCursor(card, grab);
  _cursors->BindCustomCursor(card, grab);
  // Binding the same cursor twice doesn't stack: one unbind is enough.
  _cursors->UnbindCustomCursor(card, grab);
  EXPECT_FALSE(_cursors->GetCustomBinding(card, CursorBindingType::Hover));

  for (bool isActive : {false, true}) {
    card->Parent()->SetActive(isActive);
    EXPECT_EQ(_cursors->HasActiveBinding(), isActive);
  }
  card->DestroyNow();
  EXPECT_FALSE(_cursors->HasActiveBinding());
}

TEST_F(Cursors, SortingPutsTheHighestOrderAndThenTheHighestDepthFirst) {
  auto card = Find("Card"), badge = Find("Badge");
  auto first = [](std::vector<PointerHit> hits) { return Make<CursorSortingStrategy>()->Sort(hits).front().Target; };
  EXPECT_EQ(first({{.Target = card, .Depth = 9}, {.Target = badge, .SortingOrder = 1}}), badge);
  EXPECT_EQ(first({{.Target = card}, {.Target = badge, .Depth = 1}}), badge);
  // With order and depth equal, the hits keep the order they were given in.
  EXPECT_EQ(first({{.Target = card}, {.Target = badge}}), card);
}

}  // namespace
