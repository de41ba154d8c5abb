#pragma once
#include "games/slime-machine/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// How a level opens and ends. The robot flies in and rings the sun; in the end it is slimed if all rays are lit, and
// else they are counted.
class Ceremonies final : public Host::Object {
 public:
  static void Describe(Host::Description<Ceremonies>& d);

  void Open(Host::Callback<> whatFollows) { _stage->Run(RingTheSun(std::move(whatFollows))); }
  void Close(Host::Callback<> whatFollows) { _stage->Run(End(std::move(whatFollows)), Tags::Outro); }

 private:
  PinballMachineView& View() const { return *_world->PinballMachine().View(); }
  SunMeter& Meter() const { return _world->PinballMachine().Meter(); }
  const NarratorVoKeys& Lines() const { return _stage->Lines(); }
  const SfxKeys& Sfx() const { return _stage->Sfx(); }

  Host::Routine RingTheSun(Host::Callback<> whatFollows);
  Host::Routine End(Host::Callback<> whatFollows);
  Host::Routine Congratulate();
  Host::Routine CountTheRays();
  Host::Routine SlimeTheRobot();
  Host::Routine SplashInPuddle(Host::Ref<Host::Animator> animator, int position);
  void PlaceRobot(const Place& locator);

  Host::Injected<IGameWorldController> _world;
  Host::Injected<Storyteller> _stage;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
