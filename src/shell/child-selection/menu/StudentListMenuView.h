#pragma once
#include "host/scene/SceneObject.h"
#include "host/text/Label.h"

namespace Ombrel::Keldra::ChildSelection::UI::StudentMenu {

// What stands around the rows of children.
class StudentListMenuView final : public Host::Component {
 public:
  static void Describe(Host::Description<StudentListMenuView>& d) {
    d.Field("ParentButtonDock", &StudentListMenuView::ParentButtonDock)
        .Field("ClassNameLabel", &StudentListMenuView::ClassNameLabel)
        .Field("EmptyRosterMessage", &StudentListMenuView::EmptyRosterMessage);
  }

  Host::Ref<Host::SceneObject> ParentButtonDock;
  Host::Ref<Host::Label> ClassNameLabel, EmptyRosterMessage;
};

}  // namespace Ombrel::Keldra::ChildSelection::UI::StudentMenu
