#pragma once
#include "app/asset-loader/SceneObjectFactory.h"
#include "presentation/characters/AnimatedCharactersService.h"
#include "presentation/characters/CharacterAssetLoader.h"

namespace Ombrel::AnimatedCharacters::Resolvers {

// The place of a character in a scene: it loads the character's template by key and puts a copy below itself.
// Destroying this component alone leaves the character where it is. Subclasses say where it loads from.
class BaseCharacterResolver : public Host::Component, public virtual ICharacterResolver {
 public:
  static void Describe(Host::Description<BaseCharacterResolver>& d);

  const std::string& AddressableKey() const override { return _addressableKey; }
  Host::Ref<Directors::ICharacterDirector> Character() const override { return _character; }
  // A template that can't be found is logged; then the earlier character goes all the same, and the task fails.
  Host::Task<> LoadAsset() override;

 protected:
  void LoadFrom(Host::Shared<AddressableLoadingFramework::Loaders::IAddressableLoader> loader);
  void OnDestroyed() override;

 private:
  using SceneObjectFactory = AddressableLoadingFramework::Factories::SceneObjectFactory;

  void SetDependencies(Host::Injected<SceneObjectFactory> sceneObjectFactory,
                       Host::Injected<AnimatedCharactersService> animatedCharactersService);
  Internal::CharacterAssetLoader& GetCharacterLoader() const { return *_characterAssetLoader; }
  void LocateResources();
  void CreateCharacterInstance(const Host::Shared<Host::Template>& inMemoryAsset);

  std::string _addressableKey;
  Host::MergeMode _mergeMode = Host::MergeMode::Intersection;
  Host::Labels _labels;

  Host::Injected<AnimatedCharactersService> _animatedCharactersService;
  Host::Injected<SceneObjectFactory> _sceneObjectFactory;
  Host::Shared<Internal::CharacterAssetLoader> _characterAssetLoader;
  Host::Ref<Host::SceneObject> _instancedCharacter;
  Host::Ref<Directors::ICharacterDirector> _character;
};

}  // namespace Ombrel::AnimatedCharacters::Resolvers
