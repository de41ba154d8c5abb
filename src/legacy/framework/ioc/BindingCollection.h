#pragma once
#include <vector>

#include "legacy/framework/ioc/Binding.h"

namespace Ombrel::QuorrelIoc::Core::V1 {

// The bindings that are filed under one type. Of several with the same category the first counts.
class BindingCollection {
 public:
  void Add(Host::Shared<Binding> binding) { _bindings.push_back(std::move(binding)); }
  void Remove(const Host::Shared<Binding>& binding) { std::erase(_bindings, binding); }
  const std::vector<Host::Shared<Binding>>& GetBindings() const { return _bindings; }
  Host::Shared<Binding> GetBindingWithCategory(const Category& category) const;
  Host::Shared<Binding> GetDefaultBinding() const { return GetBindingWithCategory({}); }
  bool HasCategory(const Category& category) const { return bool(GetBindingWithCategory(category)); }
  void Dissolve();

 private:
  std::vector<Host::Shared<Binding>> _bindings;
};

}  // namespace Ombrel::QuorrelIoc::Core::V1
