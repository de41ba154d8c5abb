/*
 * Speaks lines to the child in a loop and shows the child's avatar. Starting a line first stops
 * the one before it. The new loop takes its token after that stop, so the next stop ends it even
 * while its clip is loading.
 */
#include "shell/child-selection/picture-password/PicturePasswordScreen.h"

#include <utility>

#include "app/ui/StudentIconController.h"
#include "app/util/Patience.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword {

using namespace Host;

void PicturePasswordScreen::Describe(Description<PicturePasswordScreen>& d) {
  d.Bases<ScreenController>().Inject(&PicturePasswordScreen::_audioService);
}

Task<> PicturePasswordScreen::PlayVoiceOver(std::string clipKey, std::string reminderKey) {
  StopVoiceOver();
  CancelToken token = _voiceOver;
  for (Shell::Patience patience;; clipKey = reminderKey) {
    auto clip = co_await WaitFor(_addressableLoader->LoadAssetAsync<AudioClip>(clipKey), token);
    _soundPlayInstance = _audioService->PlaySound(clip, {.MixerGroup = AudioService::MixerGroupNames::Narrator});
    co_await patience.End(token);
  }
}

void PicturePasswordScreen::StopVoiceOver() {
  _voiceOver.Renew();
  if (auto sound = std::exchange(_soundPlayInstance, nullptr)) sound->Stop();
}

Task<> PicturePasswordScreen::InitializeStudentController(Ref<SceneObject> dock) {
  // The avatar is created once and kept; a later call only refreshes it, since another child may
  // be selected by then.
  if (!_studentIconController) _studentIconController = co_await CreateAvatar(dock, _userSession->SelectedProfile());
  _studentIconController->StudentButton->SetInteractable(false);  // it is only looked at
  _studentIconController->SetupStudentProfile(_userSession->SelectedProfile());
}

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword
