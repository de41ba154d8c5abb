/*
 * Builds a game from its payload, given as an object or as JSON. The game type is settled first,
 * then a root object is made for a plain or a canvas game, and `Build` puts the game on it.
 * `BuildOn` destroys that root if `Build` throws. Within `Build` the order matters: the game
 * becomes the active one, the bootstraps run, and only then is the game injected and set up.
 */
#include "legacy/sdk/factories/GameFactory.h"

#include "host/ui/Canvas.h"
#include "host/ui/CanvasRaycaster.h"
#include "legacy/sdk/SdkExceptions.h"
#include "legacy/sdk/factories/BuildOn.h"
#include "legacy/sdk/payloads/TypeLookupUtilities.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Factories {

using TypeLookupUtilities::Require;

static Ref<SceneObject> GenericGameSetupStrategy(const IGamePayload&) { return SceneObject::Create("Game"); }

// Starts from the generic root and makes it a full-size overlay canvas, with the payload's design
// size as reference size and a raycaster for its input.
static Ref<SceneObject> CanvasGameSetupStrategy(const IGamePayload& payload) {
  auto root = GenericGameSetupStrategy(payload);
  root->Add<RectTransform>()->FillParent();
  auto canvas = root->Add<Canvas>();
  canvas->SetMode(CanvasMode::Overlay);
  canvas->SetReferenceSize(Vector2(payload.DesignSizeX, payload.DesignSizeY));
  canvas->SetMatch(0);
  root->Add<CanvasRaycaster>();
  return root;
}

// No type name means a plain `IGame`. A name that leads to no type throws instead of falling back
// to it.
static const TypeInfo& GameTypeOf(const IGamePayload& payload) {
  if (payload.GameType.empty()) return TypeInfo::Of<IGame>();
  if (auto type = payload.GetGameType()) return Require<IGame>(*type);
  throw GameCreationException("Could not find Game type of: " + payload.GameType);
}

GameFactory::GameFactory(Injected<IGameSdkSettings> gameSdkSettings, Injected<IJsonService> jsonService,
                         Injected<IActiveGameResolver> activeGameResolver)
    : _gameSdkSettings(std::move(gameSdkSettings)),
      _jsonService(std::move(jsonService)),
      _activeGameResolver(std::move(activeGameResolver)) {}

Ref<IGame> GameFactory::Create(std::string_view json) { return Create(_jsonService->Deserialize<IGamePayload>(json)); }

Ref<IGame> GameFactory::Create(const Shared<IGamePayload>& gamePayload) {
  // Comes before the root is made, so a wrong type name leaves no object behind.
  auto& type = GameTypeOf(*gamePayload);
  auto strategy = gamePayload->IsCanvas() ? CanvasGameSetupStrategy : GenericGameSetupStrategy;
  return BuildOn(strategy(*gamePayload), [&](SceneObject& root) { return Build(root, type, gamePayload); });
}

Ref<IGame> GameFactory::Build(SceneObject& root, const TypeInfo& type, const Shared<IGamePayload>& gamePayload) {
  auto game = root.Add(type).As<IGame>();
  game->GamePayload = gamePayload;
  // Set before the bootstraps and the injection, so whatever they create can already reach the
  // game through the resolver.
  _activeGameResolver->Game = game;

  auto& container = _gameSdkSettings->Container();
  // Names for which no type is found are skipped without an error.
  for (auto& name : gamePayload->BootstrapTypes)
    if (auto bootstrap = TypeLookupUtilities::FindTypeInAssemblies(name))
      container.Bootstrap(Require<IBootstrap>(*bootstrap));

  // After the bootstraps, so the game is injected from the container as they have left it.
  container.Injector().Inject(game);
  game->Setup(gamePayload->GetGameSettings());
  return game;
}

}  // namespace Ombrel::GameSdk::V1::inline Factories
