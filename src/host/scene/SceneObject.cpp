/*
 * Keeps the tree of scene objects with their components and activity, and copies whole trees. A
 * new parent or a changed switch leads to RefreshActivity, which corrects the flags down the tree
 * and then refreshes the components of the objects that changed. New components and copies stay
 * asleep until their fields are set and they are injected. The end comes in steps: Destroy marks
 * and detaches, TakeDown ends components and children, and Vanish lets go of them.
 */
#include "host/scene/SceneObject.h"

#include <algorithm>

#include "host/scene/Delivery.h"
#include "host/scene/ParentListener.h"
#include "host/scene/Scenes.h"

namespace Host {

static SceneObject& OrTopOfScene(const Ref<SceneObject>& parent) {
  return parent.IsSet() ? *parent : The<Scenes>().Current().Root();
}

Ref<SceneObject> SceneObject::Create(std::string name, Ref<SceneObject> parent) {
  auto made = Make<SceneObject>(std::move(name));
  made->Attach(OrTopOfScene(parent));
  made->RefreshActivity();
  made->_parent->TellChildrenChanged();
  return made;
}

SceneObject::~SceneObject() {
  // A child may outlive this object through another owner, and its plain pointer would dangle.
  for (auto& child : _children) child->_parent = nullptr;
}

std::string SceneObject::Path() const { return Parent().IsSet() ? _parent->Path() + "/" + _name : _name; }

void SceneObject::SetLayer(Host::Layer layer) {
  if (std::exchange(_layer, layer) != layer) CountTreeChange();
}

void SceneObject::SetLayerOfTree(Host::Layer layer) {
  SetLayer(layer);
  for (auto& child : _children) child->SetLayerOfTree(layer);
}

// Activity

void SceneObject::SetActive(bool isActive) {
  // Below an inactive parent this changes the switch alone: the flag for the hierarchy stays false
  // and no component is refreshed.
  if (std::exchange(_isActive, isActive) != isActive) RefreshActivity();
}

// Every flag of the tree is right before the first callback.
void SceneObject::RefreshActivity() {
  // The list shares ownership, so a component stays in memory even if an earlier callback gets rid
  // of it.
  std::vector<Shared<Component>> changed;
  CollectActivityChanges(changed);
  for (auto& component : changed) component->Refresh();
}

void SceneObject::CollectActivityChanges(std::vector<Shared<Component>>& changed) {
  // Without a parent an object counts as inactive. That keeps templates asleep; the root of a
  // scene has its flag set by the Scene constructor instead.
  bool isActive = _isActive && !_isHeld && _parent && _parent->_isActiveInHierarchy;
  // If this flag stays the same, nothing below can change either, since children depend on it and
  // on their own switches.
  if (std::exchange(_isActiveInHierarchy, isActive) == isActive) return;
  CountTreeChange();
  changed.insert(changed.end(), _components.begin(), _components.end());
  for (auto& child : _children) child->CollectActivityChanges(changed);
}

// The tree

void SceneObject::Attach(SceneObject& parent) {
  _parent = &parent;
  parent._children.emplace_back(this);
  CountTreeChange();
  ForgetWorldPose();
}

void SceneObject::Detach() {
  // Leaves _parent as it is. SetSiblingIndex and Destroy still use it after this call.
  if (_parent) std::erase(_parent->_children, this);
  CountTreeChange();
}

void SceneObject::SetParent(Ref<SceneObject> parent, Keep keep) {
  // An object at the top has a null Parent(), so passing null does nothing for it, even in the
  // scene of the survivors.
  if (parent != Parent()) MoveUnder(OrTopOfScene(parent), keep);
}

void SceneObject::SurviveSceneLoads() { MoveUnder(The<Scenes>().Survivors().Root(), Keep::WorldPose); }

void SceneObject::MoveUnder(SceneObject& parent, Keep keep) {
  if (&parent != _parent) Deliver(this, &IParentListener::OnParentChanging);
  // The listeners just called may have destroyed this object or moved it to the same parent
  // already.
  if (IsDestroyed() || &parent == _parent) return;
  if (parent.IsWithin(*this)) throw InvalidOperationException(Format("\"{0}\" can't be put below itself", Path()));
  // The world pose has to be read before Attach, which changes the parent it is worked out from.
  auto position = Position(), scale = Scale();
  auto rotation = Rotation();
  // Holds the old parent until it has been told, as the callbacks below may destroy it.
  Shared<SceneObject> before = _parent;
  Detach();
  Attach(parent);
  if (keep == Keep::WorldPose) {
    SetRotation(rotation);
    SetScale(scale);
    SetPosition(position);
  }
  for (auto& component : GetAll()) Guarded([&] { component->OnParentChanged(keep); });
  // Comes after OnParentChanged, so components know their new parent before its activity wakes
  // them or puts them to sleep.
  RefreshActivity();
  if (before) before->TellChildrenChanged();
  parent.TellChildrenChanged();
}

void SceneObject::TellChildrenChanged() {
  // Goes by index and reads the size each time, because a callback may add components and so move
  // the vector's storage.
  for (std::size_t i = 0; i < _components.size(); ++i)
    if (_components[i]->IsRunning() && !IsDestroyed()) Guarded([&] { _components[i]->OnChildrenChanged(); });
}

bool SceneObject::IsWithin(const SceneObject& other) const {
  return this == &other || (_parent && _parent->IsWithin(other));
}

// Climbs to the root, which alone stores the scene. A destroyed object still finds its scene until
// Vanish clears its parent.
Ref<Scene> SceneObject::Scene() const { return _parent ? _parent->Scene() : _sceneOfRoot; }

Ref<SceneObject> SceneObject::Child(int index) const {
  if (index < 0 || index >= ChildCount()) throw OutOfRangeException(Format("\"{0}\" has no child {1}", Path(), index));
  return _children[index];
}

int SceneObject::SiblingIndex() const {
  if (!_parent) return 0;
  auto& siblings = _parent->_children;
  // A destroyed object is no longer in the list, so it gets the number of children left there.
  return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
  if (!_parent || IsDestroyed()) return;
  // The upper limit is the last place once this object is out of the list. With A, B, C, moving A
  // to 99 gives 2: Detach leaves B, C, and inserting at 2 gives B, C, A.
  index = std::clamp(index, 0, _parent->ChildCount() - 1);
  if (index == SiblingIndex()) return;
  Detach();
  _parent->_children.emplace(_parent->_children.begin() + index, this);
  _parent->TellChildrenChanged();
}

void SceneObject::ForgetWorldPosesBelow() {
  for (auto& child : _children) child->ForgetWorldPose();
}

void SceneObject::OnLocalPositionSet() {
  for (std::size_t i = 0; i < _components.size(); ++i) _components[i]->OnMoved();
}

// Look-ups

Ref<SceneObject> SceneObject::Find(std::string_view path) const {
  auto at = const_cast<SceneObject*>(this);
  for (auto& name : Split(path, '/')) {
    if (name == "..") {
      // From the top of a scene this steps onto the hidden root, so "../Other" finds a neighbour
      // there.
      at = at->_parent;
    } else if (!name.empty()) {
      auto child =
          std::find_if(at->_children.begin(), at->_children.end(), [&](auto& each) { return each->_name == name; });
      at = child == at->_children.end() ? nullptr : child->Get();
    }
    if (!at) return nullptr;
  }
  // The root serves as a step on the way but is not given out as a result: ".." from an object at
  // the top is null.
  return at->_isSceneRoot ? nullptr : at;
}

Ref<SceneObject> SceneObject::FindBelow(std::string_view name, Inactive inactive) const {
  for (auto& each : Tree(inactive))
    if (each->_name == name) return each;
  return nullptr;
}

std::vector<Ref<SceneObject>> SceneObject::Tree(Inactive inactive) const {
  std::vector<Ref<SceneObject>> tree;
  // An open list takes the place of recursion. Children are pushed last to first, so the first is
  // popped next, and its whole branch comes before its siblings.
  for (std::vector open{const_cast<SceneObject*>(this)}; !open.empty();) {
    auto next = open.back();
    open.pop_back();
    if (!next->_isSceneRoot) tree.emplace_back(next);
    for (auto child = next->_children.rbegin(); child != next->_children.rend(); ++child)
      if ((*child)->_isActive || inactive == Inactive::Included) open.push_back(child->Get());
  }
  return tree;
}

bool SceneObject::Search(Reach reach, const std::function<bool(Component&)>& isFound) const {
  // Destroyed components are passed over on a live object. On a destroyed one all of them are
  // marked, and they still have to find each other while they end.
  for (auto& component : _components)
    if ((!component->IsDestroyed() || IsDestroyed()) && isFound(*component)) return true;
  if (reach == Reach::Itself) return false;
  if (reach == Reach::Above) return _parent && _parent->Search(reach, isFound);
  return std::any_of(_children.begin(), _children.end(), [&](auto& child) {
    return (child->_isActive || reach == Reach::AllBelow) && child->Search(reach, isFound);
  });
}

std::vector<Shared<Component>> SceneObject::ComponentsOfTree() const {
  std::vector<Shared<Component>> components;
  Search(Reach::AllBelow, [&](Component& each) {
    components.emplace_back(&each);
    return false;
  });
  return components;
}

// Components

Ref<Component> SceneObject::Get(const TypeInfo& type) const {
  Component* found = nullptr;
  // The search stops at the first match, so the order of adding decides between several.
  Search(Reach::Itself, [&](Component& each) { return type.IsInstance(each) && (found = &each); });
  return found;
}

Component& SceneObject::AddAsleep(const TypeInfo& type) {
  if (!type.IsComponent || !type.Make) throw InvalidOperationException(type.Name + " is no component that can be made");
  Shared<Component> component = static_cast<Component*>(type.Make().Get());
  component->_owner = this;
  component->_type = &type;
  return *_components.emplace_back(std::move(component));
}

Ref<Component> SceneObject::Add(const TypeInfo& type, Shared<Container> services,
                                const std::function<void(Component&)>& setUp) {
  // The existing component is returned as it is, and setUp does not run on it.
  if (auto first = type.IsOnePerObject ? Get(type) : nullptr) return first;
  // Companions come first, so they are there when this component is injected. The call adds their
  // own companions in turn.
  for (auto companion : type.Companions)
    if (!Get(companion())) Add(companion(), services);
  auto& component = AddAsleep(type);
  try {
    if (setUp) setUp(component);
    component.OnFieldsSet();
    if (auto scene = Scene()) component.Inject(services ? *services : scene->Services());
  } catch (...) {
    // A component that fails half-way is ended and queued for removal before the caller sees the
    // exception.
    component.DestroyNow();
    throw;
  }
  component.Refresh();
  return component;
}

void SceneObject::Remove(Component& component) { std::erase(_components, &component); }

bool SceneObject::Send(std::string_view method, const Json& argument) {
  bool isReceived = false;
  // GetAll gives a list of its own, so a called method may add components; those do not get this
  // call.
  for (auto& component : GetAll()) {
    if (auto found = component->Type().FindMethod(method)) {
      isReceived = true;
      found->Call(*component, argument);
    }
  }
  return isReceived;
}

// Copies

Ref<SceneObject> SceneObject::Copy(Ref<SceneObject> parent, const CopyOptions& options) const {
  auto& above = OrTopOfScene(parent);
  auto copy = CopyAsleep();
  copy->_name += "(Clone)";
  // Must be set before Attach: while held, the copy can't become active, and no component wakes
  // before all are injected.
  copy->_isHeld = true;
  copy->Attach(above);
  try {
    auto components = copy->ComponentsOfTree();
    // Every component has its fields before the first is injected, so an injected one may look at
    // the others.
    for (auto& component : components) component->OnFieldsSet();
    if (options.Keep == Keep::WorldPose) {
      copy->SetRotation(Rotation());
      copy->SetScale(Scale());
      copy->SetPosition(Position());
    }
    // Position and rotation from the options come last and so win over the pose kept from the
    // original.
    if (options.Rotation) copy->SetRotation(*options.Rotation);
    if (options.Position) copy->SetPosition(*options.Position);
    if (auto scene = above.Scene())
      for (auto& component : components) component->Inject(options.Services ? *options.Services : scene->Services());
  } catch (...) {
    copy->DestroyNow();
    throw;
  }
  copy->_isHeld = false;
  copy->RefreshActivity();
  above.TellChildrenChanged();
  return copy;
}

Shared<SceneObject> SceneObject::CopyAsleep() const {
  Copies copies;
  // The objects and components are all made before fields are copied, so the map already knows a
  // component that a field refers to further down the tree.
  auto copy = CopyTree(copies);
  Search(Reach::AllBelow, [&](Component& original) {
    // A dynamic_cast to void* gives the start of the complete object, which can differ from the
    // address of its Component part.
    if (auto made = copies.find(&original); made != copies.end())
      original.Type().CopyFields(dynamic_cast<void*>(made->second), dynamic_cast<void*>(&original), copies);
    return false;
  });
  return copy;
}

Shared<SceneObject> SceneObject::CopyTree(Copies& copies) const {
  auto copy = Make<SceneObject>(_name);
  copy->TakeLocalPose(*this);
  copy->_layer = _layer;
  copy->_isActive = _isActive;
  copies.emplace(this, copy.Get());
  copy->_components.reserve(_components.size());
  Search(Reach::Itself, [&](Component& original) {
    auto& made = copy->AddAsleep(original.Type());
    made._isEnabled = original._isEnabled;
    copies.emplace(&original, &made);
    return false;
  });
  for (auto& child : _children) child->CopyTree(copies)->Attach(*copy);
  return copy;
}

// The end

void SceneObject::Destroy() {
  if (IsDestroyed()) return;
  // Queued before Detach takes it out of its parent's list. Scenes works off the queue later.
  The<Scenes>()._destroyedObjects.emplace_back(this);
  MarkDestroyed();
  // Children are not marked yet, so they can still be moved elsewhere until TakeDown reaches them.
  for (auto& component : _components) component->MarkDestroyed();
  Detach();  // it still knows its parent, and so its place in the world
  if (_parent) _parent->TellChildrenChanged();
}

void SceneObject::DestroyNow() {
  Destroy();
  TakeDown();
}

// Callbacks may add to the tree, or take children out of it, while it goes.
void SceneObject::TakeDown() {
  MarkDestroyed();
  _isHeld = true;
  std::vector<Shared<Component>> ignored;
  // A root clears just its own flag; its children stay active until their own turn below.
  if (_isSceneRoot)
    _isActiveInHierarchy = false;
  else
    CollectActivityChanges(ignored);
  // End can reach a component more than once, since TakeDown may repeat itself and DestroyNow
  // leaves the object in the queue.
  for (std::size_t i = 0; i < _components.size(); ++i) _components[i]->End();
  // Walks a copy, as callbacks may change the list. A child that was moved away has another parent
  // by now and is spared.
  for (auto children = _children; auto& child : children)
    if (child->_parent == this) child->TakeDown();
  // Children added by callbacks are still alive here, so it goes round again until none is.
  if (!std::all_of(_children.begin(), _children.end(), [](auto& child) { return child->IsDestroyed(); })) TakeDown();
}

void SceneObject::Vanish() {
  MarkGone();
  // The lists are emptied before they are walked, so nothing is reached through this object while
  // its parts go.
  for (auto& component : std::exchange(_components, {})) component->MarkGone();
  for (auto& child : std::exchange(_children, {})) child->Vanish();
  _parent = nullptr;
}

}  // namespace Host
