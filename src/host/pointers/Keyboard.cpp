#include "host/pointers/Keyboard.h"

#include <algorithm>

#include "host/core/Text.h"
#include "host/frame/Frames.h"
#include "host/types/Enums.h"

namespace Host {

Keyboard::Keyboard() { The<Frames>().On(Phase::Pointers).Add({this, &Keyboard::OnFrame}); }

void Keyboard::Type(std::string text) { _strokes.push_back({true, std::move(text)}); }

void Keyboard::Press(Key key) { Press(NameOf(key)); }

void Keyboard::Press(std::string_view name) { _strokes.push_back({false, std::string(name)}); }

bool Keyboard::WentDown(std::string_view name) const {
  return std::any_of(_wentDown.begin(), _wentDown.end(), [&](auto& each) { return EqualIgnoringCase(each, name); });
}

void Keyboard::OnFrame() {
  _wentDown.clear();
  for (auto& stroke : std::exchange(_strokes, {}))
    Guarded([&] {
      if (!stroke.IsText)
        HandleKey(stroke.Value);
      else if (Focus)
        Focus->OnTextTyped(stroke.Value);
    });
}

void Keyboard::HandleKey(const std::string& name) {
  _wentDown.push_back(name);
  for (Key key : MembersOf<Key>()) {
    if (NameOf(key) != name) continue;
    if (Focus)
      Focus->OnKeyPressed(key);
    else if (key == Key::Escape)
      BackPressed.RaiseGuarded();
  }
}

}  // namespace Host
