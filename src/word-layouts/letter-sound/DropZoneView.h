#pragma once
#include "host/text/Label.h"
#include "host/ui/Image.h"

namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence {

enum class CellType { Empty, Text, Symbol, ImageAsset };

// What a cell holds: a number, a symbol or the key of a picture.
struct CellValue {
  CellType Type = CellType::Empty;
  int IntValue = 0;
  std::string StringValue, ImageAssetValue;

  std::string ToString() const;
};

// Shows the value of one cell as a text over a background, with a highlight. Both pictures may be missing.
class DropZoneView final : public Host::Component {
 public:
  static void Describe(Host::Description<DropZoneView>& d);

  CellValue Value;
  Host::Color TextColor{0, 0, 0, 0}, ImageColor{0, 0, 0, 0};
  Host::Rect SizeRect;

  void Init();  // notes its rectangle and its colours as they are now
  bool IsActive() const;
  void UpdateView();
  Host::Ref<Host::Image> Image() const { return _image; }

  void Highlight(Host::Color color);
  void UnHighlight() { Highlight(_highlightColor); }
  void ToggleVisibility(bool isVisible) { Owner().SetActive(isVisible); }
  void ToggleValueTypes(bool isShown);
  void ToggleText(bool isShown);
  void ToggleImage(bool isShown);
  void SetText(std::string_view text);  // trimmed
  void SetTextColor(Host::Color color);

  static std::string ProcessSymbolText(std::string text);  // typed operators become the real signs

 private:
  Host::Ref<Host::Label> _text;
  Host::Ref<Host::Image> _image, _highlight;
  Host::Color _highlightColor{0, 0, 0, 0};
};

}  // namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence
