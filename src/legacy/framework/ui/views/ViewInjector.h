#pragma once
#include <map>
#include <string>
#include <vector>

#include "legacy/framework/ioc/Contracts.h"
#include "legacy/framework/ui/views/ChildReference.h"
#include "legacy/framework/ui/views/View.h"

namespace Ombrel::UIServices::V1 {
namespace Interfaces {

// Something that is done to a view before its child references are filled.
class IViewInjectionRule {
 public:
  virtual ~IViewInjectionRule() = default;
  virtual void Execute(IContainer& container, IView& view) = 0;
};

}  // namespace Interfaces

namespace Core {

class ViewFactory;

// Prepares a view: it runs the rules, then fills the marked fields, then calls the marked setters. A member whose
// path leads nowhere stays as it is.
class ViewInjector final : public Host::Object {
 public:
  using Rule = Host::Shared<Interfaces::IViewInjectionRule>;

  void AddInjectionRule(Rule rule) { AddOnce(_globalInjectionRules, std::move(rule)); }
  template <class TView>
  void AddInjectionRule(Rule rule) {
    AddOnce(_injectionRules[&Host::TypeInfo::Of<TView>()], std::move(rule));
  }
  template <class TView>
  void RemoveInjectionRules() {
    _injectionRules.erase(&Host::TypeInfo::Of<TView>());
  }
  void RemoveInjectionRules();

  // Rules and path keys are those of `viewType`; the members are those of the view's own class.
  void Inject(IContainer& container, ViewFactory& viewFactory, const Host::TypeInfo& viewType,
              Interfaces::IView& viewObject, const std::string& viewCategory);

 private:
  static void AddOnce(std::vector<Rule>& rules, Rule rule);

  std::vector<Rule> _globalInjectionRules;
  std::map<const Host::TypeInfo*, std::vector<Rule>> _injectionRules;
};

}  // namespace Core

namespace Interfaces {
using IViewInjector = Core::ViewInjector;
}

}  // namespace Ombrel::UIServices::V1
