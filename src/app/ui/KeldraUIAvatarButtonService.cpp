/*
 * Copies a shared template under a parent and sets the copy up with a profile. The template is
 * loaded at the first call, so that call may wait while later ones go straight on to the copy.
 */
#include "app/ui/KeldraUIAvatarButtonService.h"

namespace Ombrel::Shell {

using namespace Host;

void KeldraUIAvatarButtonService::Describe(Description<KeldraUIAvatarButtonService>& d) {
  d.Inject(&KeldraUIAvatarButtonService::_addressableLoader, &KeldraUIAvatarButtonService::_diContainer);
}

KeldraUIAvatarButtonService::Made KeldraUIAvatarButtonService::CreateAndConfigureAvatarButton(
    Shared<Container> container, Ref<SceneObject> parent, Shared<IProfile> profile) {
  if (!_avatarObjectTemplate)
    _avatarObjectTemplate =
        co_await _addressableLoader->LoadAssetAsyncAndPersist<Template>(StudentIconObjectTemplateKey);
  // Tells a parent that was never given, which is allowed, from one that was given but no longer
  // exists.
  if (parent.IsSet() && !parent) throw OperationCancelledException();  // its screen has gone meanwhile

  auto button = _avatarObjectTemplate.Copy(parent, {.Services = container});
  button->SetupStudentProfile(profile);
  co_return button;
}

KeldraUIAvatarButtonService::Made KeldraUIAvatarButtonService::CreateAndConfigureAvatarButton(
    Ref<SceneObject> parent, Shared<IProfile> profile) {
  return CreateAndConfigureAvatarButton(_diContainer, std::move(parent), std::move(profile));
}

}  // namespace Ombrel::Shell
