#pragma once
#include "host/core/Event.h"
#include "shell/child-selection/ScreenController.h"
#include "shell/child-selection/menu/StudentListMenuView.h"

namespace Ombrel::Keldra::ChildSelection::UI::StudentMenu {

// The children of the selected classroom, each once, by name and five to a row.
class StudentListMenuController final : public ScreenController {
 public:
  using Handler = Host::Callback<Host::Shared<Shell::IProfile>>;

  static void Describe(Host::Description<StudentListMenuController>& d);

  void SetStudentSelectedCallback(Handler callback) { _onStudentSelected.Add(std::move(callback)); }
  void RemoveStudentSelectedCallback(const Handler& callback) { _onStudentSelected.Remove(callback); }
  Host::Task<> OnReady();  // fills it

  Host::Ref<StudentListMenuView> View;

 private:
  Host::Task<> SetupStudentList(Shell::ProfileList profiles);

  Host::UniqueEvent<Host::Shared<Shell::IProfile>> _onStudentSelected;
  Host::Ref<Host::SceneObject> _rowContainer;
};

}  // namespace Ombrel::Keldra::ChildSelection::UI::StudentMenu
