#pragma once
#include "games/word-house/gameplay/Storyteller.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The pendulum, which opens a round: the child pulls it, and each of its swings knocks a tile to its home.
class Pendulum final : public Host::Object {
 public:
  static void Describe(Host::Description<Pendulum>& d);

  void Setup();                // once the world has been built
  Host::Routine BringTiles();  // once the child has pulled it

 private:
  IBirdHouseController& House() const { return *_world->BirdHouse; }
  IBirdHouseView& HouseView() const { return *House().View(); }

  void OnClicked(Sender, ClickArgs args);
  void OnDragged(Sender, DragArgs args);
  void TryPull();
  void Offer();

  Host::Injected<IGameWorldController> _world;
  Host::Injected<IPlayerDataService> _round;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<Storyteller> _stage;
  Host::Injected<IQuillfinchInactivityService> _idle;
  Host::Injected<QuillfinchReporter> _reporter;
  bool _isLocked = true;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
