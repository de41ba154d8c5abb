/*
 * Puts items on anchors prepared for their number, and throws stars at an item's position. Init
 * has to run before the first item is placed, as it stores the number that selects the layout.
 * After that the child count of the items' parent tells which anchor is next, so no separate
 * counter is kept.
 */
#include "choice-activities/multiple-choice/widgets/MultipleChoiceWidgetLayoutManager.h"

#include "choice-activities/multiple-choice/MultipleChoiceExceptions.h"
#include "host/core/TypeName.h"

namespace Ombrel::MultipleChoice {
using namespace Host;

constexpr auto ChildCountWarning =
    "The transform <color=lime>{0}</color> has children already during the init for <color=lime>{1}</color>, this will "
    "causes unexpected shifts in manipulatice positions";

void MultipleChoiceWidgetLayoutManager::Layout::Describe(Description<Layout>& d) {
  d.Field("AnchorCount", &Layout::AnchorCount).Field("AnchorParent", &Layout::AnchorParent);
}

void MultipleChoiceWidgetLayoutManager::Describe(Description<MultipleChoiceWidgetLayoutManager>& d) {
  d.Field("_transform", &MultipleChoiceWidgetLayoutManager::_transform)
      .Field("_layouts", &MultipleChoiceWidgetLayoutManager::_layouts)
      .Field("_stars", &MultipleChoiceWidgetLayoutManager::_stars);
}

void MultipleChoiceWidgetLayoutManager::Init(int numberOfItems) {
  _numberOfItems = numberOfItems;
  // Children that are there already would be counted as items: with one left over, the first new
  // item would take the second anchor. This is logged, and the setup goes on.
  if (_transform->ChildCount() > 0)
    Log::Error(ChildCountWarning, _transform->Name(), ShortTypeName(typeid(MultipleChoiceWidgetLayoutManager)));
}

void MultipleChoiceWidgetLayoutManager::PlaceItemOntoWorkspace(SceneObject& item) {
  item.SetParent(_transform);
  auto layout = std::ranges::find(_layouts, _numberOfItems, &Layout::AnchorCount);
  if (layout == _layouts.end()) throw MultipleChoiceUnsupportedLayoutSetupException(_numberOfItems);

  auto anchors = layout->AnchorParent;
  // The item is a child by now, hence the minus one: the third item gets index 3 - 1 = 2. If there
  // are fewer anchors than items the index wraps, so with three anchors a fourth item gets 3 % 3 =
  // 0. The maximum keeps the divisor from being zero.
  auto anchor = anchors->Child((_transform->ChildCount() - 1) % std::max(1, anchors->ChildCount()));
  item.SetPosition(anchor->Position());
  item.SetLocalScale(anchor->LocalScale());
  item.SetLocalRotation(anchor->LocalRotation());
}

void MultipleChoiceWidgetLayoutManager::ThrowStars(const SceneObject& item) {
  auto stars = _stars->Copy(Ref(Owner()));
  stars->SetLayerOfTree(Owner().Layer());
  stars->SetPosition(item.Position());
}

}  // namespace Ombrel::MultipleChoice
