#pragma once
#include <string>

namespace Ombrel::FacadeService::Engine::V1::Interfaces::UI::Text {

// A text label, without the host type behind it.
class IText {
 public:
  virtual ~IText() = default;

  virtual std::string Value() const = 0;
  virtual void SetValue(std::string value) = 0;
};

}  // namespace Ombrel::FacadeService::Engine::V1::Interfaces::UI::Text
