#pragma once
#include "legacy/framework/ioc/Container.h"
#include "legacy/framework/ioc/EngineInjector.h"
#include "legacy/sdk/Sdk.h"

namespace Ombrel::GameSdk::V1::inline Games {

// Owns the container of the running game, from which its scenes, entities and components are injected.
class GameSdkSettings final : public Host::Object {
 public:
  GameSdkSettings() { Reset(); }
  void Dispose() override { _container->Dispose(); }

  IContainer& Container() const { return *_container; }

  // The new container is empty: it has to inherit the app's again before a game is made.
  void Reset() {
    if (_container) _container->Dispose();
    _container = Host::Make<IContainer>();
    _container->SetInjector(Host::Make<Ioc::EngineInjector>(*_container));
  }

 private:
  Host::Shared<IContainer> _container;
};

// Knows the game that was made last, for as long as that lives.
struct ActiveGameResolver final : Host::Object {
  Host::Ref<IGame> Game;
};

using IGameSdkSettings = GameSdkSettings;
using IActiveGameResolver = ActiveGameResolver;

}  // namespace Ombrel::GameSdk::V1::inline Games
