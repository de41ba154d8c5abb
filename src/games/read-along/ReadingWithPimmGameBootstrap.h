/*
 * Fills the container for the read-along: the bindings of the base reading game, then the helpers
 * shared between games, then the parts of the story itself. The story parts are singletons, so the
 * controller that steers the story and the parts that use one another work on the same objects and
 * see the same state.
 */
#pragma once
#include "games/common/Bindings.h"
#include "games/common/hand/PointerHand.h"
#include "games/common/world/CameraVectorResolver.h"
#include "games/read-along/data/GameData.h"
#include "games/read-along/gameplay/StoryEnd.h"
#include "games/read-along/gameplay/StoryTitle.h"
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

// A pointer hand that takes its time.
class HelpingHandView final : public Common::PointerHand::HelpingHandView {
 public:
  // Durations count in seconds, so a drag takes two and a half seconds and a punch one and a half.
  HelpingHandView()
      : Common::PointerHand::HelpingHandView(
            {.Drag = Host::Duration(2.5), .Punch = Host::Duration(1.5), .Grow = Host::Duration(0.45)}) {}
};

// Fills the container of the read-along.
class ReadingWithPimmGameBootstrap final : public ReadingGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override {
    using namespace Common;
    ReadingGameBootstrap::SetupBindings(container);
    for (auto bind : {BindShadows, BindAnimatedTextures, BindRandomAnimation, BindWalkers, BindTiles, BindGameSounds})
      bind(container);
    PointerHand::Bind<HelpingHandView>(container);
    container.Bind<ICameraVectorResolver>().AsSingleton();
    container.Bind<GameData::IGameDataService>().AsSingleton();
    container.Bind<PlayerData::IPlayerDataService>().AsSingleton();
    // Unlike the lines around it, this one does not ask for a singleton, so do not count on two
    // requests giving the same world controller.
    container.Bind<IGameWorldController>();
    container.Bind<Gameplay::Storyteller>().AsSingleton();
    container.Bind<Gameplay::StoryPages>().AsSingleton();
    container.Bind<Gameplay::StoryControls>().AsSingleton();
    container.Bind<Gameplay::StoryTitle>().AsSingleton();
    container.Bind<Gameplay::StoryEnd>().AsSingleton();
  }
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
