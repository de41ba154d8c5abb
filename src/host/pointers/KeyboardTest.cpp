#include "host/pointers/Keyboard.h"

#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre;
using KeyboardTest = Testing::HostTest;

struct Field : Component, IKeyboardReceiver {
  void OnTextTyped(const std::string& text) override { Log::Info("text {0}", text); }
  void OnKeyPressed(Key key) override { Log::Info("key {0}", NameOf(key)); }
};

TEST_F(KeyboardTest, StrokesReachTheFocusInOrderAndEscapeWithoutOneGoesBack) {
  auto& keyboard = The<Keyboard>();
  auto field = SceneObject::Create("Name")->Add<Field>();
  keyboard.BackPressed.Add([] { Log::Info("back"); });
  keyboard.Focus = field;
  keyboard.Press("1");
  keyboard.Type("1");
  keyboard.Press("Backspace");
  keyboard.Press(Key::Escape);
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("text 1", "key Backspace", "key Escape"));
  EXPECT_TRUE(keyboard.WentDown("backspace"));

  field->Destroy();
  keyboard.Type("lost");
  keyboard.Press(Key::Escape);
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("back"));
  EXPECT_FALSE(keyboard.WentDown("backspace"));
}

}  // namespace
}  // namespace Host
