#pragma once
#include "legacy/framework/facades/ITextSetting.h"

namespace Host {
class Label;
}

namespace Ombrel::FacadeService::Engine::V1::Core::UI::Text {

using namespace Interfaces::UI::Text;

// Base of the settings of a label on a canvas.
class TextSetting : public Host::Object, public virtual ITextSetting<> {
 public:
  Host::Shared<IText> Text() const override { return _text; }
  void SetText(Host::Shared<IText> text) override { _text = std::move(text); }

 protected:
  Host::Label& Label() const;  // an error if the facade has something else behind it

 private:
  Host::Shared<IText> _text;
};

// Bold and not italic. Setting it, either way, ends italics.
class TextBoldSetting final : public TextSetting, public virtual ITextBoldSetting {
 public:
  bool Value() const override;
  void SetValue(bool value) override;
};

// Italic and not bold. Setting it, either way, ends boldness.
class TextItalicSetting final : public TextSetting, public virtual ITextItalicSetting {
 public:
  bool Value() const override;
  void SetValue(bool value) override;
};

// The size of the letters, in whole numbers.
class TextFontSizeSetting final : public TextSetting, public virtual ITextFontSizeSetting {
 public:
  float Value() const override;
  void SetValue(float value) override;
};

// The colour of the letters.
class TextFontColorSetting final : public TextSetting, public virtual ITextFontColorSetting {
 public:
  ByteColor Value() const override;
  void SetValue(ByteColor value) override;
};

}  // namespace Ombrel::FacadeService::Engine::V1::Core::UI::Text
