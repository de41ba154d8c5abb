/*
 * Turns the compiler's mangled type names into dotted ones; if demangling fails, the mangled name
 * is used.
 */
#include "host/core/TypeName.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

#include "host/core/Text.h"

namespace Host {

std::string FullTypeName(std::type_index type) {
  std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                   std::free);
  return Replace(Replace(name ? name.get() : type.name(), "(anonymous namespace)::", ""), "::", ".");
}

std::string ShortTypeName(std::type_index type) {
  auto name = FullTypeName(type);
  // Template arguments go first, as dots within them would mislead the search for the last one.
  name = name.substr(0, name.find('<'));
  return name.substr(name.rfind('.') + 1);
}

}  // namespace Host
