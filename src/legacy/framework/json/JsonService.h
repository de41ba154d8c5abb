#pragma once
#include <optional>

#include "legacy/framework/json/IJsonService.h"

namespace Ombrel::JsonServices::Default::V1::Core {

// The host's JSON reader and writer with the legacy side's rules.
class JsonService final : public Host::Object, public virtual JsonServices::V1::Interfaces::IJsonService {
 public:
  using IDynamicObject = JsonServices::V1::Interfaces::IDynamicObject;
  static void Describe(Host::Description<JsonService>& d);

  bool EnableIndentFormatting = false;  // counts only until the first use

  using IJsonService::Deserialize, IJsonService::MapInteropType, IJsonService::Serialize;
  template <class T>
  std::string Serialize(const T& object, bool withIndentation) {
    return WriteText(&object, Host::ValueType::Of<T>(), withIndentation);
  }
  Host::Shared<IDynamicObject> Deserialize(std::string_view json) override;
  Host::Shared<Host::Object> Deserialize(std::string_view json, const Host::TypeInfo& objectType) override;
  void MapInteropType(const Host::TypeInfo& tInterface, const Host::TypeInfo& tConcrete) override;

  std::string WriteText(const void* value, const Host::ValueType& type) override;
  void ReadText(void* value, const Host::ValueType& type, std::string_view json) override;
  Host::Shared<IDynamicObject> WriteView(const void* value, const Host::ValueType& type) override;

 private:
  struct Settings {
    Host::JsonRules Rules;
    bool IsIndented;
  };

  const Settings& CurrentSettings();
  std::string WriteText(const void* value, const Host::ValueType& type, bool withIndentation);

  std::optional<Settings> _settings;
};

}  // namespace Ombrel::JsonServices::Default::V1::Core
