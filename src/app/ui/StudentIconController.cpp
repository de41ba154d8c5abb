/*
 * Fills a button with the name and avatar of a profile. The name is set at once, while the avatar
 * is loaded in the background and appears later.
 */
#include "app/ui/StudentIconController.h"

#include <algorithm>

#include "host/looks/Sprite.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr auto AvatarKeyString = "KeldraUIProduct_avatar_{0}";
constexpr int LastAvatar = 39;

void StudentIconController::Describe(Description<StudentIconController>& d) {
  d.Field("StudentButton", &StudentIconController::StudentButton)
      .Field("_studentAvatar", &StudentIconController::_studentAvatar)
      .Field("_studentNameLabel", &StudentIconController::_studentNameLabel)
      .Inject(&StudentIconController::_addressableLoader);
}

// The profile must not be null, as it is read without a check.
void StudentIconController::SetupStudentProfile(const Shared<IProfile>& profile) {
  SetStudentName(profile->Name());
  SetStudentAvatar(profile->Avatar());
}

void StudentIconController::SetStudentName(std::string name) { _studentNameLabel->SetText(std::move(name)); }

void StudentIconController::SetStudentAvatar(int avatarIndex) {
  // Index -3 becomes 0 and 50 becomes 39, so the key ends in "avatar_39". Nothing waits for the
  // load.
  LoadAvatar(Format(AvatarKeyString, std::clamp(avatarIndex, 0, LastAvatar)), _avatarLoad.Renew()).Forget();
}

Task<> StudentIconController::LoadAvatar(std::string key, CancelToken token) {
  auto sprite = co_await WaitFor(_addressableLoader->LoadAssetAsync<Sprite>(key), token);
  // Checked after the wait, since the image may be unset or gone by then.
  if (_studentAvatar) _studentAvatar->SetSprite(sprite);
}

}  // namespace Ombrel::Shell
