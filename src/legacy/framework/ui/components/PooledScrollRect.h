#pragma once
#include "host/scene/Template.h"
#include "host/ui/ScrollView.h"
#include "legacy/framework/ui/components/UIElementEventAdapter.h"

namespace Ombrel::UIServices::V1 {
namespace Interfaces::Components::PooledScrollRect {

// What one item of a list shows.
class IPooledScrollRectDataModel {
 public:
  virtual ~IPooledScrollRectDataModel() = default;
};

template <class TModel = void>
class IPooledScrollRectDataModelProvider;

// What a list shows. The list itself asks only how much that is.
template <>
class IPooledScrollRectDataModelProvider<> {
 public:
  virtual ~IPooledScrollRectDataModelProvider() = default;
  virtual int NumItems() const = 0;
};

// The same, for the mutator.
template <class TModel>
class IPooledScrollRectDataModelProvider : public virtual IPooledScrollRectDataModelProvider<> {
  static_assert(std::derived_from<TModel, IPooledScrollRectDataModel>);

 public:
  virtual TModel GetModel(int index) const = 0;
};

// Fills an item for a place in the list.
class IPooledScrollRectItemMutator {
 public:
  virtual ~IPooledScrollRectItemMutator() = default;
  virtual bool MutateItem(Host::SceneObject& item, int index) = 0;  // false: the item stays where and what it is
};

}  // namespace Interfaces::Components::PooledScrollRect

namespace Events {
struct SceneObjectInstantiatedEventArgs {
  Host::Ref<Host::SceneObject> SceneObject;
};
}  // namespace Events

namespace Components {

// Makes the scroll view beside it a list of any length that has only as many item objects as fit, and one more. One
// that leaves the view at one end comes back at the other.
class PooledScrollRect final : public Host::Component {
 public:
  using Mutator = Host::Shared<Interfaces::Components::PooledScrollRect::IPooledScrollRectItemMutator>;
  using Provider = Host::Shared<Interfaces::Components::PooledScrollRect::IPooledScrollRectDataModelProvider<>>;
  static void Describe(Host::Description<PooledScrollRect>& d);

  Host::Event<Host::Ref<PooledScrollRect>, Events::SceneObjectInstantiatedEventArgs> ItemInstantiated;
  Mutator ItemMutator;
  Host::TemplateOf<Host::RectTransform> ItemObjectTemplate;
  float ItemSpacing = 0;

  const Provider& ModelProvider() const { return _modelProvider; }
  void SetModelProvider(Provider modelProvider);  // a list that has started begins anew
  int NumItems() const { return _modelProvider->NumItems(); }
  void RecreateItems();

 private:
  // Lengths count along the list, from its left or its top.
  bool IsHorizontal() const { return _scrollRect->ScrollsHorizontally; }
  float Along(Host::Vector2 size) const { return IsHorizontal() ? size.x : size.y; }
  float ItemLength() const { return Along(ItemObjectTemplate->Size()); }
  float ItemExtent() const { return ItemLength() + ItemSpacing; }
  float ViewStart() const;
  float StartOf(int siblingIndex) const;
  int IndexAt(float start) const;
  void Place(Host::RectTransform& rectangle, float start, float length) const;

  void OnCreated() override;
  void OnStart() override;
  bool CanShowItems() const;
  Host::SceneObject& Content() const { return _scrollRect->Content()->Owner(); }

  void OnViewportResized(Host::Ref<UIElementEventAdapter>, EventArgs) { RecountItems(); }
  void RecountItems();
  void InstantiateItem();
  void DestroyLastItem();

  void OnScrolled(Host::Vector2 position);
  int CountOutOfView(bool atFront) const;
  void MoveItem(int fromSibling, int toSibling, int index);

  Provider _modelProvider;
  Host::Ref<Host::ScrollView> _scrollRect;
  Host::Vector2 _lastScrollPosition{0};
  bool _started = false;
};

}  // namespace Components

namespace Interfaces::Components::PooledScrollRect {
using IPooledScrollRect = V1::Components::PooledScrollRect;
}

namespace Events {
using SceneObjectInstantiatedHandler = decltype(Components::PooledScrollRect::ItemInstantiated)::Handler;
}

}  // namespace Ombrel::UIServices::V1
