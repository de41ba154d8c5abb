#pragma once
#include <memory>
#include <typeindex>
#include <utility>

#include "host/core/Object.h"

namespace Host {

class Container;

// Shared by all who got the same object from a container, which empties it at its end.
struct InjectedHold {
  Shared<Object> Owned;
};

[[noreturn]] void ThrowMissingService(const std::type_info& pointerType, bool wasInjected);

// What a container gives out: owns its target until the container is disposed, so rings of services
// leave nothing behind.
template <class T>
class Injected {
 public:
  using Target = T;

  Injected() = default;
  Injected(std::nullptr_t) {}
  explicit Injected(std::shared_ptr<InjectedHold> hold)
      : _hold(std::move(hold)), _target(_hold ? dynamic_cast<T*>(_hold->Owned.Get()) : nullptr) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Injected(const Shared<U>& own)
      : _hold(std::make_shared<InjectedHold>(InjectedHold{own.template As<Object>()})), _target(own.Get()) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Injected(const Injected<U>& other) : _hold(other._hold), _target(other.Get()) {}

  explicit operator bool() const { return _hold && _hold->Owned; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!*this) ThrowMissingService(typeid(T*), _target != nullptr);
    return *_target;
  }
  T* Get() const { return *this ? _target : nullptr; }

 private:
  template <class U>
  friend class Injected;
  std::shared_ptr<InjectedHold> _hold;
  T* _target = nullptr;
};

std::shared_ptr<InjectedHold> ResolveHold(Container& container, std::type_index contract);

template <class T>
Injected<T> Resolve(Container& container) {
  return Injected<T>(ResolveHold(container, typeid(T)));
}

// Stands for whatever service a constructor asks for.
struct AnyService {
  Container& From;
  template <class T>
  operator Injected<T>() const {
    return Resolve<T>(From);
  }
};

template <class T, class... A, std::size_t... I>
constexpr int CountServices(std::index_sequence<I...>) {
  if constexpr (std::is_constructible_v<T, std::enable_if_t<I + 1 != 0, AnyService>..., A...>)
    return sizeof...(I);
  else if constexpr (std::is_abstract_v<T> || sizeof...(I) == 16)
    return -1;
  else
    return CountServices<T, A...>(std::make_index_sequence<sizeof...(I) + 1>());
}

// How many services a constructor of T takes before the arguments A; -1 if none fits.
template <class T, class... A>
constexpr int ServiceCount() {
  return CountServices<T, A...>(std::index_sequence<>());
}

template <class T, class... A>
Shared<T> MakeWithServices(Container& container, A... arguments) {
  static_assert(ServiceCount<T, A...>() >= 0, "No constructor takes Injected services and then these arguments");
  return [&]<std::size_t... I>(std::index_sequence<I...>) {
    return Make<T>((static_cast<void>(I), AnyService{container})..., std::move(arguments)...);
  }(std::make_index_sequence<ServiceCount<T, A...>()>());
}

}  // namespace Host
