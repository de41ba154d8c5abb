#pragma once
#include <string_view>
#include <typeinfo>
#include <vector>

#include "host/types/TypeInfo.h"

namespace Host {

// The types that content and servers may name. Each library adds its own in its Types.cpp.
class TypeRegistry {
 public:
  template <class... T>
  static void Add() {
    (Add(TypeInfo::Of<T>()), ...);
  }
  static void Add(const TypeInfo& type);  // of two with one name the later wins

  static const TypeInfo* Find(std::string_view fullName);
  static std::vector<const TypeInfo*> AllDerivedFrom(const TypeInfo& base);  // that are not abstract, by name

  // An object's exact class. Also finds one that is described but can't be named.
  static const TypeInfo* FindOf(const Object& object);
  static const TypeInfo& Of(const Object& object);

 private:
  friend struct TypeInfo;
  static const TypeInfo& Keep(const std::type_info& identity, TypeInfo type);
};

}  // namespace Host
