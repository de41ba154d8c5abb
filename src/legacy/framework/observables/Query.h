#pragma once
#include <concepts>
#include <functional>
#include <memory>

#include "host/core/Callback.h"

namespace Ombrel::Tivvel::V1::Core {

// A question about a value. It equals its copies and, if it is made of an object and a method, another of the same two.
template <class TValue>
class Query {
 public:
  template <std::predicate<const TValue&> F>
  Query(F test) : _test(std::make_shared<Test>(std::move(test))) {}

  // It no longer holds for any value once the object has gone.
  template <class T, class M>
  Query(T* object, M method)
      : Query([target = Host::Ref<T>(object), method](const TValue& value) {
          return target.IsThere() && std::invoke(method, *target, value);
        }) {
    _method = {object, method};
  }

  bool operator()(const TValue& value) const {
    if (!*_test) throw Host::NullReferenceException("The query is missing");
    return (*_test)(value);
  }
  bool operator==(const Query& other) const { return _test == other._test || _method == other._method; }

 private:
  using Test = std::function<bool(const TValue&)>;
  std::shared_ptr<const Test> _test;
  Host::Callback<const TValue&> _method;
};

}  // namespace Ombrel::Tivvel::V1::Core
