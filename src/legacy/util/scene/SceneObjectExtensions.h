/*
 * Looks up components by an interface type, on one object or on its children as well. Each lookup
 * first checks the type and then leaves the search to the scene object.
 */
#pragma once
#include <type_traits>
#include <vector>

#include "host/scene/SceneObject.h"

// An object's components by an interface. Those "in children" include its own and leave out inactive objects.
namespace Ombrel::Keldra::Reading::Utilities::SceneObjectExtensions {

// An interface here is a polymorphic class that does not derive from Host::Object. The test is an
// ordinary `if`, so a wrong type still compiles and throws when the lookup is called, before the
// object is searched.
template <class T>
void RequireInterface() {
  if (!std::is_polymorphic_v<T> || std::is_base_of_v<Host::Object, T>)
    throw Host::Exception("Specified type is not an interface!");
}

template <class T>
std::vector<Host::Ref<T>> GetInterfaces(const Host::Ref<Host::SceneObject>& sceneObject) {
  RequireInterface<T>();
  return sceneObject->GetAll<T>();
}

template <class T>
std::vector<Host::Ref<T>> GetInterfacesInChildren(const Host::Ref<Host::SceneObject>& sceneObject) {
  RequireInterface<T>();
  return sceneObject->GetAllBelow<T>();
}

template <class T>
Host::Ref<T> GetInterface(const Host::Ref<Host::SceneObject>& sceneObject) {
  RequireInterface<T>();
  return sceneObject->Get<T>();
}

template <class T>
Host::Ref<T> GetInterfaceInChildren(const Host::Ref<Host::SceneObject>& sceneObject) {
  RequireInterface<T>();
  return sceneObject->GetBelow<T>();
}

}  // namespace Ombrel::Keldra::Reading::Utilities::SceneObjectExtensions
