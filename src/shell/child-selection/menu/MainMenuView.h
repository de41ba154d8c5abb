#pragma once
#include "host/ui/LayoutHints.h"
#include "host/ui/RectTransform.h"
#include "shell/child-selection/menu/DropdownSelection.h"

namespace Ombrel::Keldra::ChildSelection::UI {

// The parts of the child-selection screen. Popups go below its object.
class MainMenuView final : public Host::Component {
 public:
  static void Describe(Host::Description<MainMenuView>& d);

  void SetArrowPosition(bool down);  // down while the dropdown is open

  Host::Ref<Host::Button> NavigationButton;
  Host::Ref<Host::SceneObject> TeacherDock, HamburgerIcon;  // for teachers, for parents
  Host::Ref<Host::Label> TeacherName;
  Host::Ref<Host::SceneObject> SelectionWindow;
  Host::Ref<Host::Button> DropdownBlockerButton;  // holds the dropdown, and is active while that is open

  Host::Ref<Host::SceneObject> ScrollViewContent;
  Host::Ref<DropdownSelection> ScrollingDropdownSelection;  // the first classroom, and the pattern of the others
  Host::Ref<DropdownSelection> HelpCenterDropdownSelection, LogOutDropdownSelection;
  Host::Ref<Host::RectTransform> ScrollingContentRectTransform;
  Host::Ref<Host::LayoutHints> ScrollViewLayoutElement;
  Host::Ref<Host::SceneObject> ScrollViewObject;

 private:
  Host::Ref<Host::SceneObject> _nameArrowUp, _nameArrowDown;
};

}  // namespace Ombrel::Keldra::ChildSelection::UI
