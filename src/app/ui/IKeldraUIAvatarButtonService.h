/*
 * An interface for asynchronous making of avatar buttons under a given parent, from a profile. The
 * result comes through a task, since an implementation may have to load something first.
 */
#pragma once
#include "app/session/Profile.h"
#include "host/container/Container.h"
#include "host/scene/SceneObject.h"
#include "host/tasks/Task.h"

namespace Ombrel::Shell {

class StudentIconController;

// Makes the button that shows a child's avatar and name.
class IKeldraUIAvatarButtonService {
 public:
  using Made = Host::Task<Host::Ref<StudentIconController>>;

  virtual ~IKeldraUIAvatarButtonService() = default;
  virtual Made CreateAndConfigureAvatarButton(Host::Shared<Host::Container> container,
                                              Host::Ref<Host::SceneObject> parent, Host::Shared<IProfile> profile) = 0;
  // Takes no container, so the implementation chooses the one that serves the new button.
  virtual Made CreateAndConfigureAvatarButton(Host::Ref<Host::SceneObject> parent, Host::Shared<IProfile> profile) = 0;
};

}  // namespace Ombrel::Shell
