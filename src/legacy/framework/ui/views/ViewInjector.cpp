/*
 * Prepares a freshly made view in two passes. Inject first runs the global rules and those kept
 * for the view type, then walks the marked members of the view's own class. For each member it
 * works out a path, looks for the child there, and hands over to FillList for list fields or
 * FillOne for the others. What is assigned depends on the member's type: a scene object, a
 * component on it, or a controller made by the view factory.
 */
#include "legacy/framework/ui/views/ViewInjector.h"

#include <algorithm>

#include "legacy/framework/ioc/Lineage.h"
#include "legacy/framework/ui/views/ViewFactory.h"

using namespace Host;

namespace Ombrel::UIServices::V1::Core {
namespace {

using Member = ChildReference::Member;

// Fields before properties; of each the class's own before those of its bases.
std::vector<const ChildReference*> ReferencesOf(const TypeInfo& viewClass) {
  std::vector<const ChildReference*> references;
  for (auto level : Ioc::LineageOf(viewClass))
    for (auto reference : level->MarksOf<ChildReference>()) references.push_back(reference);
  // The partition is stable, so the order from the lineage survives within both groups. With a
  // property P on the class and a field F on its base, the result is F, P, and P's setter can rely
  // on F.
  std::ranges::stable_partition(references, [](auto each) { return each->Kind != Member::Property; });
  return references;
}

bool IsSceneObject(const TypeInfo& type) { return type.Type == typeid(SceneObject); }

Ref<Object> CreateController(ViewFactory& viewFactory, const ChildReference& reference, Ref<SceneObject> child) {
  return viewFactory.Create(reference.Type(), child, reference.ContainerCategory, reference.ContainerCategory);
}

// A controller's member gets the component that is there, and then the one that is created.
void FillOne(Object& view, const ChildReference& reference, Ref<SceneObject> child, ViewFactory& viewFactory) {
  // The tests don't exclude one another. A controller member of interface type is assigned twice,
  // and if it is a property its setter runs twice.
  auto& type = reference.Type();
  if (IsSceneObject(type)) reference.Assign(view, {child});
  if (type.IsComponent || type.IsInterface) reference.Assign(view, {child->Get(type)});
  if (reference.IsController) reference.Assign(view, {CreateController(viewFactory, reference, child)});
}

void FillList(Object& view, const ChildReference& reference, Ref<SceneObject> parent, ViewFactory& viewFactory) {
  auto& type = reference.Type();
  ChildReference::Values values;
  if (IsSceneObject(type))
    for (auto& child : parent->Children()) values.push_back(child);
  // The wanted type is known only at run time, so all components below are fetched and then
  // filtered.
  if (type.IsComponent)
    for (auto& component : parent->GetAllBelow<Component>())
      if (type.IsInstance(*component)) values.push_back(component);
  if (reference.IsController)
    for (auto& child : parent->Children()) values.push_back(CreateController(viewFactory, reference, child));
  // One assignment carries the whole list, and it is made even when nothing matched.
  reference.Assign(view, values);
}

}  // namespace

void ViewInjector::AddOnce(std::vector<Rule>& rules, Rule rule) {
  // Rules are compared by address, so two separate objects of one rule class both stay. Rules keep
  // the order in which they were added.
  if (std::find(rules.begin(), rules.end(), rule.Get()) == rules.end()) rules.push_back(std::move(rule));
}

void ViewInjector::RemoveInjectionRules() {
  _injectionRules.clear();
  _globalInjectionRules.clear();
}

void ViewInjector::Inject(IContainer& container, ViewFactory& viewFactory, const TypeInfo& viewType,
                          Interfaces::IView& viewObject, const std::string& viewCategory) {
  // This is a copy, so a rule that adds or removes rules while it executes doesn't disturb the
  // loop. AddOnce looks at one list at a time: a rule that is both global and kept for this view
  // type runs twice.
  auto rules = _globalInjectionRules;
  if (auto own = _injectionRules.find(&viewType); own != _injectionRules.end())
    rules.insert(rules.end(), own->second.begin(), own->second.end());
  for (auto& rule : rules) rule->Execute(container, viewObject);

  auto& view = dynamic_cast<Object&>(viewObject);
  for (auto reference : ReferencesOf(TypeRegistry::Of(view))) {
    auto path = reference->TransformPathOrKey;
    // The configured path replaces the marked one, which serves as the key for finding it.
    if (viewFactory.HasInjectConfig(viewType, path, viewCategory))
      path = *viewFactory.GetInjectConfig(viewType, path, viewCategory);
    auto child = viewObject.Transform()->Find(path);
    if (!child) continue;
    if (reference->Kind == Member::ListField)
      FillList(view, *reference, child, viewFactory);
    else
      FillOne(view, *reference, child, viewFactory);
  }
}

}  // namespace Ombrel::UIServices::V1::Core
