/*
 * Gives character factories their shared steps: copy a template into the scene, add a component
 * with its dependencies, and start its animated textures. A component from AddInjected still has
 * to be assembled before its textures are started or it is used.
 */
#pragma once
#include "legacy/framework/ioc/Container.h"
#include "legacy/game-kit/characters/Character.h"
#include "legacy/game-kit/characters/SetupInfos.h"

namespace Ombrel::Keldra::Reading::Characters {

// Base of the tile and the Voxling factory. Once one has a `CharacterSetupInfo`, that goes before its kind's own.
class CharacterFactory : public ControllerFactory {
 public:
  static void Describe(Host::Description<CharacterFactory>& d) {
    d.Bases<ControllerFactory>().Mark(
        Injects<&CharacterFactory::_container, &CharacterFactory::_animatedTextureFactory>());
  }

  void Setup(Host::Shared<CharacterSetupInfo> setupInfo) { _characterSetupInfo = std::move(setupInfo); }

 protected:
  static Host::Ref<Host::SceneObject> Spawn(const Host::Template& original, Host::Vector3 position,
                                            Host::Ref<Host::SceneObject> container) {
    auto object = original.Copy(container, {.Position = position, .Rotation = Host::NoRotation});
    // The copy is switched on explicitly, so it does not matter whether the template is active.
    object->SetActive(true);
    return object;
  }

  template <class T>
  Host::Ref<T> AddInjected(const Host::Ref<Host::SceneObject>& object) {
    auto component = object->Add<T>();
    // The scene object creates the component, not the container, so its injected members have to
    // be filled here. CharacterComponent::Assemble relies on them at once.
    _container->Injector().Inject(component);
    return component;
  }

  void AnimateTextures(Character& character, Host::Ref<Host::SceneObject> root, const CharacterSetupData& data) {
    // The set-up data is optional and is passed on even when empty.
    character.SetAnimatedTextureController(_animatedTextureFactory->Create(root, data.AnimatedTextureSetupData));
  }

  Host::Shared<CharacterSetupInfo> _characterSetupInfo;

 private:
  Host::Injected<IContainer> _container;
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
};

}  // namespace Ombrel::Keldra::Reading::Characters
