/*
 * Builds a dropdown's parts from scene text and keeps them in step with its options and value. The
 * caption is made once and rewritten on changes, while the list is made anew at each opening and
 * destroyed on closing or disabling. A tap on a row closes the list and goes on to SetValue, which
 * tells of real changes; a tap elsewhere just closes it.
 */
#include "host/ui/Dropdown.h"

#include <algorithm>

#include "host/text/Label.h"
#include "host/ui/Button.h"
#include "host/ui/Canvas.h"
#include "host/ui/OwnParts.h"

namespace Host {

// Five options still show in full; from six on the panel is 5.5 rows high and scrolls.
static constexpr float MostRowsShown = 5.5f;  // the half tells that there are more
// Both the distance from the dropdown and the margin of Window inside the panel. Change it
// together with that margin of 8 in StandardList, or the rows no longer fit the height that
// PlacePanel works out.
static constexpr float Gap = 8;

// The arrow is the left and bottom edge of a square turned by 45 degrees, which brings their
// shared corner to the bottom.
static constexpr std::string_view StandardCaption = R"({
  "children": [
    {"name": "Text", "components": [{"type": "Host.RectTransform", "margin": [20, 0, 56, 0]}, {"type": "Host.Label"}]},
    {"name": "Arrow", "rotation": [0, 0, 45],
     "components": [{"type": "Host.RectTransform", "anchor": [1, 0.5], "position": [-30, 4], "size": [16, 16]}],
     "children": [
       {"components": [{"type": "Host.RectTransform", "anchor": "stretch-left", "size": [4, 0]}, {"type": "Host.Image"}]},
       {"components": [{"type": "Host.RectTransform", "anchor": "stretch-bottom", "size": [0, 4]}, {"type": "Host.Image"}]}]}],
  "components": [{"type": "Host.RectTransform"}]})";

// The high sorting order lifts the list over other canvases. Outside is invisible but huge, so it
// catches taps beside the panel, and it comes before Panel so that the rows stay in front of it.
static constexpr std::string_view StandardList = R"({
  "components": [{"type": "Host.Canvas", "sortingOrder": 30000}, {"type": "Host.CanvasRaycaster"}],
  "children": [
    {"name": "Outside",
     "components": [{"type": "Host.RectTransform", "size": [100000, 100000]}, {"type": "Host.Image", "color": "#0000"},
                    {"type": "Host.Button"}]},
    {"name": "Panel",
     "components": [{"type": "Host.Image", "radius": 16, "shadow": 24},
                    {"type": "Host.ScrollView", "viewport": "Window", "content": "Window/Rows"}],
     "children": [
       {"name": "Window", "components": [{"type": "Host.RectTransform", "margin": 8}, {"type": "Host.Mask"}],
        "children": [
          {"name": "Rows",
           "components": [{"type": "Host.RectTransform", "anchor": "stretch-top"},
                          {"type": "Host.ColumnLayout", "childWidth": "Fill"},
                          {"type": "Host.SizeFitter", "height": true}]}]}]}]})";

static constexpr std::string_view Row = R"({
  "components": [{"type": "Host.Image", "radius": 10}, {"type": "Host.Button"}],
  "children": [{"name": "Text", "components": [{"type": "Host.RectTransform", "margin": [12, 0]}, {"type": "Host.Label"}]}]})";

void Dropdown::Describe(Description<Dropdown>& d) {
  d.Bases<Control>()
      .Requires<RectTransform>()
      .Field("options", &Dropdown::_options)
      .Field("value", &Dropdown::_value)
      .Field("fontSize", &Dropdown::_fontSize)
      .Field("textColor", &Dropdown::_textColor)
      .Field("onChanged", &Dropdown::_onChanged);
}

void Dropdown::OnFieldsSet() {
  Control::OnFieldsSet();
  ShowCaption();
}

void Dropdown::OnCreated() {
  _caption = OwnPart(Owner(), "Caption", StandardCaption);
  ShowCaption();
}

void Dropdown::OnDisabled() {
  Control::OnDisabled();
  Close();
}

void Dropdown::SetValue(int value) {
  // Without options the upper limit is -1. Taking the maximum last turns that into 0, where
  // std::clamp would be undefined because its limits are crossed.
  value = std::max(0, std::min(value, static_cast<int>(_options.size()) - 1));
  bool isChange = std::exchange(_value, value) != value;
  ShowCaption();
  if (!isChange) return;
  _onChanged.Invoke(value);
  Changed.RaiseGuarded(value);
}

void Dropdown::ShowCaption() {
  // Fields may be set before OnCreated has made the caption.
  if (!_caption) return;
  // A value set as a field is not limited to the options, so one out of range shows an empty
  // caption.
  Write(*_caption, _value >= 0 && _value < std::ssize(_options) ? _options[_value] : "");
  for (auto& stroke : _caption->GetAllBelow<Image>()) stroke->SetColor(_textColor);
}

void Dropdown::Write(SceneObject& part, const std::string& text) const {
  auto label = part.GetBelow<Label>();
  label->SetText(text);
  label->SetFontSize(_fontSize);
  label->SetColor(_textColor);
  label->SetAlignment(TextAlignment::Left);
  label->SetWraps(false);
  label->SetOverflow(TextOverflow::Ellipsis);
}

// The list

void Dropdown::OnClick(Pointer&) {
  if (IsUsable()) Open();
}

void Dropdown::Open() {
  if (IsOpen() || _options.empty()) return;
  // Kept before PlacePanel is called, which finds the canvas through it.
  _list = OwnPart(Owner(), "List", StandardList);
  _list->Find("Outside")->Get<Button>()->Clicked.Add({this, &Dropdown::Close});
  PlacePanel(*_list->Find("Panel")->Get<RectTransform>());
  for (int i = 0; i < std::ssize(_options); ++i) AddRow(*_list->Find("Panel/Window/Rows"), i);
}

void Dropdown::Close() {
  if (_list) _list->Destroy();
}

void Dropdown::AddRow(SceneObject& rows, int index) {
  auto row = OwnPart(rows, Format("Option {0}", index), Row);
  row->Get<RectTransform>()->SetSize(Axis::Vertical, Owner().Get<RectTransform>()->Height());
  // The chosen row is faintly tinted. The others are fully transparent but still take taps.
  row->Get<Image>()->SetColor(_textColor.WithAlpha(index == _value ? 0.12f : 0));
  Write(*row, _options[index]);
  // The list is told to close before the value is set, so handlers of the change can already rely
  // on that.
  row->Get<Button>()->Clicked.Add([self = Ref(this), index] {
    self->Close();
    self->SetValue(index);
  });
}

// Below the dropdown, or above it where the canvas would cut it off.
void Dropdown::PlacePanel(RectTransform& panel) const {
  float rows = std::min(static_cast<float>(_options.size()), MostRowsShown);
  // Three options at a height of 100 make 3 * 100 + 16 = 316, so the panel reaches from 324 to 8
  // below the dropdown.
  float height = rows * Owner().Get<RectTransform>()->Height() + 2 * Gap;
  panel.SetAnchors({0, 0}, {1, 0});
  panel.SetOffsets({0, -Gap - height}, {0, -Gap});

  // The list has a canvas of its own, so the limit is taken from the root. The panel must already
  // be placed below, as its corner is what gets compared.
  auto& canvas = _list->Get<Canvas>()->Root().Rectangle();
  if (canvas.Owner().ToLocal(panel.WorldCorners()[0]).y >= canvas.LocalRect().Min.y) return;
  panel.SetAnchors({0, 1}, {1, 1});
  panel.SetOffsets({0, Gap}, {0, Gap + height});
}

}  // namespace Host
