/*
 * Plays through two whole screens built from JSON with a simulated finger, and saves pictures of
 * them on the way. The form comes straight from the documentation page, so a change to that page
 * can fail the test here. Each test spawns its screen and runs a step before the finger touches
 * anything.
 */
#include "host/core/Files.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "host/ui/Button.h"
#include "host/ui/InputField.h"
#include "host/ui/ScrollView.h"
#include "host/window/Screen.h"

namespace Host {
namespace {

using namespace Testing;

// Whole screens, as an author would write them. Their pictures are there to be looked at.
using InterfaceExampleTest = HostTest;

// Cuts the text from the first brace after the first json fence up to the closing fence. If the
// page has no such fence, find gives npos and substr throws, so the test fails instead of running
// on an empty form.
std::string DocumentedExample() {
  auto page = Files::Read(Files::Path(LUMORA_DOCS) / "interface.md");
  auto start = page.find('{', page.find("```json"));
  return page.substr(start, page.find("```", start) - start);
}

TEST_F(InterfaceExampleTest, TheDocumentedFormIsFilledInAndSentInAnyWindow) {
  for (PixelSize size : {PixelSize(1280, 800), PixelSize(700, 900)}) {
    The<Screen>().SetSize(size);
    auto screen = Spawn(DocumentedExample());
    int submits = 0;
    // The handler holds a reference to this round's counter, so the screen has to be gone before
    // the round ends.
    Find<Button>("Submit")->Clicked.Add([&] { ++submits; });
    Step();

    Finger finger(*this);
    finger.Type(Find("Email"), "ms.rivera@example.org");
    finger.Type(Find("Password"), "secret");
    SavePicture(Format("interface-form-{0}", size.x));
    // The key goes to the Password field, which was typed into last. Its submit must reach the
    // button's Clicked for the count to become 1.
    finger.PressKey(Key::Return);
    EXPECT_EQ(submits, 1);

    finger.Tap(Find("Class"));
    SavePicture(Format("interface-list-{0}", size.x));
    finger.Tap(Find("Option 2"));
    finger.Tap(Find("Submit"));
    EXPECT_EQ(submits, 2);
    // Destroyed at once, so that the second round's Find calls meet only the form of the new size.
    screen->DestroyNow();
  }
}

TEST_F(InterfaceExampleTest, AGridOfCardsScrollsToItsLast) {
  auto card = MakeTemplate(R"({
    "components": [{"type": "Host.Image", "radius": 36, "shadow": 14}, {"type": "Host.Button"}],
    "children": [
      {"components": [{"type": "Host.RectTransform", "margin": [20, 20, 20, 90]},
                      {"type": "Host.Image", "radius": 24, "color": "#FFFFFFE0"}]},
      {"components": [{"type": "Host.RectTransform", "anchor": "stretch-bottom", "size": [0, 90]},
                      {"type": "Host.Label", "text": "The cat sat", "color": "#273859"}]}]})");
  Spawn(R"({
    "components": [{"type": "Host.CanvasRaycaster"}, {"type": "Host.Image", "color": "#7EC8F0"}],
    "children": [
      {"name": "List",
       "components": [{"type": "Host.RectTransform", "margin": [0, 30, 0, 150]}, {"type": "Host.Mask"},
                      {"type": "Host.Image", "color": "#0000"}, {"type": "Host.ScrollView", "content": "Cards"}],
       "children": [{"name": "Cards", "components": [
         {"type": "Host.RectTransform", "anchor": "stretch-top"}, {"type": "Host.SizeFitter", "height": true},
         {"type": "Host.GridLayout", "cellSize": [260, 330], "spacing": [35, 35], "padding": 20, "align": "top"}]}]},
      {"components": [{"type": "Host.RectTransform", "anchor": "bottom", "size": [800, 44], "margin": 56},
                      {"type": "Host.Image", "round": true, "color": "#FFFFFFC0"},
                      {"type": "Host.Slider", "value": 0.55, "fill": "Fill", "handle": "Handle"}],
       "children": [
         {"name": "Fill", "components": [{"type": "Host.RectTransform", "margin": 6},
                                         {"type": "Host.Image", "round": true, "color": "#FFBE3D"}]},
         {"name": "Handle", "components": [{"type": "Host.RectTransform", "size": [68, 68]},
                                           {"type": "Host.Image", "round": true, "color": "#FCD53F", "outline": 5, "shadow": 8}]}]}]})");
  // Five colours for ten cards: card 5 begins again with the first.
  const char* colors[]{"#FFD566", "#FF9A8B", "#A8E063", "#97A9FF", "#F7A8E0"};
  Ref<SceneObject> last;
  for (int i = 0; i < 10; ++i) {
    last = card->Copy(Find("Cards"));
    last->Get<Image>()->SetColor(*Color::Parse(colors[i % 5]));
  }
  // A tilted card at the end makes the last tap prove that turned objects are hit too.
  last->SetLocalAngles({0, 0, 4});
  Step();
  Finger finger(*this);
  // The last card is still out of reach here. Without this check the tap at the end could succeed
  // without any scrolling.
  EXPECT_ANY_THROW(finger.Tap(last));

  finger.Drag({640, 200}, {640, 700});
  // Time for the list to come to rest; the position below is compared within 0.01.
  StepFor(2s);
  SavePicture("interface-cards");
  EXPECT_NEAR(Find<ScrollView>("List")->Position().y, 0, 0.01);
  EXPECT_NO_THROW(finger.Tap(last));
}

}  // namespace
}  // namespace Host
