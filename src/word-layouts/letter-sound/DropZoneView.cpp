#include "word-layouts/letter-sound/DropZoneView.h"

#include "host/scene/Scenes.h"
#include "host/ui/Canvas.h"

namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence {
using namespace Host;

std::string CellValue::ToString() const {
  if (Type == CellType::Text) return std::to_string(IntValue);
  if (Type == CellType::Symbol) return StringValue;
  return Type == CellType::ImageAsset ? ImageAssetValue : "";
}

void DropZoneView::Describe(Description<DropZoneView>& d) {
  d.Requires<RectTransform>()
      .Field("_text", &DropZoneView::_text)
      .Field("_image", &DropZoneView::_image)
      .Field("_highlight", &DropZoneView::_highlight);
}

void DropZoneView::Init() {
  SizeRect = The<Scenes>().Find<Canvas>() ? Owner().Get<RectTransform>()->LocalRect() : Rect();
  if (_image) ImageColor = _image->Color();
  if (_highlight) _highlightColor = _highlight->Color();
  TextColor = _text->Color();
}

bool DropZoneView::IsActive() const { return !Value.ToString().empty(); }

void DropZoneView::UpdateView() {
  ToggleValueTypes(Value.Type != CellType::Empty);
  if (Value.Type == CellType::Text) SetText(Value.ToString());
  if (Value.Type == CellType::Symbol) {
    SetText(ProcessSymbolText(Value.StringValue));
    SetTextColor(TextColor);
  }
}

void DropZoneView::Highlight(Color color) {
  if (_highlight) _highlight->SetColor(color);
}

void DropZoneView::ToggleValueTypes(bool isShown) {
  ToggleText(isShown);
  ToggleImage(isShown);
}

void DropZoneView::ToggleText(bool isShown) {
  if (_text) _text->Owner().SetActive(isShown);
}

void DropZoneView::ToggleImage(bool isShown) {
  if (_image) _image->SetColor(isShown ? ImageColor : Color{0, 0, 0, 0});
}

void DropZoneView::SetText(std::string_view text) {
  if (_text) _text->SetText(std::string(Trim(text)));
}

void DropZoneView::SetTextColor(Color color) {
  if (_text) _text->SetColor(color);
}

std::string DropZoneView::ProcessSymbolText(std::string text) {
  static constexpr std::pair<const char*, const char*> signs[] = {{"x", "×"}, {"*", "×"}, {"/", "÷"}, {"-", "−"}};
  for (auto [typed, sign] : signs) text = Replace(text, typed, sign);
  return text;
}

}  // namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence
