#include "shell/child-selection/menu/StudentListMenuController.h"

#include <algorithm>

#include "app/ui/StudentIconController.h"
#include "host/core/OrderedMap.h"

namespace Ombrel::Keldra::ChildSelection::UI::StudentMenu {

using namespace Host;
using Shell::IProfile, Shell::ProfileList;

constexpr auto SelectionRowObjectTemplateKey = "SelectionRow";
constexpr int MAX_NUMBER_STUDENTS_PER_ROW = 5;

static ProfileList WithoutDuplicates(const ProfileList& profiles) {
  OrderedMap<std::string, Shared<IProfile>> byId;
  for (auto& profile : profiles) byId[profile->Id()] = profile;
  ProfileList distinct;
  for (auto& [id, profile] : byId) distinct.push_back(profile);
  return distinct;
}

static void SortStudentList(ProfileList& profiles) {
  std::stable_sort(profiles.begin(), profiles.end(), [](auto& a, auto& b) { return a->Name() < b->Name(); });
}

void StudentListMenuController::Describe(Description<StudentListMenuController>& d) {
  using Self = StudentListMenuController;
  d.Bases<ScreenController>().Field("View", &Self::View).Field("_rowContainer", &Self::_rowContainer);
}

Task<> StudentListMenuController::OnReady() {
  auto profiles = WithoutDuplicates(_userSession->Profiles());
  SortStudentList(profiles);
  View->ParentButtonDock->SetActive(false);
  View->ClassNameLabel->SetText(_userSession->SelectedClassroom()->Name());
  View->EmptyRosterMessage->Owner().SetActive(profiles.empty());
  if (!profiles.empty()) co_await SetupStudentList(profiles);
}

Task<> StudentListMenuController::SetupStudentList(ProfileList profiles) {
  auto row = co_await Instantiate(SelectionRowObjectTemplateKey, _rowContainer);
  for (auto& profile : profiles) {
    auto avatar = co_await CreateAvatar(row, profile);
    avatar->Owner().SetName(profile->Name());
    avatar->StudentButton->Clicked.Add([self = Ref(this), profile] { self->_onStudentSelected.Raise(profile); });
    if (row->ChildCount() == MAX_NUMBER_STUDENTS_PER_ROW)
      row = co_await Instantiate(SelectionRowObjectTemplateKey, _rowContainer);
  }
}

}  // namespace Ombrel::Keldra::ChildSelection::UI::StudentMenu
