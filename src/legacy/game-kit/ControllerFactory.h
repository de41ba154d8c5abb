/*
 * Builds a controller together with its view on a scene object, for derived factories to use. Both
 * Build overloads start from RequestFor, which asks for a request and sets its root, and then pass
 * that request to the MVC factory. They need both injected members, so they can be called only
 * after injection.
 */
#pragma once
#include "legacy/framework/ioc/Attributes.h"
#include "legacy/framework/mvc/EngineMvcRequest.h"
#include "legacy/framework/mvc/MvcFactory.h"

namespace Ombrel {

// Base of the services that put a controller and its view on a scene object.
class ControllerFactory : public Host::Object {
 public:
  static void Describe(Host::Description<ControllerFactory>& d) {
    d.Mark(Injects<&ControllerFactory::_engineMvcRequestFactory, &ControllerFactory::_mvcFactory>());
  }

 protected:
  template <class TController, class TView>
  Host::Shared<TController> Build(const Host::Ref<Host::SceneObject>& root) {
    return _mvcFactory->Create<TController, TView>(RequestFor(root));
  }
  template <class TController, class TView, class TModel>
  Host::Shared<TController> Build(const Host::Ref<Host::SceneObject>& root, const Host::Shared<TModel>& model) {
    // The model type stands between controller and view here, unlike in the order of Build's own
    // parameters.
    return _mvcFactory->Create<TController, TModel, TView>(RequestFor(root)->WithModel(model));
  }

 private:
  auto RequestFor(const Host::Ref<Host::SceneObject>& root) const
      -> Host::Shared<BrambletMVC::Engine::Interfaces::IEngineMvcRequest> {
    return _engineMvcRequestFactory->Create()->WithRootSceneObject(root);
  }

  Host::Injected<BrambletMVC::Engine::Interfaces::IEngineMvcRequestFactory> _engineMvcRequestFactory;
  Host::Injected<BrambletMVC::Interfaces::IMvcFactory> _mvcFactory;
};

}  // namespace Ombrel
