#pragma once
#include <functional>
#include <type_traits>

#include "host/core/Object.h"

namespace Ombrel::Promises::V1::Core {

// Whom a step of a chain belongs to: `this` or a Ref, or a Shared or Injected, which also keeps the object alive.
template <class O>
concept StepOwner = (std::is_pointer_v<O> && std::is_class_v<std::remove_pointer_t<O>>) || requires(const O& owner) {
  typename O::Target;
  owner.Get();
};

// A method of an object, or a function that uses the object, as a step of a chain. Once the object has been
// destroyed or deleted the step is over, and is never run.
template <StepOwner O, class F>
class OwnedStep {
  using Pointer = decltype(&*std::declval<const O&>());
  static constexpr bool IsMethod = std::is_member_function_pointer_v<F>;

 public:
  OwnedStep(O owner, F step) : _owner(std::move(owner)), _life(Host::ObjectOf(&*_owner)), _step(std::move(step)) {
    if (!_life.IsSet()) Host::ThrowEmptyReference();
  }

  bool IsOver() const { return !_life; }

  template <class... A>
    requires IsMethod
  auto operator()(A&&... arguments) -> std::invoke_result_t<F&, Pointer, A...> {
    return std::invoke(_step, &*_owner, std::forward<A>(arguments)...);
  }
  template <class... A>
    requires(!IsMethod)
  auto operator()(A&&... arguments) -> std::invoke_result_t<F&, A...> {
    return _step(std::forward<A>(arguments)...);
  }

 private:
  O _owner;
  Host::Ref<const Host::Object> _life;
  F _step;
};

}  // namespace Ombrel::Promises::V1::Core
