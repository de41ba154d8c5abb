#include "host/types/TypeInfo.h"

#include <algorithm>

#include "host/assets/Asset.h"
#include "host/core/TypeName.h"
#include "host/scene/Component.h"

namespace Host {

void ThrowNotWritable(const std::type_info& type) {
  throw JsonError("A " + FullTypeName(type) + " can't be written as JSON");
}

TypeInfo::TypeInfo(std::type_index type) : Type(type), Name(FullTypeName(type)) {}

std::string TypeInfo::ShortName() const {
  auto name = Name.substr(0, Name.find('<'));
  return name.substr(name.rfind('.') + 1);
}

bool TypeInfo::Is(const TypeInfo& base) const {
  if (base.Type == typeid(Object)) return IsObject;
  if (base.Type == typeid(Component)) return IsComponent;
  if (base.Type == typeid(Asset)) return IsAsset;
  return *this == base || std::find(Bases.begin(), Bases.end(), &base) != Bases.end();
}

// From the end: a class's own member hides a base's of the same name.
template <class Member>
static const Member* FindLast(const std::vector<Member>& members, std::string_view name) {
  auto found = std::find_if(members.rbegin(), members.rend(), [&](auto& member) { return member.Name == name; });
  return found == members.rend() ? nullptr : &*found;
}

const FieldInfo* TypeInfo::FindField(std::string_view name) const { return FindLast(Fields, name); }
const MethodInfo* TypeInfo::FindMethod(std::string_view name) const { return FindLast(Methods, name); }

void TypeInfo::CopyFields(void* value, const void* original, const Copies& copies) const {
  for (auto& field : Fields)
    if (field.Type) field.Type->Copy(field.In(value), field.In(original), copies);
}

void TypeInfo::Inherit(const TypeInfo& base, std::ptrdiff_t offset) {
  if (!Is(base)) Bases.push_back(&base);
  for (auto each : base.Bases)
    if (!Is(*each)) Bases.push_back(each);
  for (auto& field : base.Fields) Fields.emplace_back(field).Offset += offset;
  Methods.insert(Methods.begin(), base.Methods.begin(), base.Methods.end());
  Injections.insert(Injections.begin() + static_cast<std::ptrdiff_t>(_inheritedInjections), base.Injections.begin(),
                    base.Injections.end());
  _inheritedInjections += base.Injections.size();
  Companions.insert(Companions.end(), base.Companions.begin(), base.Companions.end());
  IsOnePerObject |= base.IsOnePerObject;
}

}  // namespace Host
