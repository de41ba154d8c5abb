/*
 * Declares the component that a popup creates for each entry of its button list. Initialize has to
 * finish before PlayVo, which takes a clip that isn't loaded yet for none and skips it.
 */
#pragma once

#include "app/popups/PopupButtonData.h"
#include "app/popups/PopupVoiceOver.h"
#include "host/Host.h"
#include "host/text/Label.h"
#include "host/tweens/Tween.h"
#include "host/ui/Button.h"
#include "host/ui/Image.h"

namespace Ombrel::Shell {

// One button of a generic popup. It swells and shrinks again while it is read aloud.
class GenericPopupButton final : public Host::Component {
 public:
  static void Describe(Host::Description<GenericPopupButton>& d);

  Host::Task<> Initialize(PopupButtonData buttonData, Host::Callback<> closeAction);

  // Ends when the clip's time has passed, or at once if there is no clip.
  Host::Task<> PlayVo(Host::CancelToken token);
  void StopVo();

 private:
  void InjectDependencies(Host::Injected<AudioService::AudioService> audioService,
                          Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> addressableLoader);
  void SetupButtonText(const PopupButtonData& buttonData);
  void SetupButtonCallbacks(Host::Callback<> buttonAction, Host::Callback<> closeAction);
  void SetupButtonColors(const PopupButtonData& buttonData);

  Host::Ref<Host::Image> _backgroundImage;
  Host::Ref<Host::Button> _button;
  Host::Ref<Host::Label> _text;

  Host::Shared<PopupVoiceOver> _voiceOver;
  // Holds the growing half and then the shrinking one, so StopVo can kill either.
  Host::Tween _scalerTween;
};

}  // namespace Ombrel::Shell
