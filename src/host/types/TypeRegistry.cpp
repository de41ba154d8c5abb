/*
 * Holds descriptions in two maps: one owns them by the address of the class's `type_info`, the
 * other points to them by name. Keep fills the first and Add the second, so a type that is only
 * kept can't be found by name. Pointers handed out stay valid, because nothing is erased and an
 * `unordered_map` doesn't move its elements when it grows.
 */
#include "host/types/TypeRegistry.h"

#include <map>
#include <unordered_map>

#include "host/core/TypeName.h"

namespace Host {

static auto& ByName() {
  static std::map<std::string, const TypeInfo*, std::less<>> types;
  return types;
}

// By address: classes of one name in the unnamed namespaces of two files compare equal.
static auto& ByType() {
  static std::unordered_map<const std::type_info*, TypeInfo> types;
  return types;
}

const TypeInfo& TypeRegistry::Keep(const std::type_info& identity, TypeInfo type) {
  // If the class is already there, emplace changes nothing: the first description stays, and so do
  // references to it.
  return ByType().emplace(&identity, std::move(type)).first->second;
}

void TypeRegistry::Add(const TypeInfo& type) { ByName()[type.Name] = &type; }

const TypeInfo* TypeRegistry::Find(std::string_view fullName) {
  auto found = ByName().find(fullName);
  return found == ByName().end() ? nullptr : found->second;
}

std::vector<const TypeInfo*> TypeRegistry::AllDerivedFrom(const TypeInfo& base) {
  std::vector<const TypeInfo*> found;
  for (auto& [name, type] : ByName())
    if (!type->IsAbstract && type->Is(base)) found.push_back(type);
  return found;
}

const TypeInfo* TypeRegistry::FindOf(const Object& object) {
  auto found = ByType().find(&typeid(object));
  return found == ByType().end() ? nullptr : &found->second;
}

const TypeInfo& TypeRegistry::Of(const Object& object) {
  if (auto type = FindOf(object)) return *type;
  throw InvalidOperationException("The type " + FullTypeName(typeid(object)) + " is not registered");
}

}  // namespace Host
