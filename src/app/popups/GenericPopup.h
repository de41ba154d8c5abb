#pragma once

#include <vector>

#include "app/asset-loader/AddressableLoader.h"
#include "app/asset-loader/SceneObjectFactory.h"
#include "app/popups/GenericPopupButton.h"
#include "app/popups/IPopup.h"
#include "app/popups/PopupVoiceOver.h"
#include "host/Host.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"
#include "host/ui/GridLayout.h"
#include "host/ui/Image.h"

namespace Ombrel::Shell {

// A title, a text, an icon and a row of buttons, filled from a `GenericPopupConfigData`. Each time that it is
// shown it reads itself aloud, and then its buttons in turn; and again, as long as it stays open.
class GenericPopup final : public Host::Component, public virtual IPopup {
 public:
  static void Describe(Host::Description<GenericPopup>& d);

  Host::Task<> Initialize(Host::Shared<AbstractPopupConfigData> popupConfigData, CloseCallback closeAction) override;
  Host::Task<> ShowPopup() override;
  void HidePopup() override;
  void Destroy() override;  // with its object
  Host::Task<> UpdateData(Host::Shared<AbstractPopupConfigData> popupConfigData) override;

 private:
  void InjectDependencies(Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> addressableLoader,
                          Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> sceneObjectFactory,
                          Host::Injected<AudioService::AudioService> audioService);
  Host::Task<> SetupImage(Host::Shared<GenericPopupConfigData> popupConfig);
  Host::Task<> SetupButtons(Host::Shared<GenericPopupConfigData> popupConfig);
  Host::Task<> ReadAloud(Host::CancelToken token);
  Host::Task<> KeepAsking(Host::CancelToken token);
  void StopAudio();
  void OnButtonPressed();

  Host::Ref<Host::Label> _titleText, _bodyText;
  Host::Shared<Host::Template> _buttonObjectTemplate;
  Host::Ref<Host::Image> _iconImage;
  Host::Ref<Host::Button> _closeButton;
  Host::Ref<Host::GridLayout> _buttonParent;
  Host::Ref<Host::SceneObject> _popupParent;  // holds all that is seen

  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;

  CloseCallback _closeAction;
  std::vector<Host::Ref<GenericPopupButton>> _buttonList;
  Host::Shared<PopupVoiceOver> _voiceOver;
  Host::CancelSource _speaking;
};

}  // namespace Ombrel::Shell
