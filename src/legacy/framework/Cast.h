#pragma once
#include "host/core/Object.h"
#include "host/core/Text.h"
#include "host/core/TypeName.h"

namespace Ombrel {

// The same object as a T. None stays none; one that is no T is an error.
template <class T, class U>
T* Cast(U* object) {
  auto cast = dynamic_cast<T*>(object);
  if (object && !cast)
    throw Host::InvalidCastException(
        Host::Format("A {0} is no {1}", Host::FullTypeName(typeid(*object)), Host::FullTypeName(typeid(T))));
  return cast;
}

}  // namespace Ombrel
