#pragma once
#include <string>

#include "legacy/framework/facades/IFacade.h"

namespace Ombrel::FacadeService::Engine::V1::Interfaces::UI::Text {

// A text label, without the host type behind it.
class IText : public virtual Ombrel::FacadeService::V1::Interfaces::IFacade {
 public:
  virtual std::string Value() const = 0;
  virtual void SetValue(std::string value) = 0;
};

}  // namespace Ombrel::FacadeService::Engine::V1::Interfaces::UI::Text
