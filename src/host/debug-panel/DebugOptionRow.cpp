/*
 * Builds a row from JSON looks, fills its control from the option's reader and sends user input to
 * the option's writer. Input from each kind of control ends in Write, which then raises Used so
 * that the owner can refresh the rows. Refresh goes the other way, and a flag keeps the two from
 * feeding each other.
 */
#include "host/debug-panel/DebugOptionRow.h"

#include "host/text/Label.h"
#include "host/ui/Button.h"
#include "host/ui/InputField.h"
#include "host/ui/OwnParts.h"
#include "host/ui/Toggle.h"

namespace Host {

using Kind = DebugOption::Kind;

// The caption is 230 wide and the fields and toggles start at 240, which leaves a gap of 10.
static constexpr std::string_view Caption = R"({"components": [
  {"type": "Host.RectTransform", "anchor": "stretch-left", "size": [230, 0]},
  {"type": "Host.Label", "fontSize": 22, "color": "#26385A", "alignment": "Left", "overflow": "Shrink",
   "readsTags": false}]})";

static constexpr std::string_view ButtonLook = R"({
  "components": [
    {"type": "Host.RectTransform", "anchor": "stretch-left", "size": [400, 0]},
    {"type": "Host.Image", "color": "#2079FB", "radius": 14}, {"type": "Host.Button"}],
  "children": [{"components": [
    {"type": "Host.Label", "fontSize": 22, "bold": true, "color": "#FFFFFF", "overflow": "Shrink",
     "readsTags": false}]}]})";

static constexpr std::string_view FieldLook = R"({"components": [
  {"type": "Host.RectTransform", "anchor": "stretch", "margin": [240, 0, 0, 0]},
  {"type": "Host.Image", "radius": 14, "outline": 2, "outlineColor": "#C5D0E0"},
  {"type": "Host.InputField", "fontSize": 22}]})";

static constexpr std::string_view ToggleLook = R"({
  "components": [
    {"type": "Host.RectTransform", "anchor": "left", "size": [44, 44], "position": [240, 0]},
    {"type": "Host.Image", "radius": 12, "outline": 2, "outlineColor": "#C5D0E0"},
    {"type": "Host.Toggle", "check": "Check"}],
  "children": [{"name": "Check", "components": [
    {"type": "Host.RectTransform", "size": [28, 28]}, {"type": "Host.Image", "color": "#2079FB", "radius": 7}]}]})";

static constexpr std::string_view LineLook = R"({"components": [
  {"type": "Host.RectTransform", "anchor": "stretch", "margin": [260, 0, 0, 0]},
  {"type": "Host.Label", "fontSize": 22, "italic": true, "color": "#5B6B88", "alignment": "Left",
   "overflow": "Shrink", "readsTags": false}]})";

// Text and Number share the input field; OnTyped tells them apart.
static std::string_view LookOf(Kind kind) {
  if (kind == Kind::Button) return ButtonLook;
  if (kind == Kind::Toggle) return ToggleLook;
  return kind == Kind::Line ? LineLook : FieldLook;
}

Ref<DebugOptionRow> DebugOptionRow::Create(SceneObject& list, DebugOption option) {
  auto row = AddPart(list, "Row", R"({"components": [{"type": "Host.LayoutHints", "height": 56}]})");
  // OnCreated already needs the option, so it is set in the initializer and not after Add.
  return row->Add<DebugOptionRow>([&](DebugOptionRow& made) { made._option = std::move(option); });
}

void DebugOptionRow::OnCreated() {
  bool isButton = _option.What == Kind::Button;
  _control = AddPart(Owner(), isButton ? "Button" : _option.Property, LookOf(_option.What));
  // A button carries its label itself and needs no caption beside it.
  auto caption = isButton ? _control : AddPart(Owner(), "Caption", Caption);
  caption->GetBelow<Label>()->SetText(_option.Label);
  Refresh();

  if (auto button = _control->Get<Button>()) button->Clicked.Add([self = Ref(this)] { self->Write(nullptr); });
  if (auto toggle = _control->Get<Toggle>()) toggle->Changed.Add({this, &DebugOptionRow::Write});
  if (auto field = _control->Get<InputField>()) {
    field->Changed.Add({this, &DebugOptionRow::OnTyped});
    // Refresh passes over a field that has the focus, so what the page made of the typed text is
    // shown once editing ends.
    field->EditEnded.Add([refresh = Callback<>(this, &DebugOptionRow::Refresh)](auto) { refresh(); });
  }
}

void DebugOptionRow::Refresh() {
  // Buttons have no reader and nothing to refresh.
  if (!_option.Read || !_control) return;
  Json value = _option.Read();
  std::string text = value.is_string() ? value.get<std::string>() : JsonText(value);

  // Setting a control can raise its Changed event, which leads to Write. The flag makes Write
  // ignore that, or a refresh would write to the page and set off the next refresh.
  _isRefreshing = true;
  if (auto toggle = _control->Get<Toggle>()) toggle->SetOn(value.get<bool>());
  if (auto line = _control->Get<Label>()) line->SetText(text);
  if (auto field = _control->Get<InputField>(); field && !field->HasFocus()) field->SetText(text);
  _isRefreshing = false;
}

void DebugOptionRow::OnTyped(const std::string& text) {
  // Text that spells no int is not written: after "71", typing "71x" leaves the property at 71.
  if (_option.What == Kind::Text) return Write(text);
  if (auto number = ParseNumber<int>(text)) Write(*number);
}

void DebugOptionRow::Write(const Json& value) {
  if (_isRefreshing) return;
  Guarded([&] { _option.Write(value); });
  Used.Raise();
}

}  // namespace Host
