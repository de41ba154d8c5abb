#include "legacy/framework/ioc/Attributes.h"

#include <unordered_map>

using namespace Host;

namespace Ombrel::QuorrelIoc::Core::V1::Detail {

// The signature ends in "[Member = &Round::_log]".
std::string MemberNameIn(std::string_view signature) {
  signature.remove_suffix(1);
  return std::string(signature.substr(signature.find_last_of(":& ") + 1));
}

// This may be static, like the descriptions: it is about the program's classes, and holds nothing of a run.
static auto& UnmarkedConstructors() {
  static std::unordered_map<const TypeInfo*, ConstructorAttribute> constructors;
  return constructors;
}

void KeepUnmarkedConstructor(const TypeInfo& type, ConstructorAttribute constructor) {
  UnmarkedConstructors().try_emplace(&type, std::move(constructor));
}

const ConstructorAttribute* UnmarkedConstructorOf(const TypeInfo& type) {
  auto found = UnmarkedConstructors().find(&type);
  return found == UnmarkedConstructors().end() ? nullptr : &found->second;
}

}  // namespace Ombrel::QuorrelIoc::Core::V1::Detail
