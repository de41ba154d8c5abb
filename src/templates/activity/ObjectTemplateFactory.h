#pragma once
#include "app/asset-loader/AddressableLoader.h"
#include "app/asset-loader/SceneObjectFactory.h"

namespace Ombrel::Templates {

// Base of the factories that copy a template into the scene and hand out one component of the copy's root. Each has
// errors of its own: for a blank key, a template that is not there, and a root without the component.
template <class TComponent, class BlankKey, class NoTemplate, class NoComponent>
class ObjectTemplateFactory : public Host::Object {
 public:
  static void Describe(Host::Description<ObjectTemplateFactory>& d) {
    d.Inject(&ObjectTemplateFactory::_addressableLoader, &ObjectTemplateFactory::_sceneObjectFactory);
  }

  // The copy stands at the origin. It stays in the scene even if it lacks the component.
  Host::Task<Host::Ref<TComponent>> Load(std::string addressableKey, Host::Ref<Host::SceneObject> parent) {
    auto objectTemplate = co_await LoadTemplate(addressableKey);
    co_return ComponentOf(*Create(objectTemplate, parent), addressableKey);
  }

  void Dispose() override {
    _addressableLoader = nullptr;
    _sceneObjectFactory = nullptr;
  }

 protected:
  Host::Task<Host::Shared<Host::Template>> LoadTemplate(std::string addressableKey) {
    if (Host::IsBlank(addressableKey)) throw BlankKey();
    auto objectTemplate = co_await _addressableLoader->LoadAssetAsync<Host::Template>(addressableKey);
    if (!objectTemplate) throw NoTemplate(addressableKey);
    co_return objectTemplate;
  }

  Host::Ref<Host::SceneObject> Create(const Host::Shared<Host::Template>& objectTemplate,
                                      Host::Ref<Host::SceneObject> parent) const {
    return _sceneObjectFactory->Create(objectTemplate, Host::Vector3(0), Host::NoRotation, std::move(parent));
  }

  static Host::Ref<TComponent> ComponentOf(const Host::SceneObject& root, const std::string& addressableKey) {
    auto component = root.Get<TComponent>();
    if (!component) throw NoComponent(addressableKey);
    return component;
  }

 private:
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
};

}  // namespace Ombrel::Templates
