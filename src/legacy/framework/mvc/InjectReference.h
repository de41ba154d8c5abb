#pragma once
#include <functional>
#include <string>

#include "host/types/Description.h"
#include "legacy/framework/Cast.h"

namespace Ombrel {
namespace BrambletMVC::Engine::Core::Injection {

// The mark that points a view's field or setter at a part of the scene:
//
//   d.Mark(InjectReference(&CardView::_ok, "Panel/Ok"))  // Shared<IButton>: a facade
//       .Mark(InjectReference(&CardView::_animator));    // Ref<Animator>: a component, here of the root itself
class InjectReference {
 public:
  template <class C, class V>
    requires std::is_object_v<V>
  explicit InjectReference(V C::* field, std::string target = "")
      : Target(std::move(target)),
        MemberType(&Host::TypeInfo::Of<typename V::Target>),
        Assign([field](Host::Object& view, Host::Object* value) { dynamic_cast<C&>(view).*field = Held<V>(value); }) {}

  template <class C, class V>
  explicit InjectReference(void (C::*setter)(V), std::string target = "")
      : Target(std::move(target)),
        MemberType(&Host::TypeInfo::Of<typename std::decay_t<V>::Target>),
        Assign(
            [setter](Host::Object& view, Host::Object* value) { (dynamic_cast<C&>(view).*setter)(Held<V>(value)); }) {}

  std::string Target;  // a path below the root, or the key of a variable that holds one
  const Host::TypeInfo& (*MemberType)();
  std::function<void(Host::Object& view, Host::Object* value)> Assign;

 private:
  template <class V>
  static auto Held(Host::Object* value) {
    return Host::Shared(Cast<typename std::decay_t<V>::Target>(value));
  }
};

using MemberToReferenceMap = InjectReference;  // the mark knows its member

}  // namespace BrambletMVC::Engine::Core::Injection

using BrambletMVC::Engine::Core::Injection::InjectReference;

}  // namespace Ombrel
