/*
 * Fills a popup from its config, reads it aloud while it is shown, and reports when it is closed.
 * Initialize sets the texts and loads the icon, the buttons and the voice-over side by side;
 * ShowPopup is meant to follow once that has finished. A press on a button hides the popup and
 * then calls the close action given to Initialize. Showing and hiding share one cancel source, so
 * that hiding also ends the reading that goes on in the background.
 */
#include "app/popups/GenericPopup.h"

#include "app/util/Patience.h"
#include "host/looks/Sprite.h"

namespace Ombrel::Shell {

using namespace Host;
using AddressableLoadingFramework::Factories::SceneObjectFactory;
using AddressableLoadingFramework::Loaders::AddressableLoader;

constexpr float SingleButtonWidth = 445;

void GenericPopup::Describe(Description<GenericPopup>& d) {
  d.Bases<IPopup>()
      .Field("_titleText", &GenericPopup::_titleText)
      .Field("_bodyText", &GenericPopup::_bodyText)
      .Field("_buttonObjectTemplate", &GenericPopup::_buttonObjectTemplate)
      .Field("_iconImage", &GenericPopup::_iconImage)
      .Field("_closeButton", &GenericPopup::_closeButton)
      .Field("_buttonParent", &GenericPopup::_buttonParent)
      .Field("_popupParent", &GenericPopup::_popupParent)
      .Inject(&GenericPopup::InjectDependencies);
}

void GenericPopup::InjectDependencies(Injected<AddressableLoader> addressableLoader,
                                      Injected<SceneObjectFactory> sceneObjectFactory,
                                      Injected<AudioService::AudioService> audioService) {
  _addressableLoader = std::move(addressableLoader);
  _sceneObjectFactory = std::move(sceneObjectFactory);
  _voiceOver = Make<PopupVoiceOver>(std::move(audioService), _addressableLoader);
}

// Filling

Task<> GenericPopup::Initialize(Shared<AbstractPopupConfigData> popupConfigData, CloseCallback closeAction) {
  auto config = popupConfigData.As<GenericPopupConfigData>();
  _closeAction = std::move(closeAction);
  co_await WhenAll({UpdateData(config), SetupButtons(config), _voiceOver->Load(config->PopupVoiceOverAddressableKey)});
}

Task<> GenericPopup::UpdateData(Shared<AbstractPopupConfigData> popupConfigData) {
  auto config = popupConfigData.As<GenericPopupConfigData>();
  _titleText->SetText(config->HeaderText);
  _bodyText->SetText(config->BodyText);
  co_await SetupImage(config);
}

Task<> GenericPopup::SetupImage(Shared<GenericPopupConfigData> popupConfig) {
  auto key = popupConfig->IconImageAddressableKey;
  // The config's own key wins; only an empty one falls back to the default image.
  if (key.empty()) key = GenericPopupConfigData::GetPopupIconImage(popupConfig->PopupIconDefaultImage);

  auto sprite = co_await _addressableLoader->LoadAssetAsync<Sprite>(key);
  // The image may have gone while the sprite was loading.
  if (_iconImage) _iconImage->SetSprite(sprite);
}

Task<> GenericPopup::SetupButtons(Shared<GenericPopupConfigData> popupConfig) {
  // The config's action is added before the popup's own handler, so that it runs before the popup
  // closes.
  _closeButton->Clicked.Add(popupConfig->CloseButtonAction);
  _closeButton->Clicked.Add({this, &GenericPopup::OnButtonPressed});

  const auto buttons = popupConfig->PopupButtonDataList;
  // A lone button gets a cell 445 wide with its height unchanged; any other number keeps the
  // grid's own size.
  if (buttons.size() == 1) _buttonParent->SetCellSize({SingleButtonWidth, _buttonParent->CellSize().y});

  for (auto& buttonData : buttons) {
    // The popup may have been destroyed while the loop waited for the button before this one.
    if (IsDestroyed()) co_return;
    auto object = _sceneObjectFactory->Create(_buttonObjectTemplate, _buttonParent->Owner());
    object->SetLayerOfTree(Owner().Layer());
    auto button = _buttonList.emplace_back(object->Get<GenericPopupButton>());
    co_await button->Initialize(buttonData, {this, &GenericPopup::OnButtonPressed});
  }
}

// Showing

Task<> GenericPopup::ShowPopup() {
  _popupParent->SetActive(true);

  // Renewing the source cancels a reading left over from an earlier showing, so that the two don't
  // overlap.
  auto token = _speaking.Renew();
  co_await ReadAloud(token);
  // Not awaited: it repeats until its token is cancelled, and ShowPopup has to end after the first
  // reading.
  KeepAsking(token).Forget();
}

Task<> GenericPopup::ReadAloud(CancelToken token) {
  if (_voiceOver->HasClip()) co_await Delay(_voiceOver->Play(), token);
  // Goes over a copy, since Destroy can clear the list while a button is being read.
  for (auto button : std::vector(_buttonList)) co_await button->PlayVo(token);
}

// A child that has opened it by accident, and can't read it, is not left alone with it.
Task<> GenericPopup::KeepAsking(CancelToken token) {
  for (Patience patience;;) {
    co_await patience.End(token);
    co_await ReadAloud(token);
  }
}

void GenericPopup::HidePopup() {
  StopAudio();
  _popupParent->SetActive(false);
}

void GenericPopup::StopAudio() {
  // Cancelling only ends the waiting; clips and tweens that have begun run on by themselves and
  // are stopped one by one.
  _speaking.Cancel();
  _voiceOver->Stop();
  for (auto& button : _buttonList) button->StopVo();
}

// Closing

// Hiding it at once keeps a second finger from pressing another button in the same frame.
void GenericPopup::OnButtonPressed() {
  HidePopup();
  _closeAction(this);
}

void GenericPopup::Destroy() {
  // This doesn't stop the voice, so a popup that has been shown must be hidden first.
  _closeAction = nullptr;
  _buttonList.clear();
  Owner().Destroy();
}

}  // namespace Ombrel::Shell
