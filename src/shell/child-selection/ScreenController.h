#pragma once
#include <string>

#include "app/asset-loader/AddressableLoader.h"
#include "app/session/IUserSessionService.h"
#include "app/ui/IKeldraUIAvatarButtonService.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::ChildSelection {

// Base of child selection's menus and popups: they know the session, and open one another from templates.
// All that they wait for here ends quietly when they are destroyed.
class ScreenController : public Host::Component {
 public:
  static void Describe(Host::Description<ScreenController>& d);

 protected:
  using Made = Host::Task<Host::Ref<Host::SceneObject>>;

  Made Instantiate(std::string templateKey, Host::Ref<Host::SceneObject> parent);
  Made OpenPopup(std::string templateKey, Host::Ref<Host::SceneObject> parent);  // cancelled while another loads
  Shell::IKeldraUIAvatarButtonService::Made CreateAvatar(Host::Ref<Host::SceneObject> parent,
                                                         Host::Shared<Shell::IProfile> profile);

  Host::Shared<Shell::IUserSession> _userSession;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;

 private:
  void InjectDependencies(Host::Injected<Shell::IUserSessionService> userSessionService);

  Host::Injected<Host::Container> _container;
  Host::Injected<Shell::IKeldraUIAvatarButtonService> _keldraUIAvatarButtonService;
  bool _isOpeningPopup = false;
};

}  // namespace Ombrel::Keldra::ChildSelection
