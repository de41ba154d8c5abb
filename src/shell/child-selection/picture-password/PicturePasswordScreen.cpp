#include "shell/child-selection/picture-password/PicturePasswordScreen.h"

#include <utility>

#include "app/ui/StudentIconController.h"
#include "host/tasks/Waits.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword {

using namespace Host;

void PicturePasswordScreen::Describe(Description<PicturePasswordScreen>& d) {
  d.Bases<ScreenController>().Inject(&PicturePasswordScreen::_audioService);
}

Task<> PicturePasswordScreen::PlayVoiceOver(std::string clipKey) {
  StopVoiceOver();
  auto clip = co_await WaitFor(_addressableLoader->LoadAssetAsync<AudioClip>(clipKey), _voiceOverLoad);
  _soundPlayInstance = _audioService->PlaySound(clip, {.MixerGroup = AudioService::MixerGroupNames::Narrator});
}

void PicturePasswordScreen::StopVoiceOver() {
  _voiceOverLoad.Renew();
  if (auto sound = std::exchange(_soundPlayInstance, nullptr)) sound->Stop();
}

Task<> PicturePasswordScreen::InitializeStudentController(Ref<SceneObject> dock) {
  if (!_studentIconController) _studentIconController = co_await CreateAvatar(dock, _userSession->SelectedProfile());
  _studentIconController->StudentButton->SetInteractable(false);  // it is only looked at
  _studentIconController->SetupStudentProfile(_userSession->SelectedProfile());
}

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword
