#pragma once
#include "host/core/Object.h"

// The names of the game model (docs/legacy-games.md). The SDK's namespaces are inline: a packet says
// "Ombrel.GameSdk.V1.Games.Game", code says `Sdk::Game<>`.
namespace Ombrel {
namespace GameSdk::V1 {

inline namespace Games {
template <class T = void>
class Game;
using IGame = Game<>;

// Base of a game's settings class. The three below are alike: a packet's settings are read into nothing else.
struct IGameSettings : Host::Object {};
}  // namespace Games

inline namespace Scenes {
template <class T = void>
class Scene;
using IScene = Scene<>;

struct ISceneSettings : Host::Object {};
}  // namespace Scenes

inline namespace Entities {
template <class T = void>
class Entity;
template <class T = void>
class EntityComponent;
using IEntity = Entity<>;
using IEntityComponent = EntityComponent<>;

struct IEntitySettings : Host::Object {};
struct IEntityComponentSettings : Host::Object {};
}  // namespace Entities

}  // namespace GameSdk::V1

namespace Sdk = GameSdk::V1;

}  // namespace Ombrel
