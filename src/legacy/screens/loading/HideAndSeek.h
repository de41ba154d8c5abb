#pragma once
#include "legacy/game-kit/touch/Draggable.h"
#include "legacy/screens/loading/LoadingScreenView.h"
#include "legacy/screens/loading/Motions.h"

namespace Ombrel::Keldra::Reading::LoadingScreen {

// What a child can play while it waits. The fifth tap on the robot brings out a Voxling, which turns up in another
// place and another skin whenever it is tapped.
class HideAndSeek final : public Host::Object {
 public:
  HideAndSeek(Host::Shared<LoadingScreenView> view, IDraggableFactory& draggables);

  void Begin();
  void End();  // the Voxling pops away
  void StopWiggling() { _wiggle.Stop(); }

 private:
  void OnRobotTouched(Host::Ref<Host::Object>, Host::Shared<DraggableEventArgs> args);
  void OnVoxlingTouched(Host::Ref<Host::Object>, Host::Shared<DraggableEventArgs> args);
  void SpawnVoxling();

  Host::Shared<LoadingScreenView> _view;
  RoutineSlot _wiggle;
  bool _isPlaying = false, _canTapVoxling = false;
  int _nibbetTapCount = 0, _voxlingTapCount = 0;
};

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
