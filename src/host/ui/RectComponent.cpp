#include "host/ui/RectComponent.h"

#include "host/ui/Canvases.h"
#include "host/ui/Layout.h"

namespace Host {

void RectComponent::Describe(Description<RectComponent>& d) { d.Requires<RectTransform>(); }

RectTransform& RectComponent::Rectangle() const {
  if (!_rectangle) _rectangle = Owner().Get<RectTransform>();
  return *_rectangle;
}

void RectComponent::OnEnabled() {
  The<Canvases>().CountChange();
  MarkLayoutChanged();
}

void RectComponent::OnDisabled() { RectComponent::OnEnabled(); }

void RectComponent::MarkLayoutChanged() const {
  if (Owner().IsActiveInHierarchy()) The<Layout>().MarkChanged(Owner());
}

}  // namespace Host
