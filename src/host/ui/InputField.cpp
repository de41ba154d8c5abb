/*
 * Edits one line of UTF-8 text whose caret is counted in characters, not bytes. Typing, erasing
 * and SetText all end in Replace, which stores the text, shows it and then raises Changed. Focus
 * is kept in three places that have to agree: the selection in Pointers, the receiver in Keyboard
 * and the field's own flag. Losing any selection leads to EndEditing, which clears the flag first
 * and so runs its ending once.
 */
#include "host/ui/InputField.h"

#include <algorithm>

#include "host/pointers/Pointers.h"
#include "host/text/Label.h"
#include "host/text/Utf8.h"
#include "host/ui/Canvas.h"
#include "host/ui/OwnParts.h"

namespace Host {

static constexpr float CaretWidth = 2, PlaceholderOpacity = 0.5f;
static constexpr float CaretHeight = 1.15f;  // times the font size

// The caret is a child of the text and slides along with it; the selection is beside the text and
// has to be moved by hand.
static constexpr std::string_view Window = R"({
  "components": [{"type": "Host.Mask"}],
  "children": [
    {"name": "Placeholder", "components": [{"type": "Host.Label"}]},
    {"name": "Selection", "components": [{"type": "Host.Image", "color": "#4A90E255", "catchesPointers": false}]},
    {"name": "Text", "components": [{"type": "Host.Label"}],
     "children": [{"name": "Caret", "components": [{"type": "Host.Image", "catchesPointers": false}]}]}]})";

void InputField::Describe(Description<InputField>& d) {
  d.Bases<Control>()
      .Requires<RectTransform>()
      .Field("text", &InputField::_text)
      .Field("placeholder", &InputField::_placeholder)
      .Field("kind", &InputField::_kind)
      .Field("maxLength", &InputField::_maxLength)
      .Field("fontSize", &InputField::_fontSize)
      .Field("textColor", &InputField::_textColor)
      .Field("padding", &InputField::_padding)
      .Field("onSubmit", &InputField::_onSubmit)
      .Field("onEscape", &InputField::_onEscape)
      .Field("keepsKeyboard", &InputField::_keepsKeyboard)
      .Method("Focus", &InputField::Focus);
}

void InputField::OnFieldsSet() {
  Control::OnFieldsSet();
  Show();
}

void InputField::OnCreated() {
  auto window = OwnPart(Owner(), "Window", Window);
  _window = window->Get<RectTransform>();
  _placeholderLabel = window->Find("Placeholder")->Get<Label>();
  _label = window->Find("Text")->Get<Label>();
  _caret = window->Find("Text/Caret")->Get<RectTransform>();
  _selection = window->Find("Selection")->Get<RectTransform>();
  for (auto& label : {_label, _placeholderLabel}) {
    label->SetAlignment(TextAlignment::Left);
    label->SetWraps(false);
    // What the user types is shown as it stands, even if it looks like a tag.
    label->SetReadsTags(false);
  }
  // How far the text slides depends on the width, so a new size needs a new placing.
  _window->Resized.Add({this, &InputField::ShowCaret});
  Show();
}

void InputField::SetText(std::string text) {
  // Setting the same text raises nothing. Neither Accepts nor the length limit is applied to text
  // set by code.
  if (text != _text) Replace(0, Length(), Utf8::Decode(text));
}

// The focus

void InputField::Focus() {
  // A field that already has the focus keeps its caret where it is.
  if (_hasFocus || !IsUsable()) return;
  The<Pointers>().Select(Owner());
  _hasFocus = true;
  The<Keyboard>().Focus = this;
  MoveCaret(Length());
}

void InputField::Unfocus() {
  if (The<Pointers>().Selected() == &Owner()) The<Pointers>().Select(nullptr);
  EndEditing();
}

void InputField::EndEditing() {
  // Unfocus can come here twice, through the lost selection and by its own call. Only the first
  // finds the flag set, so EditEnded is raised once.
  if (!std::exchange(_hasFocus, false)) return;
  // Another field may hold the keyboard by now, and must keep it.
  if (The<Keyboard>().Focus == this) The<Keyboard>().Focus = nullptr;
  if (IsDestroyed() || !_label) return;
  // Also drops the selection and slides a long text back to its beginning.
  MoveCaret(0);
  EditEnded.RaiseGuarded(_text);
}

void InputField::OnPointerDown(Pointer& pointer) {
  Control::OnPointerDown(pointer);
  Focus();
  // Focus does nothing on a field that isn't usable. Otherwise it has put the caret at the end,
  // and the press now moves it to the nearest place.
  if (!_hasFocus) return;
  if (auto point = _label->Rectangle().ScreenToLocal(pointer.Position, pointer.PressCamera))
    MoveCaret(_label->Boxes().CaretNearest(*point));
}

void InputField::OnSelectionChanged(bool isSelected) {
  Control::OnSelectionChanged(isSelected);
  if (!isSelected) EndEditing();
}

void InputField::OnUpdate() {
  // Takes the keyboard only while nobody has it, so another field can still be typed into.
  if (_keepsKeyboard && !The<Keyboard>().Focus) Focus();
}

void InputField::OnDisabled() {
  Control::OnDisabled();
  Unfocus();
}

void InputField::FocusNeighbour(bool isBackwards) {
  auto canvas = Owner().GetAbove<Canvas>();
  if (!canvas) return;
  auto fields = canvas->Root().Owner().GetAllBelow<InputField>();
  if (isBackwards) std::reverse(fields.begin(), fields.end());
  // Puts this field first, so that the search after it wraps round: from B in A, B, C the order is
  // B, C, A, and backwards B, A, C. If no other field is usable, the focus stays here.
  std::rotate(fields.begin(), std::find(fields.begin(), fields.end(), this), fields.end());
  auto next = std::find_if(fields.begin() + 1, fields.end(), [](auto& field) { return field->IsUsable(); });
  if (next != fields.end()) (*next)->Focus();
}

// Editing

int InputField::Length() const { return static_cast<int>(Utf8::Decode(_text).size()); }

bool InputField::Accepts(char32_t character) const {
  // Digits are the plain ten, with no sign or decimal point. Other kinds refuse control
  // characters.
  return _kind == InputKind::Number ? character >= '0' && character <= '9' : character >= ' ' && character != 0x7F;
}

void InputField::OnTextTyped(const std::string& text) {
  if (!IsUsable()) return Unfocus();
  auto typed = Utf8::Decode(text);
  std::erase_if(typed, [&](char32_t each) { return !Accepts(each); });
  int replaced = _isAllSelected ? Length() : 0;
  // Selected text makes room, as it is about to go: with a limit of 5 and 3 characters present, 2
  // more fit, or 5 if all are selected. Text set by code may exceed the limit, hence the 0.
  if (_maxLength > 0) typed = typed.substr(0, std::max(0, _maxLength - Length() + replaced));
  if (!typed.empty()) Replace(_caretIndex - replaced, _caretIndex, typed);
}

void InputField::OnKeyPressed(Key key) {
  if (!IsUsable()) return Unfocus();
  switch (key) {
    case Key::Backspace:
      // At the very start this asks for -1, which Erase ignores unless everything is selected.
      return Erase(_caretIndex - 1, _caretIndex);
    case Key::Delete:
      return Erase(_caretIndex, _caretIndex + 1);
    case Key::Left:
      return MoveCaret(_isAllSelected ? 0 : _caretIndex - 1);
    case Key::Right:
      return MoveCaret(_caretIndex + 1);
    case Key::Home:
      return MoveCaret(0);
    case Key::End:
      return MoveCaret(Length());
    case Key::SelectAll:
      return SelectAll();
    case Key::Copy:
      if (_isAllSelected && _kind != InputKind::Password) The<Keyboard>().Copied.RaiseGuarded(_text);
      return;
    case Key::Tab:
    case Key::BackTab:
      return FocusNeighbour(key == Key::BackTab);
    case Key::Escape:
      _onEscape.Invoke();
      return Unfocus();
    case Key::Return:
      // Leaves first, so EditEnded comes before Submitted.
      Unfocus();
      _onSubmit.Invoke(_text);
      return Submitted.RaiseGuarded(_text);
  }
}

void InputField::Replace(int from, int to, std::u32string_view characters) {
  // Decoded for the change, as from and to count characters and one of them may take several
  // bytes.
  _text = Utf8::Encode(Utf8::Decode(_text).replace(from, to - from, characters));
  _caretIndex = _hasFocus ? from + static_cast<int>(characters.size()) : 0;
  // Shown before Changed is raised, so that listeners meet a field that is up to date.
  Show();
  Changed.RaiseGuarded(_text);
}

void InputField::Erase(int from, int to) {
  if (_isAllSelected) return Replace(0, Length(), {});
  if (from >= 0 && to <= Length()) Replace(from, to, {});
}

// The caret stands at the end of the selection, and its next move undoes it.
void InputField::SelectAll() {
  _caretIndex = Length();
  _isAllSelected = _caretIndex > 0;
  ShowCaret();
}

void InputField::MoveCaret(int to) {
  _isAllSelected = false;
  _caretIndex = std::clamp(to, 0, Length());
  ShowCaret();
}

// Showing

void InputField::Show() {
  // Fields may be set before the parts exist; OnCreated shows them once it has made them.
  if (!_label) return;
  // One dot for each character, so that a caret index means the same in the label as in the text.
  _label->SetText(_kind == InputKind::Password ? Utf8::Encode(std::u32string(Length(), U'•')) : _text);
  _label->SetFontSize(_fontSize);
  _label->SetColor(_textColor);
  _placeholderLabel->SetText(_text.empty() ? _placeholder : "");
  _placeholderLabel->SetFontSize(_fontSize);
  _placeholderLabel->SetColor(_textColor.WithAlpha(PlaceholderOpacity));
  _caret->Owner().Get<Image>()->SetColor(_textColor);
  _window->SetOffsets(_padding.Low(), -_padding.High());
  // Brings the caret back within a text that may have become shorter, and drops the selection.
  MoveCaret(_caretIndex);
}

// A text that is longer than the field slides so that the caret stays in sight.
void InputField::ShowCaret() {
  auto& line = _label->Rectangle();
  auto caretAt = [&](int index) { return _label->Boxes().CaretAt(index).Min.x - line.LocalRect().Min.x; };
  float x = caretAt(_caretIndex), room = line.Width() - CaretWidth;
  // Keeps the present slide if it can, but at least enough to show the caret, at most up to the
  // caret, and with no gap after the end. With room 198, the caret at 300 and the end at 400, a
  // slide of 0 becomes 102; moving the caret to 50 then makes it 50.
  float slid = std::min({std::max(-line.AnchoredPosition().x, x - room), x, caretAt(Length()) - room});
  line.SetAnchoredPosition({-std::max(0.0f, slid), 0});

  _caret->Owner().SetActive(_hasFocus && !_isAllSelected);
  _caret->SetAnchors({0, 0.5f}, {0, 0.5f});
  _caret->SetSize({CaretWidth, _fontSize * CaretHeight});
  _caret->SetAnchoredPosition({x + CaretWidth / 2, 0});

  _selection->Owner().SetActive(_isAllSelected);
  _selection->SetAnchors({0, 0.5f}, {0, 0.5f});
  _selection->SetSize({x, _fontSize * CaretHeight});
  _selection->SetAnchoredPosition({line.AnchoredPosition().x + x / 2, 0});
}

}  // namespace Host
