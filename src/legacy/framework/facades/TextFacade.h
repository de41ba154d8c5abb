#pragma once
#include "host/text/Label.h"
#include "legacy/framework/facades/Facade.h"
#include "legacy/framework/facades/IText.h"

namespace Ombrel::FacadeService::Engine::V1::Core::UI::Text {

// The facade of a label on a canvas.
class TextFacade final : public Facade, public virtual Interfaces::UI::Text::IText {
 public:
  explicit TextFacade(Host::Ref<Host::Label> text) : Facade(text), _text(text) {}

  std::string Value() const override { return _text->Text(); }
  void SetValue(std::string value) override { _text->SetText(std::move(value)); }

 private:
  Host::Ref<Host::Label> _text;
};

using TextFacadeProvider = LiveFacadeProvider<Host::Label, TextFacade>;

}  // namespace Ombrel::FacadeService::Engine::V1::Core::UI::Text
