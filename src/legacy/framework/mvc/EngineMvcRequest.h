#pragma once
#include "host/scene/SceneObject.h"
#include "legacy/framework/mvc/MvcRequest.h"

namespace Ombrel::BrambletMVC::Engine {
namespace Core {

// A request that also says under which scene object the view's references lie.
class EngineMvcRequest final : public BrambletMVC::Core::MvcRequest {
 public:
  Host::Ref<Host::SceneObject> RootSceneObject;

  Host::Shared<EngineMvcRequest> WithRootSceneObject(Host::Ref<Host::SceneObject> sceneObject) {
    RootSceneObject = std::move(sceneObject);
    return this;
  }
};

// Makes empty engine requests.
class EngineMvcRequestFactory final : public Host::Object {
 public:
  Host::Shared<EngineMvcRequest> Create() const { return Host::Make<EngineMvcRequest>(); }
};

}  // namespace Core

namespace Interfaces {
using IEngineMvcRequest = Core::EngineMvcRequest;
using IEngineMvcRequestFactory = Core::EngineMvcRequestFactory;
}  // namespace Interfaces

}  // namespace Ombrel::BrambletMVC::Engine
