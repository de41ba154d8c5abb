/*
 * Fills one button from its data and plays its voice-over with a swelling that lasts as long as
 * the clip. Initialize sets text, callbacks and colour at once, and the task it returns waits only
 * for the clip. PlayVo and StopVo share the tween, so that stopping can end it halfway.
 */
#include "app/popups/GenericPopupButton.h"

#include "host/tweens/Tweens.h"

namespace Ombrel::Shell {

using namespace Host;
using AddressableLoadingFramework::Loaders::AddressableLoader;

constexpr float ScaleUpSize = 1.2f;

// Opaque black (0, 0, 0, 1) sums to 1 and so counts as a colour of its own; only a colour with all
// four parts close to zero means none.
static bool IsAllZero(Color c) { return c.R * c.R + c.G * c.G + c.B * c.B + c.A * c.A < 1e-10f; }

void GenericPopupButton::Describe(Description<GenericPopupButton>& d) {
  d.Field("_backgroundImage", &GenericPopupButton::_backgroundImage)
      .Field("_button", &GenericPopupButton::_button)
      .Field("_text", &GenericPopupButton::_text)
      .Inject(&GenericPopupButton::InjectDependencies);
}

void GenericPopupButton::InjectDependencies(Injected<AudioService::AudioService> audioService,
                                            Injected<AddressableLoader> addressableLoader) {
  _voiceOver = Make<PopupVoiceOver>(std::move(audioService), std::move(addressableLoader));
}

Task<> GenericPopupButton::Initialize(PopupButtonData buttonData, Callback<> closeAction) {
  SetupButtonText(buttonData);
  SetupButtonCallbacks(buttonData.ButtonAction, std::move(closeAction));
  SetupButtonColors(buttonData);
  return _voiceOver->Load(buttonData.ButtonVoiceOverAddressableKey);
}

// The object is named after its text, so that a scripted finger can tell the buttons apart: "PopupButton Yes".
void GenericPopupButton::SetupButtonText(const PopupButtonData& buttonData) {
  auto text = buttonData.ButtonOverrideText;
  if (text.empty()) text = PopupButtonData::GetDefaultButtonText(buttonData.ButtonText);
  // The icon's tags go into the label only, which keeps them out of the object's name.
  _text->SetText(PopupButtonData::GetSpriteFontTags(buttonData.ButtonIcon) + text);
  Owner().SetName("PopupButton " + text);
}

void GenericPopupButton::SetupButtonCallbacks(Callback<> buttonAction, Callback<> closeAction) {
  // Added first, so that the button's own action runs before the popup closes.
  _button->Clicked.Add(std::move(buttonAction));
  _button->Clicked.Add(std::move(closeAction));
}

void GenericPopupButton::SetupButtonColors(const PopupButtonData& buttonData) {
  Color own = buttonData.PopButtonColorOverride;
  _backgroundImage->SetColor(IsAllZero(own) ? PopupButtonData::GetColor(buttonData.ButtonColor) : own);
}

Task<> GenericPopupButton::PlayVo(CancelToken token) {
  if (!_voiceOver->HasClip()) co_return;

  Duration duration = _voiceOver->Play();
  // A clip of 2 seconds grows the button to 1.2 in the first second and shrinks it back in the
  // second. The button may be gone by the halfway point, so the callback checks its reference.
  _scalerTween = Tweens::Scale(Owner(), ScaleUpSize, duration / 2).OnComplete([self = Ref(this), duration] {
    if (self) self->_scalerTween = Tweens::Scale(self->Owner(), 1.0f, duration / 2);
  });
  co_await Delay(duration, token);
}

void GenericPopupButton::StopVo() {
  _voiceOver->Stop();
  _scalerTween.Kill();
  // A killed tween leaves the scale wherever it was.
  Owner().SetLocalScale(Vector3(1));
}

}  // namespace Ombrel::Shell
