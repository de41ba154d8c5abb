#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "host/core/Event.h"
#include "host/frame/Facility.h"

namespace Host {

// The keys and short cuts that edit a text or end the editing.
enum class Key { Backspace, Delete, Left, Right, Home, End, SelectAll, Copy, Return, Tab, BackTab, Escape };

// What can have the keyboard's focus.
struct IKeyboardReceiver {
  virtual ~IKeyboardReceiver() = default;
  virtual void OnTextTyped(const std::string& text) = 0;  // UTF-8
  virtual void OnKeyPressed(Key key) = 0;
};

// The one door for typed text and keys, for the window and for tests alike. What is reported between
// frames is handled in the next one, in its order.
class Keyboard final : public Facility {
 public:
  Keyboard();

  void Type(std::string text);
  void Press(Key key);
  void Press(std::string_view name);  // any key: "A", "Space", "F1", or a `Key` by its name

  bool WentDown(std::string_view name) const;  // in this frame; upper and lower case are alike
  Event<> BackPressed;                         // Escape or a device's back key, while nothing has the focus

  // While there is one, the window takes text input and shows the device's keyboard.
  Ref<IKeyboardReceiver> Focus;
  Event<std::string> Copied;  // raised by what has the focus; the window puts the text on the system's clipboard

 private:
  struct Stroke {
    bool IsText;
    std::string Value;
  };

  void OnFrame();
  void HandleKey(const std::string& name);

  std::vector<Stroke> _strokes;
  std::vector<std::string> _wentDown;
};

}  // namespace Host
