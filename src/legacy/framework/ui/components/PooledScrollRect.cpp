/*
 * Shows a long list with just enough objects to fill the viewport, by moving those that leave it
 * at one end to the other. The index of an object isn't stored but read back from its position, so
 * each object must stand at a multiple of the item extent, in sibling order. Starting, a new model
 * and a resized viewport settle how many objects there are; scrolling then changes their places
 * and contents.
 */
#include "legacy/framework/ui/components/PooledScrollRect.h"

#include <algorithm>
#include <cmath>

using namespace Host;

namespace Ombrel::UIServices::V1::Components {

void PooledScrollRect::Describe(Description<PooledScrollRect>& d) {
  d.Field("_itemObjectTemplate", &PooledScrollRect::ItemObjectTemplate)
      .Field("_itemSpacing", &PooledScrollRect::ItemSpacing);
}

void PooledScrollRect::OnCreated() {
  _scrollRect = Owner().Get<ScrollView>();
  if (!_scrollRect) return;
  auto viewport = _scrollRect->Viewport().Owner().GetOrAdd<UIElementEventAdapter>();
  viewport->RectTransformDimensionsChange.Add({this, &PooledScrollRect::OnViewportResized});
}

void PooledScrollRect::OnStart() {
  if (!_scrollRect) throw Exception(Format("{0} is missing on {1}", TypeInfo::Of<ScrollView>().Name, Owner().Name()));
  // Equal means both directions or neither, and the list needs exactly one.
  if (_scrollRect->ScrollsHorizontally == _scrollRect->ScrollsVertically)
    throw Exception("ScrollRect must be either vertical or horizontal. SmartScrollRect currently doesn't support both");

  // Set after the checks that throw but before the warnings: a refused list never builds items,
  // while one that lacks its model builds them when SetModelProvider brings it.
  _started = true;
  _scrollRect->Moved.Add({this, &PooledScrollRect::OnScrolled});
  _lastScrollPosition = _scrollRect->Position();
  if (!ItemMutator) return Log::Warning("PooledScrollRect: Item mutator is not set");
  if (!_modelProvider) return Log::Warning("PooledScrollRect: Model is not set");
  RecreateItems();
}

void PooledScrollRect::SetModelProvider(Provider modelProvider) {
  _modelProvider = std::move(modelProvider);
  if (_started) RecreateItems();
}

bool PooledScrollRect::CanShowItems() const {
  // The extent is a divisor in IndexAt and RecountItems, so it has to be above zero.
  return _scrollRect && _scrollRect->ScrollsHorizontally != _scrollRect->ScrollsVertically && ItemObjectTemplate &&
         ItemMutator && _modelProvider && ItemExtent() > 0;
}

// Places

float PooledScrollRect::ViewStart() const {
  auto content = _scrollRect->Content();
  auto bounds = content->LocalRect();
  auto view = _scrollRect->Viewport().LocalRect();
  Vector2 origin = Content().LocalPosition();
  // Gives how far the view has moved into the content, growing as the list scrolls on. Vertically
  // the top edges are compared, since y grows upwards.
  if (IsHorizontal()) return view.Min.x - (origin.x + bounds.Min.x);
  return origin.y + bounds.Max().y - view.Max().y;
}

float PooledScrollRect::StartOf(int siblingIndex) const {
  auto item = Content().Child(siblingIndex)->Get<RectTransform>();
  return IsHorizontal() ? item->OffsetMin().x : -item->OffsetMax().y;
}

// Rounding absorbs small float errors in a position; cutting off would turn 299.99 at an extent of
// 100 into item 2.
int PooledScrollRect::IndexAt(float start) const { return static_cast<int>(std::nearbyint(start / ItemExtent())); }

void PooledScrollRect::Place(RectTransform& rectangle, float start, float length) const {
  if (IsHorizontal()) {
    rectangle.SetAnchors({0, 0}, {0, 1});
    rectangle.SetOffsets({start, 0}, {start + length, 0});
  } else {
    // Anchored to the top edge and stretched across: start 300 and length 90 give offsets from
    // -390 to -300.
    rectangle.SetAnchors({0, 1}, {1, 1});
    rectangle.SetOffsets({0, -start - length}, {0, -start});
  }
}

// Making and destroying items

void PooledScrollRect::RecreateItems() {
  if (!CanShowItems()) return;
  Place(*_scrollRect->Content(), 0, static_cast<float>(NumItems()) * ItemExtent());
  while (Content().ChildCount() > 0) DestroyLastItem();
  RecountItems();
}

void PooledScrollRect::RecountItems() {
  if (!CanShowItems()) return;
  // The extra object covers a view that cuts items at both ends: 500 / 100 gives 5, so 6 are
  // needed, or fewer if the list is shorter.
  int fitting = static_cast<int>(std::ceil(Along(_scrollRect->Viewport().Size()) / ItemExtent()));
  int required = std::max(0, std::min(fitting + 1, NumItems()));
  for (int have = Content().ChildCount(); have < required; ++have) InstantiateItem();
  for (int have = Content().ChildCount(); have > required; --have) DestroyLastItem();
}

// Behind the last item; at the end of the list, before the first.
void PooledScrollRect::InstantiateItem() {
  int count = Content().ChildCount();
  int index = count == 0 ? 0 : IndexAt(StartOf(count - 1)) + 1;
  bool isAtEnd = index >= NumItems();
  // With 7, 8 and 9 of ten items shown, the next index would be 10, so the new object becomes 6.
  if (isAtEnd) index = IndexAt(StartOf(0)) - 1;

  auto item = ItemObjectTemplate.Copy(Content());
  if (isAtEnd) item->Owner().SetSiblingIndex(0);
  // Listeners hear of the object before the mutator fills it, so they can prepare it first.
  ItemInstantiated.Raise(this, {item->Owner()});
  Place(*item, ItemExtent() * static_cast<float>(index), ItemLength());
  ItemMutator->MutateItem(item->Owner(), index);
}

void PooledScrollRect::DestroyLastItem() {
  auto item = Content().Child(Content().ChildCount() - 1);
  // Detaching lowers ChildCount at once, which the loop in RecreateItems needs to come to an end,
  // whenever the destruction itself takes place.
  item->SetParent(nullptr);
  item->Destroy();
}

// Scrolling

void PooledScrollRect::OnScrolled(Vector2 position) {
  auto moved = position - std::exchange(_lastScrollPosition, position);
  if (!CanShowItems()) return;
  // The vertical position falls as the list scrolls down, the horizontal one grows to the right.
  bool isForward = IsHorizontal() ? moved.x >= 0 : moved.y <= 0;
  int count = Content().ChildCount(), last = count - 1;
  int outOfView = CountOutOfView(/*atFront=*/isForward);

  // After a jump past everything shown, the neighbours' positions are of no use, so the indices
  // are worked out anew from the view. The upper bound keeps all objects within the list: 44 for
  // 50 items and 6 objects.
  if (outOfView == count) {
    int first = std::clamp(IndexAt(ViewStart()), 0, std::max(0, NumItems() - count));
    for (int sibling = 0; sibling < count; ++sibling) MoveItem(sibling, sibling, first + sibling);
    return;
  }
  // Objects 0 to 5 moving forward: the first becomes 0 + 6 and goes last, so the next one to move
  // is again at sibling 0. Backwards, the last of 2 to 7 becomes 7 - 6 = 1 and goes first.
  for (int i = 0; i < outOfView; ++i)
    if (isForward)
      MoveItem(0, last, IndexAt(StartOf(0)) + count);
    else
      MoveItem(last, 0, IndexAt(StartOf(last)) - count);
}

int PooledScrollRect::CountOutOfView(bool atFront) const {
  float viewStart = ViewStart(), viewEnd = viewStart + Along(_scrollRect->Viewport().Size());
  int count = Content().ChildCount(), outside = 0;
  // The gap after an item doesn't count as part of it, and an item that just touches the edge
  // still counts as in view.
  while (outside < count &&
         (atFront ? StartOf(outside) + ItemLength() < viewStart : StartOf(count - 1 - outside) > viewEnd))
    ++outside;
  return outside;
}

void PooledScrollRect::MoveItem(int fromSibling, int toSibling, int index) {
  auto item = Content().Child(fromSibling);
  // The mutator is asked before anything moves. At the ends of the list OnScrolled offers indices
  // that don't exist, and a refusal leaves the object's place and order as they were.
  if (!ItemMutator->MutateItem(*item, index)) return;
  Place(*item->Get<RectTransform>(), ItemExtent() * static_cast<float>(index), ItemLength());
  item->SetSiblingIndex(toSibling);
}

}  // namespace Ombrel::UIServices::V1::Components
