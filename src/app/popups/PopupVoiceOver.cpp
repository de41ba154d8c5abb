/*
 * Loads a clip and plays it in the narrator's mixer group, keeping the latest play so that Stop
 * can end it.
 */
#include "app/popups/PopupVoiceOver.h"

namespace Ombrel::Shell {

using namespace Host;

Task<> PopupVoiceOver::Load(std::string voAddressableKey) {
  if (!voAddressableKey.empty())
    _voAudioClip = co_await _addressableLoader->LoadAssetAsync<AudioClip>(voAddressableKey);
}

// Needs a clip, so callers ask HasClip first.
Duration PopupVoiceOver::Play() {
  _voSoundPlayInstance =
      _audioService->PlaySound(_voAudioClip, {.MixerGroup = AudioService::MixerGroupNames::Narrator});
  return _voSoundPlayInstance->Duration();
}

void PopupVoiceOver::Stop() {
  if (_voSoundPlayInstance) _voSoundPlayInstance->Stop();
}

}  // namespace Ombrel::Shell
