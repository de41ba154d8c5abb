#pragma once
#include "legacy/promises/Promise.h"
#include "legacy/screens/loading/CreepingBar.h"
#include "legacy/screens/loading/HideAndSeek.h"

namespace Ombrel::Keldra::Reading::LoadingScreen {

// The loading screen as a panel that drops in from above, with the robot, a caption and the progress bar.
class NormalLook final : public Host::Object {
 public:
  NormalLook(Host::Shared<LoadingScreenView> view, IDraggableFactory& draggables);

  IPromise<> Show();  // resolves when the panel has landed
  IPromise<> Hide();  // and when it has left
  void StopMoving();

  void SetText(std::string text);
  void SetProgress(int step, int max) { _bar->SetStep(step, max); }

 private:
  IPromise<> SlideTo(float height, Host::Duration time, Host::Ease ease);
  void FadeBackdrop(float toAlpha, Host::Duration time, Host::Duration delay);
  void OnLeft();
  Host::Routine RepeatEllipses();

  Host::Shared<LoadingScreenView> _view;
  Host::Shared<CreepingBar> _bar;
  Host::Shared<HideAndSeek> _game;
  Host::Tween _fade;
  RoutineSlot _ellipses;
  std::string _caption;
  bool _isShown = false;
};

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
