/*
 * Builds one scene in a fixed order: the payload's type is looked up, a root object is made to
 * suit the game, and the scene component is added to it, injected from the running game's
 * container, and then given its payload and settings. The promise is already resolved on return,
 * and errors leave `Create` as exceptions.
 */
#include "legacy/sdk/factories/SceneFactory.h"

#include "host/ui/RectTransform.h"
#include "legacy/sdk/SdkExceptions.h"
#include "legacy/sdk/factories/BuildOn.h"
#include "legacy/sdk/payloads/TypeLookupUtilities.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Factories {

static Ref<SceneObject> GenericSceneSetupStrategy() { return SceneObject::Create("Scene"); }

static Ref<SceneObject> CanvasSceneSetupStrategy() {
  auto object = GenericSceneSetupStrategy();
  object->Add<RectTransform>()->FillParent();
  return object;
}

static const TypeInfo& SceneTypeOf(const IScenePayload& payload) {
  if (payload.SceneType.empty()) return TypeInfo::Of<IScene>();
  if (auto type = payload.GetSceneType()) return TypeLookupUtilities::Require<IScene>(*type);
  throw SceneCreationException("Cannot find Scene type of: " + payload.SceneType);
}

IPromise<Ref<IScene>> SceneFactory::Create(Ref<IGame> game, const Shared<IScenePayload>& scenePayload) {
  // Looked up before the root is made, so an unknown type throws while there is no object yet.
  auto& type = SceneTypeOf(*scenePayload);
  auto strategy = game->GamePayload->IsCanvas() ? CanvasSceneSetupStrategy : GenericSceneSetupStrategy;
  return Promise<Ref<IScene>>::Resolved(BuildOn(strategy(), [&](SceneObject& root) {
    auto scene = root.Add(type).As<IScene>();
    _gameSdkSettings->Container().Injector().Inject(scene);
    scene->SetScenePayload(scenePayload);
    scene->SetSettings(scenePayload->GetSceneSettings());
    return scene;
  }));
}

}  // namespace Ombrel::GameSdk::V1::inline Factories
