/*
 * Finds and dissolves the bindings filed under one type, in the order they were added.
 */
#include "legacy/framework/ioc/BindingCollection.h"

#include <utility>

namespace Ombrel::QuorrelIoc::Core::V1 {

Host::Shared<Binding> BindingCollection::GetBindingWithCategory(const Category& category) const {
  for (auto& binding : _bindings)
    if (binding->Category() == category) return binding;
  return nullptr;
}

void BindingCollection::Dissolve() {
  // Emptied first, so that a call back meanwhile finds no bindings.
  for (auto& binding : std::exchange(_bindings, {})) binding->Dissolve();
}

}  // namespace Ombrel::QuorrelIoc::Core::V1
