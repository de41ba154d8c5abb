#pragma once
#include <vector>

#include "host/types/TypeInfo.h"

namespace Ombrel::QuorrelIoc::Core::V1 {

// A class and then its described base classes, nearest first, without interfaces.
inline std::vector<const Host::TypeInfo*> LineageOf(const Host::TypeInfo& type) {
  std::vector<const Host::TypeInfo*> lineage{&type};
  for (auto base : type.Bases)
    if (!base->IsInterface) lineage.push_back(base);
  return lineage;
}

}  // namespace Ombrel::QuorrelIoc::Core::V1
