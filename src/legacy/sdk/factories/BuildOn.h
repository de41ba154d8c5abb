#pragma once
#include "host/scene/SceneObject.h"

namespace Ombrel::GameSdk::V1::inline Factories {

// Returns what `build` makes on that new object. If it throws, the object goes too.
template <class Build>
auto BuildOn(Host::Ref<Host::SceneObject> object, Build build) {
  try {
    return build(*object);
  } catch (...) {
    object->Destroy();
    throw;
  }
}

}  // namespace Ombrel::GameSdk::V1::inline Factories
