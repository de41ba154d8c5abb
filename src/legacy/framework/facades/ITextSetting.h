#pragma once
#include <cstdint>

#include "legacy/framework/facades/IText.h"

namespace Ombrel::FacadeService::Engine::V1::Interfaces::UI::Text {

enum class TextAlignment { Left, Center, Right, Justified };

// Red, green, blue and opacity, each from 0 to 255.
struct ByteColor {
  std::uint8_t R = 0, G = 0, B = 0, A = 0;
  bool operator==(const ByteColor&) const = default;
};

template <class T = void>
class ITextSetting;

// One property of the style of the label behind a text facade.
template <>
class ITextSetting<void> {
 public:
  virtual ~ITextSetting() = default;

  virtual Host::Shared<IText> Text() const = 0;
  virtual void SetText(Host::Shared<IText> text) = 0;
};

// The same with its value.
template <class T>
class ITextSetting : public virtual ITextSetting<> {
 public:
  virtual T Value() const = 0;
  virtual void SetValue(T value) = 0;
};

class ITextBoldSetting : public virtual ITextSetting<bool> {};
class ITextItalicSetting : public virtual ITextSetting<bool> {};
class ITextFontSizeSetting : public virtual ITextSetting<float> {};
class ITextFontColorSetting : public virtual ITextSetting<ByteColor> {};
class ITextAlignmentSetting : public virtual ITextSetting<TextAlignment> {};
class ITextOutlineColorSetting : public virtual ITextSetting<ByteColor> {};
class ITextOutlineThicknessSetting : public virtual ITextSetting<float> {};

}  // namespace Ombrel::FacadeService::Engine::V1::Interfaces::UI::Text
