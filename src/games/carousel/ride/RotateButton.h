#pragma once
#include "games/carousel/data/GameAudioData.h"
#include "games/carousel/services/SpinnertextSounds.h"
#include "host/looks/Texture.h"
#include "host/tweens/Tween.h"
#include "legacy/game-kit/touch/Clickable.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// The green button. Its parent is a tray that slides out from under the carousel. Whether it takes presses is
// switched apart from whether it is seen.
class RotateButton final : public Host::Component {
 public:
  static void Describe(Host::Description<RotateButton>& d);

  Host::Event<> OnButtonTapped;  // at the bottom of the press

  void Init();
  void SetMaterialTexture(const Host::Shared<Host::Texture>& texture);

  IPromise<> Show();              // resolves when the tray is out
  IPromise<> Hide(bool playSFX);  // resolves when the tray begins to go in
  void Enable(bool enable) { _clickable->SetIsEnabled(enable); }

 private:
  void OnTrayOut();
  void OnSquashed();
  void OnButtonDown(Host::Ref<Host::Object>, Host::Shared<ClickableEventArgs>);

  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<SpinnertextSounds> _audioManager;
  Host::Injected<GameAudioData> _gameAudioData;

  Host::Ref<Host::SceneObject> _tray;
  Host::Shared<IClickableController> _clickable;
  bool _isVisible = true, _isPressed = false;
  Host::Tween _buttonPressTween, _revealTween;
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
