#pragma once
#include "host/Host.h"

namespace Ombrel::MultipleChoice {

// Puts a workspace's items on the anchors that it has for their number: the n-th item placed takes the n-th anchor.
class MultipleChoiceWidgetLayoutManager final : public Host::Component {
 public:
  struct Layout {
    static void Describe(Host::Description<Layout>& d);
    int AnchorCount = 0;
    Host::Ref<Host::SceneObject> AnchorParent;
  };

  static void Describe(Host::Description<MultipleChoiceWidgetLayoutManager>& d);

  void Init(int numberOfItems);
  void PlaceItemOntoWorkspace(Host::SceneObject& item);
  void ThrowStars(const Host::SceneObject& item);  // for a right answer

 private:
  Host::Ref<Host::SceneObject> _transform;  // the items' parent, which has no other children
  std::vector<Layout> _layouts;
  Host::Shared<Host::Template> _stars;
  int _numberOfItems = 0;
};

}  // namespace Ombrel::MultipleChoice
