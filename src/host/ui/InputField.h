#pragma once
#include <string>

#include "host/pointers/Keyboard.h"
#include "host/scene/Responses.h"
#include "host/ui/Control.h"

namespace Host {

class Label;

enum class InputKind { Text, Password, Number };  // a password shows dots; a number takes digits only

// One line of text to type into. It brings its own text, placeholder and caret; an image beside it is its
// ground. A press gives it the keyboard. Return submits, Tab and BackTab go to the next field and the one before,
// Escape leaves it. The only field of a popup can keep the keyboard. All of its text can be selected, to be replaced
// or, unless it is a password, copied.
class InputField final : public Control, public virtual IKeyboardReceiver {
 public:
  static void Describe(Description<InputField>& d);
  InputField() { _pressedTint = Color::White(); }

  Event<std::string> Changed;    // by typing or by code
  Event<std::string> EditEnded;  // whenever it loses the keyboard
  Event<std::string> Submitted;  // by Return, after that

  const std::string& Text() const { return _text; }
  void SetText(std::string text);

  bool HasFocus() const { return _hasFocus; }
  void Focus();  // with the caret at the end; nothing happens unless it is usable
  void Unfocus();

  void OnPointerDown(Pointer& pointer) override;
  void OnSelectionChanged(bool isSelected) override;
  void OnTextTyped(const std::string& text) override;
  void OnKeyPressed(Key key) override;
  void OnFieldsSet() override;

 private:
  void OnCreated() override;
  void OnUpdate() override;
  void OnDisabled() override;
  void EndEditing();
  void FocusNeighbour(bool isBackwards);
  bool Accepts(char32_t character) const;
  int Length() const;
  void Replace(int from, int to, std::u32string_view characters);
  void Erase(int from, int to);  // what is selected instead, if anything
  void SelectAll();
  void MoveCaret(int to);
  void Show();
  void ShowCaret();

  std::string _text, _placeholder;
  InputKind _kind = InputKind::Text;
  int _maxLength = 0;  // of what is typed; 0 is no limit
  float _fontSize = 30;
  Color _textColor{0.15f, 0.22f, 0.35f, 1};
  Insets _padding{20, 0, 20, 0};
  Responses _onSubmit, _onEscape;
  bool _keepsKeyboard = false;  // whatever else is touched

  Ref<RectTransform> _window, _caret, _selection;
  Ref<Label> _label, _placeholderLabel;
  int _caretIndex = 0;
  bool _hasFocus = false, _isAllSelected = false;
};

}  // namespace Host
