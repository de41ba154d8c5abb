/*
 * Answers questions about a described class and merges a base's description into a derived one's.
 * Inherit copies the base's members over, so lookup and field copying work on flat lists without
 * climbing the hierarchy. Name lookup takes the last match, which makes the order of those lists
 * matter.
 */
#include "host/types/TypeInfo.h"

#include <cxxabi.h>

#include <algorithm>
#include <span>

#include "host/assets/Asset.h"
#include "host/core/TypeName.h"
#include "host/scene/Component.h"

namespace Host {

void ThrowNotWritable(const std::type_info& type) {
  throw JsonError("A " + FullTypeName(type) + " can't be written as JSON");
}

TypeInfo::TypeInfo(std::type_index type) : Type(type), Name(FullTypeName(type)) {}

// The '<' is cut off first, so that dots in template arguments don't count:
// "Ombrel.Templates.ButtonView" gives "ButtonView". Without a dot, npos + 1 is 0 and the whole
// name stays.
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

// The direct, public base through which a class is an Object.
static const std::type_info* BaseClassOf(const std::type_info& type) {
  auto isObject = [](const std::type_info& base) { return base == typeid(Object) || BaseClassOf(base); };
  // The C++ ABI uses this type for a class with a single public, non-virtual base at offset zero,
  // and the one below for other derived classes.
  if (auto single = dynamic_cast<const abi::__si_class_type_info*>(&type))
    return isObject(*single->__base_type) ? single->__base_type : nullptr;
  if (auto several = dynamic_cast<const abi::__vmi_class_type_info*>(&type))
    for (auto& base : std::span(several->__base_info, several->__base_count))
      if (base.__is_public_p() && isObject(*base.__base_type)) return base.__base_type;
  return nullptr;
}

void TypeInfo::FindUnnamedBase(const std::type_info& identity) {
  auto base = BaseClassOf(identity);
  if (!base || *base == typeid(Object) || *base == typeid(Component) || *base == typeid(Asset)) return;
  // This has to run after the bases are inherited, or a base that Describe does name would count
  // as left out.
  if (std::ranges::none_of(Bases, [&](auto each) { return each->Type == *base; })) UnnamedBase = base;
}

void TypeInfo::Inherit(const TypeInfo& base, std::ptrdiff_t offset) {
  if (!Is(base)) Bases.push_back(&base);
  for (auto each : base.Bases)
    if (!Is(*each)) Bases.push_back(each);
  // A field at 8 in a base that lies at 16 is at 24 here. Fields are appended, so bases must be
  // inherited before the class adds its own, or theirs would hide them.
  for (auto& field : base.Fields) Fields.emplace_back(field).Offset += offset;
  Methods.insert(Methods.begin(), base.Methods.begin(), base.Methods.end());
  // They go behind the injections of earlier bases and before the class's own: with two inherited
  // already, the next base's start at index 2.
  Injections.insert(Injections.begin() + static_cast<std::ptrdiff_t>(_inheritedInjections), base.Injections.begin(),
                    base.Injections.end());
  _inheritedInjections += base.Injections.size();
  Companions.insert(Companions.end(), base.Companions.begin(), base.Companions.end());
  IsOnePerObject |= base.IsOnePerObject;
}

}  // namespace Host
