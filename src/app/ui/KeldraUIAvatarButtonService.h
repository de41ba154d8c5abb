/*
 * Declares the service that turns a profile into a configured avatar button. Both overloads end in
 * the same work; the shorter one supplies the injected container.
 */
#pragma once

#include "app/asset-loader/AddressableLoader.h"
#include "app/ui/IKeldraUIAvatarButtonService.h"
#include "app/ui/StudentIconController.h"
#include "host/Host.h"

namespace Ombrel::Shell {

// Makes avatar buttons from one template, which it loads for the first and keeps.
class KeldraUIAvatarButtonService final : public Host::Object, public virtual IKeldraUIAvatarButtonService {
 public:
  static constexpr auto StudentIconObjectTemplateKey = "KeldraUI_StudentIcon";

  static void Describe(Host::Description<KeldraUIAvatarButtonService>& d);

  Made CreateAndConfigureAvatarButton(Host::Shared<Host::Container> container, Host::Ref<Host::SceneObject> parent,
                                      Host::Shared<IProfile> profile) override;
  Made CreateAndConfigureAvatarButton(Host::Ref<Host::SceneObject> parent, Host::Shared<IProfile> profile) override;

 private:
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  // Serves the buttons whose caller names no container of its own.
  Host::Injected<Host::Container> _diContainer;
  // Empty until the first button is asked for, then reused, so later buttons need no load.
  Host::TemplateOf<StudentIconController> _avatarObjectTemplate;
};

}  // namespace Ombrel::Shell
