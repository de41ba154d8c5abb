#pragma once

#include "app/asset-loader/AddressableLoader.h"
#include "app/session/Profile.h"
#include "host/Host.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"
#include "host/ui/Image.h"

namespace Ombrel::Shell {

// The button that shows a child's avatar and name.
class StudentIconController final : public Host::Component {
 public:
  static void Describe(Host::Description<StudentIconController>& d);

  void SetupStudentProfile(const Host::Shared<IProfile>& profile);
  void SetStudentName(std::string name);
  void SetStudentAvatar(int avatarIndex);  // or the nearest index that there is; shown once it has loaded

  Host::Ref<Host::Button> StudentButton;

 private:
  Host::Task<> LoadAvatar(std::string key, Host::CancelToken token);

  Host::Ref<Host::Image> _studentAvatar;
  Host::Ref<Host::Label> _studentNameLabel;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::CancelSource _avatarLoad;
};

}  // namespace Ombrel::Shell
