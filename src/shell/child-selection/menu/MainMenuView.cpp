#include "shell/child-selection/menu/MainMenuView.h"

namespace Ombrel::Keldra::ChildSelection::UI {

using namespace Host;

void MainMenuView::Describe(Description<MainMenuView>& d) {
  d.Field("NavigationButton", &MainMenuView::NavigationButton)
      .Field("TeacherDock", &MainMenuView::TeacherDock)
      .Field("HamburgerIcon", &MainMenuView::HamburgerIcon)
      .Field("TeacherName", &MainMenuView::TeacherName)
      .Field("SelectionWindow", &MainMenuView::SelectionWindow)
      .Field("_nameArrowUp", &MainMenuView::_nameArrowUp)
      .Field("_nameArrowDown", &MainMenuView::_nameArrowDown)
      .Field("DropdownBlockerButton", &MainMenuView::DropdownBlockerButton)
      .Field("ScrollViewContent", &MainMenuView::ScrollViewContent)
      .Field("ScrollingDropdownSelection", &MainMenuView::ScrollingDropdownSelection)
      .Field("HelpCenterDropdownSelection", &MainMenuView::HelpCenterDropdownSelection)
      .Field("LogOutDropdownSelection", &MainMenuView::LogOutDropdownSelection)
      .Field("ScrollingContentRectTransform", &MainMenuView::ScrollingContentRectTransform)
      .Field("ScrollViewLayoutElement", &MainMenuView::ScrollViewLayoutElement)
      .Field("ScrollViewObject", &MainMenuView::ScrollViewObject);
}

void MainMenuView::SetArrowPosition(bool down) {
  _nameArrowDown->SetActive(down);
  _nameArrowUp->SetActive(!down);
}

}  // namespace Ombrel::Keldra::ChildSelection::UI
