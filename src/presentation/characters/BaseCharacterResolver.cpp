/*
 * Loads a character's template and keeps one copy of it below the resolver's own object. Injection
 * brings the factory and enters the resolver in the service; a subclass calls LoadFrom to set the
 * loader, and LoadAsset then loads by key and swaps the copy.
 */
#include "presentation/characters/BaseCharacterResolver.h"

#include "host/core/Log.h"

namespace Ombrel::AnimatedCharacters::Resolvers {

using namespace Host;

void BaseCharacterResolver::Describe(Description<BaseCharacterResolver>& d) {
  d.Bases<ICharacterResolver>()
      .Field("_addressableKey", &BaseCharacterResolver::_addressableKey)
      .Field("_mergeMode", &BaseCharacterResolver::_mergeMode)
      .Field("_labels", &BaseCharacterResolver::_labels)
      .Inject(&BaseCharacterResolver::SetDependencies);
}

void BaseCharacterResolver::SetDependencies(Injected<SceneObjectFactory> sceneObjectFactory,
                                            Injected<AnimatedCharactersService> animatedCharactersService) {
  _sceneObjectFactory = std::move(sceneObjectFactory);
  _animatedCharactersService = std::move(animatedCharactersService);
  // Registering reads the key at once, so `_addressableKey` must be filled in before the
  // injection.
  _animatedCharactersService->RegisterCharacterResolver(this);
}

// Must be called before LoadAsset, which uses the loader without a check for null.
void BaseCharacterResolver::LoadFrom(Shared<AddressableLoadingFramework::Loaders::IAddressableLoader> loader) {
  _characterAssetLoader = Make<Internal::CharacterAssetLoader>(std::move(loader), &_labels, _mergeMode);
  LocateResources();
}

void BaseCharacterResolver::LocateResources() {
  GetCharacterLoader().PreloadResourceLocations<Host::Template>().Forget();
}

Task<> BaseCharacterResolver::LoadAsset() {
  Shared<Host::Template> loaded;
  try {
    loaded = co_await GetCharacterLoader().Load<Host::Template>(_addressableKey);
  } catch (...) {
    // An error from the loader ends here: the earlier character stays, and whoever awaits the task
    // sees it end normally.
    Log::Exception(Error::Current());
    co_return;
  }
  // The component may be destroyed during the wait, and OnDestroyed has then dropped the factory
  // that the next step needs.
  if (!IsDestroyed()) CreateCharacterInstance(loaded);
}

void BaseCharacterResolver::CreateCharacterInstance(const Shared<Host::Template>& inMemoryAsset) {
  // The earlier copy goes before the new one is made, so the two never stand side by side. If no
  // copy comes, Character() stays null.
  _character = nullptr;
  if (auto earlier = std::exchange(_instancedCharacter, nullptr)) earlier->DestroyNow();

  _instancedCharacter = _sceneObjectFactory->Create(inMemoryAsset);
  if (!_instancedCharacter) return Log::Info("Failed to Instance Character: {0}", _addressableKey);
  _character = _instancedCharacter->Get<Directors::ICharacterDirector>();
  _instancedCharacter->SetParent(Owner(), Keep::LocalPose);
  // A place saved in the template's root doesn't count: one saved at (0, 2, 0) still ends at (0,
  // 0, 0) below the owner.
  _instancedCharacter->SetLocalPosition(Vector3(0));
  _instancedCharacter->SetLocalRotation(NoRotation);
}

void BaseCharacterResolver::OnDestroyed() {
  if (auto service = std::exchange(_animatedCharactersService, nullptr)) service->DeRegisterCharacterResolver(this);
  _sceneObjectFactory = nullptr;
  if (auto loader = std::exchange(_characterAssetLoader, nullptr)) loader->Dispose();
}

}  // namespace Ombrel::AnimatedCharacters::Resolvers
