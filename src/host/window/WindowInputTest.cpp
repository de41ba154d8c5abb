#include "host/window/WindowInput.h"

#include "host/frame/Application.h"
#include "host/pointers/Keyboard.h"
#include "host/pointers/Pointers.h"
#include "host/testing/HostTest.h"
#include "host/ui/InputField.h"

namespace Host::Testing {
namespace {

class WindowInputTest : public HostTest {
 protected:
  void Report(SDL_Event event) { input.Handle(event); }
  void Touch(Uint32 type, SDL_FingerID finger, float x, float y) {
    Report({.tfinger = {.type = type, .fingerId = finger, .x = x, .y = y}});
    Step();
  }

  WindowInput input;
};

TEST_F(WindowInputTest, MouseAndFingersArriveInPixelsFromTheLowerLeft) {
  input.PixelsPerPoint = 2;
  Report({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 10, .y = 50}});
  Report({.button = {.type = SDL_MOUSEBUTTONUP, .button = SDL_BUTTON_RIGHT}});
  Step();
  EXPECT_TRUE(The<Pointers>().IsHeld());
  EXPECT_EQ(The<Pointers>().Position(), Vector2(20, 700));
  Report({.button = {.type = SDL_MOUSEBUTTONUP, .button = SDL_BUTTON_LEFT}});

  Touch(SDL_FINGERDOWN, 1L << 40, 0.5f, 0.25f);
  Touch(SDL_FINGERDOWN, 1L << 41, 0, 0);
  EXPECT_EQ(The<Pointers>().TouchCount(), 2);
  EXPECT_EQ(The<Pointers>().Position(), Vector2(0, 800));
  Touch(SDL_FINGERUP, 1L << 41, 0, 0);
  Step();
  EXPECT_EQ(The<Pointers>().TouchCount(), 1);
}

TEST_F(WindowInputTest, ShortCutsReachTheFieldThatHasTheFocus) {
  Spawn(R"({"components": [{"type": "Host.InputField"}]})")->Get<InputField>()->Focus();
  constexpr SDL_Keycode GreekAlpha = 0x3B1;
  struct {
    SDL_Keycode Key;
    Uint16 Held;
    const char* Heard;
    SDL_Scancode Place = SDL_SCANCODE_UNKNOWN;
  } cases[] = {{SDLK_a, KMOD_LCTRL, "SelectAll"},  {GreekAlpha, KMOD_LCTRL, "SelectAll", SDL_SCANCODE_A},
               {SDLK_c, KMOD_RGUI, "Copy"},        {SDLK_a, KMOD_LSHIFT, "A"},
               {SDLK_TAB, KMOD_LSHIFT, "BackTab"}, {SDLK_TAB, KMOD_NUM, "Tab"}};
  for (auto [key, held, heard, place] : cases) {
    Report({.key = {.type = SDL_KEYDOWN, .keysym = {.scancode = place, .sym = key, .mod = held}}});
    Step();
    EXPECT_TRUE(The<Keyboard>().WentDown(heard)) << heard;
  }
}

TEST_F(WindowInputTest, ALetterIsTypedUnlessItBelongsToAShortCut) {
  auto field = Spawn(R"({"components": [{"type": "Host.InputField"}]})")->Get<InputField>();
  field->Focus();
  for (int held : {int(KMOD_NONE), int(KMOD_CTRL), KMOD_CTRL | KMOD_ALT, int(KMOD_RALT)}) {
    Report({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = 0x3C9, .mod = Uint16(held)}}});
    Report({.text = {.type = SDL_TEXTINPUT, .text = "ω"}});
    Report({.key = {.type = SDL_KEYUP, .keysym = {.sym = 0x3C9, .mod = Uint16(held)}}});
    Step();
  }
  EXPECT_EQ(field->Text(), "ωωω");
}

TEST_F(WindowInputTest, KeysBackgroundAndQuitReachTheApp) {
  Report({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_AC_BACK}}});
  Step();
  EXPECT_TRUE(The<Keyboard>().WentDown("Escape"));
  Report({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MINIMIZED}});
  EXPECT_TRUE(The<Application>().IsPaused());
  Report({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_RESTORED}});
  EXPECT_FALSE(The<Application>().IsPaused());
  Report({.type = SDL_QUIT});
  EXPECT_FALSE(The<Application>().IsPlaying());
}

}  // namespace
}  // namespace Host::Testing
