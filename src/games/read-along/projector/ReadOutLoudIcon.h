#pragma once
#include "games/read-along/ReadingWithPimm.h"
#include "host/pointers/PointerHandlers.h"
#include "host/tweens/Tween.h"
#include "host/ui/Image.h"
#include "legacy/game-kit/routines/GameRoutineService.h"
#include "legacy/promises/Promise.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

// The sign in the top right corner that asks the child to read aloud. The first time it is shown large in the middle
// and jumps there; later it slides in. It moves its parent, which has the children "Image" and "BlackFade".
class ReadOutLoudIcon final : public Host::Component, public Host::IPointerDownHandler {
 public:
  static void Describe(Host::Description<ReadOutLoudIcon>& d);

  // Resolves when it has come or gone; at once if that has been asked for already.
  IPromise<> ToggleReadOutLoudIcon(bool toggle);

  void OnPointerDown(Host::Pointer&) override { OnReadingOutLoudPressed.Raise(); }
  Host::Event<> OnReadingOutLoudPressed;  // until it has been introduced

 private:
  void Init();
  IPromise<> IntroduceReadOutLoudIcon();
  void JumpToCorner(const IPromise<>& landed);
  IPromise<> SlideIn();
  IPromise<> FadeOut();
  Host::Routine WiggleTransform();

  Host::Injected<IGameRoutineService> _routineService;
  Host::Ref<Host::RectTransform> _rectTrans;
  Host::Ref<Host::Image> _image, _blackFade;
  Host::Tween _fade;
  bool _didIntroduce = false, _isVisible = false;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
