#pragma once
#include <map>
#include <typeindex>
#include <utility>

#include "legacy/framework/facades/ITextSetting.h"

namespace Ombrel::FacadeService::Engine::V1 {
namespace Core::UI::Text {

using namespace Interfaces::UI::Text;

// Knows which class carries out a setting for which kind of label.
class TextSettingService final : public Host::Object {
 public:
  // Replaces the one before.
  template <class TSettingInt, std::derived_from<TSettingInt> TSettingImpl, class TTarget>
  void BindSetting() {
    _settingMappings[{typeid(TSettingInt), typeid(TTarget)}] = []() -> Setting { return Host::Make<TSettingImpl>(); };
  }

  // A new setting of that text; none, unless one is bound for exactly the class of its label.
  template <class T>
  Host::Shared<T> GetSettingFor(Host::Shared<IText> text) const {
    return GetSettingFor(typeid(T), std::move(text)).template As<T>();
  }

 private:
  using Setting = Host::Shared<ITextSetting<>>;

  Setting GetSettingFor(std::type_index settingType, Host::Shared<IText> text) const;

  std::map<std::pair<std::type_index, std::type_index>, Setting (*)()> _settingMappings;
};

}  // namespace Core::UI::Text

namespace Interfaces::UI::Text {
using ITextSettingService = Core::UI::Text::TextSettingService;
}

}  // namespace Ombrel::FacadeService::Engine::V1
