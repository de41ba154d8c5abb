#pragma once
#include "host/tweens/Tween.h"
#include "host/ui/RawImage.h"
#include "legacy/game-kit/touch/Draggable.h"
#include "legacy/promises/Promise.h"
#include "legacy/screens/loading/LoadingScreenView.h"
#include "legacy/screens/loading/Motions.h"

namespace Ombrel::Keldra::Reading::LoadingScreen {

// The loading screen of a pretest: one colour, pulsing dots, and an icon that spins in and can be dragged about.
class PretestLook final : public Host::Object {
 public:
  PretestLook(Host::Shared<LoadingScreenView> view, IDraggableFactory& draggables);

  IPromise<> Show(const std::string& pretestCID);  // resolves when the icon has popped open
  IPromise<> Hide();                               // and closed

 private:
  Host::Color ChooseBackground(const std::string& pretestCID);  // gives the icon's colour
  void PulseDots(Host::Color color);
  Host::Tween Spin(float fromDegrees, float toDegrees, Host::Duration time);
  void StartWiggling() { _wiggle.Run(Wiggle(_icon, 2)); }
  void StopTweens();
  void OnClosed();
  void OnIconTouched(Host::Ref<Host::Object>, Host::Shared<DraggableEventArgs> args);

  Host::Shared<LoadingScreenView> _view;
  Host::Ref<Host::SceneObject> _icon;
  Host::Shared<IDraggableController> _iconTouches;
  Host::Shared<DragFollower> _follower;
  Host::Ref<Host::RawImage> _solidColor;
  std::vector<Host::Tween> _tweens;  // of the last showing or hiding
  RoutineSlot _wiggle;
  bool _isShown = false;
};

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
