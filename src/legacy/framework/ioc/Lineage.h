#pragma once
#include <vector>

#include "host/core/Text.h"
#include "host/core/TypeName.h"
#include "host/types/TypeInfo.h"

namespace Ombrel::QuorrelIoc::Core::V1 {

// A class and then its described base classes, nearest first, without interfaces. One that leaves its base out
// is refused: the marks of that base would go unseen.
inline std::vector<const Host::TypeInfo*> LineageOf(const Host::TypeInfo& type) {
  std::vector<const Host::TypeInfo*> lineage{&type};
  for (auto base : type.Bases)
    if (!base->IsInterface) lineage.push_back(base);
  for (auto level : lineage)
    if (level->UnnamedBase)
      throw Host::InvalidOperationException(Host::Format("The description of {0} must name its base {1}", level->Name,
                                                         Host::FullTypeName(*level->UnnamedBase)));
  return lineage;
}

}  // namespace Ombrel::QuorrelIoc::Core::V1
