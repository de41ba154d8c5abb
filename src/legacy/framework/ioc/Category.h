#pragma once
#include <concepts>
#include <cstddef>
#include <string>
#include <typeindex>

#include "host/core/TypeName.h"
#include "host/types/Enums.h"

namespace Ombrel::QuorrelIoc::Core::V1 {

// Tells several bindings of one type apart: a text, a number, a member of an enumeration or a type.
// Two of different kinds are never equal. The empty one stands for the default binding.
class Category {
 public:
  Category() = default;
  Category(std::nullptr_t) {}
  Category(const char* text) : _text(text) {}
  Category(std::string text) : _text(std::move(text)) {}
  Category(std::integral auto number) : _kind(typeid(int)), _text(std::to_string(number)) {}
  template <Host::Enumeration E>
  Category(E member) : _kind(typeid(E)), _text(Host::NameOf(member)) {}
  Category(const std::type_info& type) : _kind(type), _text(Host::FullTypeName(type)) {}

  explicit operator bool() const { return !_text.empty(); }
  const std::string& Text() const { return _text; }
  bool operator==(const Category&) const = default;

 private:
  std::type_index _kind = typeid(std::string);
  std::string _text;
};

}  // namespace Ombrel::QuorrelIoc::Core::V1
