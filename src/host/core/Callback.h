#pragma once
#include <array>
#include <concepts>
#include <cstring>
#include <functional>
#include <typeinfo>

#include "host/core/Object.h"

namespace Host {

// Whether a callback may return this, which it then drops. A task may: a failure that nobody took goes to the log.
template <class Result>
inline constexpr bool MayBeDropped = true;

// Something to call. One made of an object and a method equals another of the same two, holds the
// object weakly and is silent once that is gone; one made of a lambda equals none. An empty one is silent.
template <class... Args>
class Callback {
 public:
  Callback() = default;
  Callback(std::nullptr_t) {}

  template <class T, class M>
    requires(std::is_member_function_pointer_v<M> && std::invocable<M, T*, Args...>)
  Callback(T* object, M method) : _object(ObjectOf(object)), _methodType(&typeid(M)) {
    RefuseToDrop<std::invoke_result_t<M, T*, Args...>>();
    if (!_object.IsSet()) ThrowEmptyReference();
    static_assert(sizeof method <= sizeof _method);
    std::memcpy(_method.data(), &method, sizeof method);
    _call = [object, method](Args... args) { static_cast<void>(std::invoke(method, object, args...)); };
  }

  template <class Holder, class M>
    requires std::invocable<M, typename Holder::Target*, Args...>
  Callback(const Holder& object, M method) : Callback(&*object, method) {}

  template <class F>
    requires(!std::same_as<F, Callback> && std::invocable<F&, Args...>)
  Callback(F function) : _call(std::move(function)) {
    RefuseToDrop<std::invoke_result_t<F&, Args...>>();
  }

  explicit operator bool() const { return _call && (!_methodType || _object.IsThere()); }
  void operator()(Args... args) const {
    if (*this) _call(args...);
  }
  bool operator==(const Callback& other) const {
    return _methodType && other._methodType && *_methodType == *other._methodType && _object == other._object &&
           _method == other._method;
  }

 private:
  template <class Result>
  static void RefuseToDrop() {
    static_assert(MayBeDropped<std::decay_t<Result>>,
                  "Nobody would wait for this promise: write Then(this, &Class::Step), or drop it in a lambda");
  }

  Ref<const Object> _object;
  const std::type_info* _methodType = nullptr;
  std::array<unsigned char, 16> _method{};
  std::function<void(Args...)> _call;
};

}  // namespace Host
