#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// The part of `BaseDataJsonConverter` that is the same for all types.
class KindedItemConverter : public Host::JsonConverter {
 public:
  Host::Json Write(const void* value, const Host::ValueType& type, Host::JsonWriter& writer) const final;

 protected:
  KindedItemConverter(std::string propertyName, const Host::EnumInfo& kinds)
      : _propertyName(std::move(propertyName)), _kinds(kinds) {}

  Host::Shared<Host::Object> ReadItem(const Host::Json& json, Host::JsonReader& reader) const;
  virtual const Host::TypeInfo* TypeOfKind(int kind) const = 0;

 private:
  Host::Shared<Host::Object> ReadJsonArray(const Host::Json& json, Host::JsonReader& reader) const;
  Host::Shared<Host::Object> ReadJsonObject(const Host::Json& json, Host::JsonReader& reader) const;
  int ReadKind(const Host::Json& json) const;

  std::string _propertyName;
  const Host::EnumInfo& _kinds;
};

// Reads items that name their own kind, a member of TEnum in any letter case, in a text property. It serves fields
// declared as `Shared<TClass>` or as a list of these; of a list it reads the first element only.
template <class TEnum, class TClass>
class BaseDataJsonConverter : public KindedItemConverter {
 public:
  bool Converts(const Host::ValueType& type) const final {
    return type.Type == typeid(Item) || type.Type == typeid(std::vector<Item>);
  }

  void Read(void* value, const Host::ValueType& type, const Host::Json& json, Host::JsonReader& reader) const final {
    Item item = ReadItem(json, reader).template As<TClass>();
    if (type.Type == typeid(Item))
      *static_cast<Item*>(value) = item;
    else
      *static_cast<std::vector<Item>*>(value) = {item};
  }

 protected:
  explicit BaseDataJsonConverter(std::string propertyName)
      : KindedItemConverter(std::move(propertyName), Host::EnumInfo::Of<TEnum>()) {}

  virtual const Host::TypeInfo* GetType(TEnum kind) const = 0;  // the subclass of TClass, or none

 private:
  using Item = Host::Shared<TClass>;

  const Host::TypeInfo* TypeOfKind(int kind) const final { return GetType(static_cast<TEnum>(kind)); }
};

}  // namespace Ombrel::Templates
