#include "legacy/framework/facades/TextSettingService.h"

namespace Ombrel::FacadeService::Engine::V1::Core::UI::Text {

TextSettingService::Setting TextSettingService::GetSettingFor(std::type_index settingType,
                                                              Host::Shared<IText> text) const {
  auto target = text->Target().Get();
  if (!target) return nullptr;
  auto mapping = _settingMappings.find({settingType, typeid(*target)});
  if (mapping == _settingMappings.end()) return nullptr;

  auto setting = mapping->second();
  setting->SetText(std::move(text));
  return setting;
}

}  // namespace Ombrel::FacadeService::Engine::V1::Core::UI::Text
