#pragma once
#include <any>
#include <functional>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "host/core/Object.h"
#include "host/types/ValueType.h"

namespace Host {

class Container;

// A member that templates and JSON know by name.
struct FieldInfo {
  std::string Name;
  const ValueType* Type = nullptr;  // none: it is computed, and only written
  std::ptrdiff_t Offset = 0;        // in the described class
  Json (*Compute)(const void* owner, JsonWriter& writer) = nullptr;
  std::string JsonName;  // holds over the call site's naming rule
  std::vector<std::string> FormerNames;
  bool IsRequired = false, IsOmittedWhenNull = false;

  void* In(void* owner) const { return static_cast<char*>(owner) + Offset; }
  const void* In(const void* owner) const { return static_cast<const char*>(owner) + Offset; }
};

// An operation that content can call by name, with one argument or none.
struct MethodInfo {
  std::string Name;
  const ValueType* Parameter = nullptr;
  std::function<void(Object& target, const Json& argument)> Call;
};

// What a class told about itself in `Describe`, its bases' part included.
struct TypeInfo {
  template <class T>
  static const TypeInfo& Of();  // in "host/types/Description.h"

  explicit TypeInfo(std::type_index type);

  std::type_index Type;
  std::string Name;  // with its namespaces: "Ombrel.Templates.ButtonView"
  bool IsObject = false, IsComponent = false, IsAsset = false, IsAbstract = false, IsInterface = false;
  bool IsOnePerObject = false;

  std::vector<const TypeInfo*> Bases;           // all of them, each before its own bases
  const std::type_info* UnnamedBase = nullptr;  // a base class that its own Describe left out
  std::vector<FieldInfo> Fields;
  std::vector<MethodInfo> Methods;
  std::vector<std::function<void(Object&, Container&)>> Injections;  // base class first
  std::vector<const TypeInfo& (*)()> Companions;                     // components that it needs beside it
  std::vector<std::any> Marks;                                       // its own only

  Shared<Object> (*Make)() = nullptr;                 // if it needs no arguments
  Shared<Object> (*Construct)(Container&) = nullptr;  // if it needs no arguments but services
  void* (*Narrow)(Object&) = nullptr;                 // the object as this class, or none if it is not one

  std::string ShortName() const;
  bool Is(const TypeInfo& base) const;  // that class, or derived from it
  bool IsInstance(Object& object) const { return Narrow && Narrow(object); }
  const FieldInfo* FindField(std::string_view name) const;
  const MethodInfo* FindMethod(std::string_view name) const;
  void CopyFields(void* value, const void* original, const Copies& copies) const;
  void FindUnnamedBase(const std::type_info& identity);

  template <class Mark>
  std::vector<const Mark*> MarksOf() const {
    std::vector<const Mark*> found;
    for (auto& each : Marks)
      if (auto mark = std::any_cast<Mark>(&each)) found.push_back(mark);
    return found;
  }

  bool operator==(const TypeInfo& other) const { return this == &other; }

 private:
  template <class T>
  friend class Description;
  void Inherit(const TypeInfo& base, std::ptrdiff_t offset);
  std::size_t _inheritedInjections = 0;
};

}  // namespace Host
