/*
 * Adds a video player to the bindings of the base bootstrap, as a singleton, so that everyone who
 * resolves it shares one player.
 */
#pragma once
#include "legacy/game-kit/session/ReadingGameBootstrap.h"
#include "legacy/screens/video/VideoPlayer.h"

namespace Ombrel::Games::Keldra::Reading::Song {

// Gives the game a video player.
class Bootstrap final : public ReadingGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override {
    ReadingGameBootstrap::SetupBindings(container);
    container.Bind<Ombrel::Keldra::Reading::Videos::VideoPlayer>().AsSingleton();
  }
};

}  // namespace Ombrel::Games::Keldra::Reading::Song
