#pragma once
#include <string>

#include "legacy/framework/json/IJsonService.h"

namespace Ombrel::JsonServices::Default::V1::Core {

// A view of a piece of JSON, whose typed conversions go back through the service that made it.
class DynamicObject final : public Host::Object, public virtual JsonServices::V1::Interfaces::IDynamicObject {
 public:
  using IJsonService = JsonServices::V1::Interfaces::IJsonService;
  DynamicObject(Host::Shared<IJsonService> jsonService, Host::Json objectNode, Host::Json tokenNode = nullptr);

  // Both are null in a view of nothing.
  Host::Json ObjectNode;  // an object that was read or written
  Host::Json TokenNode;   // a member of another view, of any kind
  const Host::Json& Node() const { return ObjectNode.is_null() ? TokenNode : ObjectNode; }

  using IDynamicObject::ToObject;
  Host::Shared<Host::Object> ToObject(const Host::TypeInfo& type) const override;

 private:
  void Read(void* value, const Host::ValueType& type) const override;
  Host::Json Member(const std::string& propertyName) const override;
  Host::Shared<IDynamicObject> ViewOf(const std::string& propertyName) const override;
  std::string Text() const;

  Host::Shared<IJsonService> _jsonService;
};

}  // namespace Ombrel::JsonServices::Default::V1::Core
