#pragma once
#include <algorithm>

#include "host/scene/Component.h"

namespace Ombrel::GameSdk::V1::ComponentExtensions {

// Stands for what a description says with `OnePerObject`.
struct OnePerObject {};

// Whether the component's class, or one of its bases, has such a mark.
template <class TAttribute>
bool HasAttribute(const Host::Component& component) {
  auto& type = component.Type();
  if constexpr (std::is_same_v<TAttribute, OnePerObject>) return type.IsOnePerObject;
  auto isMarked = [](const Host::TypeInfo* each) { return !each->MarksOf<TAttribute>().empty(); };
  return isMarked(&type) || std::ranges::any_of(type.Bases, isMarked);
}

}  // namespace Ombrel::GameSdk::V1::ComponentExtensions
