/*
 * Works the controls as a user would, with a scripted finger, mouse and keyboard, and checks the
 * events they raise, the text they hold and the pixels they show. The tests share one canvas with
 * a grid of controls. Note writes events into Heard in the order they arrive, so a test compares
 * one list to prove both that something was told and that nothing else was.
 */
#include "host/drawing/Stage.h"
#include "host/pointers/Pointers.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"
#include "host/ui/CanvasGroup.h"
#include "host/ui/Dropdown.h"
#include "host/ui/InputField.h"
#include "host/ui/ScrollView.h"
#include "host/ui/Slider.h"
#include "host/ui/Toggle.h"

namespace Host {
namespace {

struct ControlsTest : Testing::HostTest {
  // Cells are 300 by 100, with 100 between them and a padding of 50, so the first column is
  // centred on x = 200. The pixel (200, 700), which several tests look at, is the middle of the
  // button.
  ControlsTest() {
    Spawn(R"({"name": "Canvas",
      "components": [{"type": "Host.CanvasRaycaster"}, {"type": "Host.CanvasGroup"},
                     {"type": "Host.GridLayout", "cellSize": [300, 100], "spacing": [100, 100], "padding": 50}],
      "children": [
        {"name": "Button", "components": [{"type": "Host.Image"},
           {"type": "Host.Button", "onClick": [{"target": "../Toggle", "method": "SetOn", "argument": true}]}]},
        {"name": "Toggle", "components": [{"type": "Host.Image"}, {"type": "Host.Toggle", "check": "Check"}],
         "children": [{"name": "Check"}]},
        {"name": "Slider", "components": [{"type": "Host.Image"}, {"type": "Host.Slider", "max": 10, "fill": "Fill"}],
         "children": [{"name": "Fill", "components": [{"type": "Host.Image"}]}]},
        {"name": "Name", "components": [{"type": "Host.Image"}, {"type": "Host.InputField", "placeholder": "Name"}]},
        {"name": "Year", "components": [{"type": "Host.Image"}, {"type": "Host.InputField", "kind": "Number", "maxLength": 4}]},
        {"name": "Secret", "components": [{"type": "Host.Image"}, {"type": "Host.InputField", "kind": "Password"}]},
        {"name": "Dropdown", "components": [{"type": "Host.Image"}, {"type": "Host.Dropdown", "options": ["Owls", "Foxes"]}]},
        {"name": "Scroll",
         "components": [{"type": "Host.Mask"}, {"type": "Host.ScrollView", "content": "Content"}],
         "children": [{"name": "Content",
                       "components": [{"type": "Host.RectTransform", "anchor": "stretch-top", "size": [0, 1100]},
                                      {"type": "Host.Image"}, {"type": "Host.Button"}]}]}]})");
    Step();
  }
  template <class... A>
  void Note(Event<A...>& event, std::string what) {
    // Values are appended after the name, so 5 from the slider gives "slid 5". An event without
    // values leaves the bare name.
    event.Add([this, what](A... values) { Heard.push_back((what + ... + Format(" {0}", values))); });
  }
  std::string Shown(std::string_view path) { return Find<Label>(path)->Text(); }
  void Keys(std::initializer_list<Key> keys) {
    for (auto key : keys) Finger.PressKey(key);
  }
  void Type(std::string text) {
    The<Keyboard>().Type(std::move(text));
    Step();
  }

  Testing::Finger Finger{*this};
  Lines Heard;
};

TEST_F(ControlsTest, AButtonClicksOnlyWhileUsableAndShowsItsState) {
  auto button = Find<Button>("Button");
  Note(button->Clicked, "clicked");
  Note(Find<Toggle>("Toggle")->Changed, "toggled");
  auto brightness = [] { return The<Stage>().Snapshot().At(200, 700).R; };
  Finger.Press(button);
  // The image is white, so its brightness is the pressed tint itself.
  EXPECT_NEAR(brightness(), 0.84, 0.02);
  Finger.Release();
  EXPECT_EQ(brightness(), 1);
  // The call set up in the scene's onClick comes before the handlers added in code.
  EXPECT_EQ(Heard, (Lines{"toggled true", "clicked"}));

  button->SetInteractable(false);
  Finger.Tap(button);
  // The disabled tint is 0.9 at an opacity of 0.55, about 0.5 over black.
  EXPECT_LT(brightness(), 0.8);
  button->SetInteractable(true);
  // The button's own switch is on again, yet the locked group above it is enough to swallow the
  // tap.
  Find<CanvasGroup>("Canvas")->SetInteractable(false);
  Finger.Tap(button);
  EXPECT_EQ(Heard.size(), 2);
}

TEST_F(ControlsTest, AButtonShowsTheSpriteOfItsState) {
  auto paint = [](Color color) { return Make<Sprite>(Make<Texture>(Bitmap({4, 4}, color))); };
  auto button = Find<Button>("Button");
  button->SetSprites({.Highlighted = paint({1, 0, 0, 1}),
                      .Pressed = paint({0, 1, 0, 1}),
                      .Selected = paint({0, 0, 1, 1}),
                      .Disabled = paint(Color::Black())});
  // A mouse can hover without pressing, which the highlighted sprite needs.
  Testing::Finger mouse(*this, Pointer::Mouse);
  Lines seen;
  auto look = [&] { seen.push_back(Testing::ColorAt(200, 700)); };
  mouse.MoveTo(button);
  look();
  mouse.Press(button);
  look();
  // The button is now both hovered and selected, and selected wins.
  mouse.Release();
  look();
  // This takes away the selection as well as the hover, so the button's own white shows.
  mouse.Tap(Find("Toggle"));
  look();
  button->SetInteractable(false);
  look();
  // Setting the field directly goes past SetInteractable, so OnFieldsSet has to refresh the
  // sprite.
  button->SetFields({{"interactable", true}});
  look();
  EXPECT_EQ(seen, (Lines{"#FF0000", "#00FF00", "#0000FF", "#FFFFFF", "#000000", "#FFFFFF"}));
}

TEST_F(ControlsTest, AButtonInTheWorldIsTouchedThroughItsCollider) {
  OpenScene(R"({"objects": [
    {"position": [0, 0, -10], "components": [{"type": "Host.Camera"}, {"type": "Host.ColliderRaycaster"}]},
    {"name": "Bell", "components": [{"type": "Host.Button"}],
     "children": [{"position": [2, 0, 0], "components": [{"type": "Host.SphereCollider"}]}]}]})");
  Note(Find<Button>("Bell")->Clicked, "rang");
  // Bell itself stands at the middle of the view, but its collider is 2 units to the right, so
  // this tap hits nothing.
  Finger.Tap({640, 400});
  Finger.Tap(Find("Bell"));
  EXPECT_EQ(Heard, Lines{"rang"});
}

TEST_F(ControlsTest, TogglesAndSlidersTellOfRealChangesByFingerOrCode) {
  auto toggle = Find<Toggle>("Toggle");
  auto slider = Find<Slider>("Slider");
  Note(toggle->Changed, "toggled");
  Note(slider->Changed, "slid");
  EXPECT_FALSE(Find("Check")->IsActive());
  Finger.Tap(toggle);
  EXPECT_TRUE(Find("Check")->IsActive());
  // Already on, so nothing is told.
  toggle->SetOn(true);
  toggle->SetOn(false);

  Finger.Press(slider);
  // A press in the middle of a slider 300 wide gives 5 of 10 and half the fill.
  EXPECT_EQ(Find<RectTransform>("Fill")->Width(), 150);
  // The end is 150 away, so 200 overshoots and the value stops at 10.
  Finger.MoveBy({200, 0});
  Finger.Release();
  // 11 is cut to 10, which the slider already has, so nothing is told. -1 is cut to 0, which is a
  // change.
  slider->SetValue(11);
  slider->SetValue(-1);
  EXPECT_EQ(Heard, (Lines{"toggled true", "toggled false", "slid 5", "slid 10", "slid 0"}));
}

TEST_F(ControlsTest, AFieldIsEditedAtItsCaret) {
  auto name = Find<InputField>("Name");
  EXPECT_EQ(Shown("Name/Window/Placeholder"), "Name");
  // The line break is dropped, and the tag must stay plain text.
  Finger.Type(name, "Zoë\n<b>");
  // Three steps left from the end pass "<b>", so Backspace removes the last letter before it.
  Keys({Key::Left, Key::Left, Key::Left, Key::Backspace});
  Type("é");
  // Backspace at the start and Delete at the end do nothing. The Delete between them takes the Z.
  Keys({Key::Home, Key::Backspace, Key::Delete, Key::End, Key::Delete});
  EXPECT_EQ(name->Text(), "oé<b>");
  // Five characters are laid out, so the label shows the tag instead of obeying it.
  EXPECT_EQ(Find<Label>("Name/Window/Text")->Boxes().Characters().size(), 5);
  EXPECT_EQ(Shown("Name/Window/Placeholder"), "");

  // Just inside the field's left edge, which puts the caret before the first letter.
  Finger.Tap({72, 500});
  Type("Z");
  EXPECT_EQ(name->Text(), "Zoé<b>");

  // Far more than fits, so the text has to shift to keep the caret in the window.
  Type(std::string(60, 'm'));
  auto caret = Find("Name/Window/Text/Caret");
  EXPECT_TRUE(Find<RectTransform>("Name/Window")->ContainsPixel(caret->Position(), nullptr));
  // A copy must not get a second set of the parts that the field makes for itself.
  EXPECT_EQ(name->Owner().Copy()->Tree().size(), name->Owner().Tree().size());
}

TEST_F(ControlsTest, SelectedTextIsReplacedOrCopiedButNeverAPassword) {
  Note(The<Keyboard>().Copied, "copied");
  auto year = Find<InputField>("Year");
  Finger.Type(Find("Secret"), "hush");
  // Copying from the password field is not heard, though Delete shows that its text was selected.
  // BackTab then leads back to Year.
  Keys({Key::SelectAll, Key::Copy, Key::Delete, Key::BackTab});
  EXPECT_EQ(Find<InputField>("Secret")->Text(), "");

  Type("1987");
  // The first Copy has no selection and tells nothing.
  Keys({Key::Copy, Key::SelectAll, Key::Copy});
  EXPECT_EQ(Heard, Lines{"copied 1987"});
  EXPECT_EQ(Testing::ColorAt(Testing::SavePicture("interface-selection"), 471, 485), "#BBDDEE");
  Type("201");
  // Left drops the selection and puts the caret at its start. The first 9 then makes "9201", and
  // the second is refused at the limit of 4.
  Keys({Key::SelectAll, Key::Left});
  Type("99");
  EXPECT_EQ(year->Text(), "9201");
  EXPECT_FALSE(Find("Year/Window/Selection")->IsActive());
}

TEST_F(ControlsTest, TabWalksThroughAFormAndEveryEditEndsOnce) {
  for (auto each : {"Name", "Year", "Secret"}) Note(Find<InputField>(each)->EditEnded, each);
  Note(Find<InputField>("Secret")->Submitted, "submitted");
  Note(Find<InputField>("Name")->Changed, "changed");
  // Text set by code counts as a change but not as an edit, so no end is told for it.
  Find<InputField>("Name")->SetText("Mi");
  Finger.Type(Find("Name"), "a");
  Keys({Key::Tab});
  // The letter and the inner minus are refused, and the limit of 4 cuts the rest: 1987 remains.
  Type("1x9-8765");
  Keys({Key::Tab});
  Type("pä");
  // One dot for a letter, not for a byte, as the second letter takes two.
  EXPECT_EQ(Shown("Secret/Window/Text"), "••");
  Keys({Key::Return});
  // Return has ended the edit, so no field receives this.
  Type("lost");
  // Entering and leaving a field ends an edit even if its text stays the same.
  Finger.Tap(Find("Year"));
  Finger.Tap(Find("Button"));
  EXPECT_EQ(Heard,
            (Lines{"changed Mi", "changed Mia", "Name Mia", "Year 1987", "Secret pä", "submitted pä", "Year 1987"}));
  EXPECT_FALSE(The<Keyboard>().Focus);
}

TEST_F(ControlsTest, ADropdownOpensOverEverythingAndClosesOnAnyTap) {
  auto dropdown = Find<Dropdown>("Dropdown");
  Note(dropdown->Changed, "chose");
  Note(Find<Button>("Button")->Clicked, "clicked");
  Finger.Tap(dropdown);
  // Tapped as a point, since the open list lies over the button. The tap closes the list and must
  // not reach the button.
  Finger.Tap(ScriptedFinger::Middle(Find("Button")));
  EXPECT_FALSE(dropdown->IsOpen());

  Finger.Tap(dropdown);
  Finger.Tap(Find("Option 1"));
  EXPECT_FALSE(dropdown->IsOpen());
  EXPECT_EQ(Shown("Caption/Text"), "Foxes");
  // The first closing chose nothing, and the tap outside clicked nothing.
  EXPECT_EQ(Heard, Lines{"chose 1"});
}

TEST_F(ControlsTest, AScrollViewFollowsCoastsAndSpringsBack) {
  auto view = Find<ScrollView>("Scroll");
  auto scrolled = [&] { return view->Content()->AnchoredPosition().y; };
  Note(Find<Button>("Content")->Clicked, "clicked");
  Vector2 reported{-1};
  view->Moved.Add([&](Vector2 position) { reported = position; });

  Finger.Press(view);
  // The first 30 go into turning the press into a drag and do not scroll.
  Finger.MoveBy({0, 30});
  Finger.MoveBy({30, 100}, 10);
  EXPECT_NEAR(scrolled(), 100, 0.1);
  // The content is 1100 high in a view of 100, which leaves 1000 to scroll. After 100 the position
  // has gone from 1 at the top to 0.9.
  EXPECT_NEAR(reported.y, 0.9, 0.001);
  Finger.Release();
  StepUntil([&] { return view->Velocity.y == 0; });
  EXPECT_GT(scrolled(), 200);
  EXPECT_EQ(view->Content()->AnchoredPosition().x, 0);
  // The content is a button, but a press that became a drag is no click.
  EXPECT_EQ(Heard, Lines{});

  for (auto edges : {ScrollEdges::Elastic, ScrollEdges::Clamped}) {
    view->Edges = edges;
    view->SetPosition(Axis::Vertical, 1);
    Finger.Press(view);
    Finger.MoveBy({0, -30});
    Finger.MoveBy({0, -100}, 5);
    // Pulled 100 beyond the top, elastic content follows by about a third, clamped content not at
    // all.
    EXPECT_NEAR(scrolled(), edges == ScrollEdges::Elastic ? -33 : 0, 1);
    Finger.Release();
    StepFor(1s);
    EXPECT_NEAR(scrolled(), 0, 0.2);
  }

  The<Pointers>().Move(Pointer::Mouse, ScriptedFinger::Middle(view));
  // Far more than the whole way, so it must stop at the end, 1000 down.
  The<Pointers>().Scroll({0, -100});
  Step();
  EXPECT_NEAR(scrolled(), 1000, 0.1);
}

TEST_F(ControlsTest, AShelfScrollsSidewaysByFingerAndWheel) {
  auto view = Find<ScrollView>("Scroll");
  view->SetFields({{"horizontal", true}, {"vertical", false}, {"inertia", false}});
  // 1300 wide in a view of 300 leaves 1000 to scroll, so the drag by 100 makes 0.1. Without
  // inertia it stays there.
  view->Content()->SetFields(ParseJson(R"({"anchor": "stretch-left", "size": [1300, 0]})"));
  Finger.Press(view);
  Finger.MoveBy({-30, 0});
  Finger.MoveBy({-100, 30}, 10);
  Finger.Release();
  StepFor(0.5s);
  EXPECT_NEAR(view->Position().x, 0.1, 0.001);
  EXPECT_EQ(view->Content()->AnchoredPosition().y, 0);

  The<Pointers>().Move(Pointer::Mouse, ScriptedFinger::Middle(view));
  // A wheel that turns up and down moves a view that scrolls sideways alone: 5 steps add 0.4, or
  // 80 units a step.
  The<Pointers>().Scroll({0, -5});
  Step();
  EXPECT_NEAR(view->Position().x, 0.5, 0.001);
}

}  // namespace
}  // namespace Host
