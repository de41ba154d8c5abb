#include "legacy/framework/facades/TextSettings.h"

#include <algorithm>
#include <cmath>

#include "host/text/Label.h"
#include "legacy/framework/Cast.h"

namespace Ombrel::FacadeService::Engine::V1::Core::UI::Text {

static void SetStyle(Host::Label& label, bool isBold, bool isItalic) {
  label.SetBold(isBold);
  label.SetItalic(isItalic);
}

// An exact half goes to the even neighbour.
static std::uint8_t ToByte(float channel) {
  return static_cast<std::uint8_t>(std::lrint(std::clamp(channel, 0.f, 1.f) * 255));
}

Host::Label& TextSetting::Label() const { return *Cast<Host::Label>(&*_text->Target()); }

bool TextBoldSetting::Value() const { return Label().IsBold() && !Label().IsItalic(); }
void TextBoldSetting::SetValue(bool value) { SetStyle(Label(), value, false); }

bool TextItalicSetting::Value() const { return Label().IsItalic() && !Label().IsBold(); }
void TextItalicSetting::SetValue(bool value) { SetStyle(Label(), false, value); }

float TextFontSizeSetting::Value() const { return std::trunc(Label().FontSize()); }
void TextFontSizeSetting::SetValue(float value) { Label().SetFontSize(std::trunc(value)); }

ByteColor TextFontColorSetting::Value() const {
  auto color = Label().Color();
  return {ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A)};
}

void TextFontColorSetting::SetValue(ByteColor value) {
  Label().SetColor({value.R / 255.f, value.G / 255.f, value.B / 255.f, value.A / 255.f});
}

}  // namespace Ombrel::FacadeService::Engine::V1::Core::UI::Text
