#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/scene/Component.h"
#include "host/scene/Layer.h"
#include "host/scene/Transform.h"

namespace Host {

class Scene;

// Whether a look-up goes into objects that are switched off. The object that is asked always counts.
enum class Inactive { Skipped, Included };

struct CopyOptions {
  Host::Keep Keep = Keep::LocalPose;
  std::optional<Vector3> Position;  // in the world
  std::optional<Quaternion> Rotation;
  Shared<Container> Services;  // instead of those of the scene that the copy goes into
};

// A named place in the scene that holds components and ordered children. The scene owns it; everybody
// else holds a Ref. Look-ups go depth first, parent before child, and pass over what is destroyed.
class SceneObject final : public Object, public Transform {
 public:
  static Ref<SceneObject> Create(std::string name, Ref<SceneObject> parent = nullptr);
  // A whole, injected copy of this live object or part of a template. Its callbacks have run on return.
  Ref<SceneObject> Copy(Ref<SceneObject> parent = nullptr, const CopyOptions& options = {}) const;

  explicit SceneObject(std::string name) : _name(std::move(name)) {}  // the host's: in no scene yet
  ~SceneObject() override;

  const std::string& Name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }
  std::string Path() const;  // from the top: "Canvas/Panel/Title"

  Host::Layer Layer() const { return _layer; }
  void SetLayer(Host::Layer layer);
  void SetLayerOfTree(Host::Layer layer);

  bool IsActive() const { return _isActive; }
  bool IsActiveInHierarchy() const { return _isActiveInHierarchy; }
  void SetActive(bool isActive);

  // The tree. An object at the top of its scene has no parent.
  Ref<SceneObject> Parent() const { return _parent && !_parent->_isSceneRoot ? _parent : nullptr; }
  void SetParent(Ref<SceneObject> parent, Keep keep = Keep::WorldPose);  // as its last child
  bool IsWithin(const SceneObject& other) const;                         // that object, or below it
  void SurviveSceneLoads();                                              // moves it to the top of the scene that stays
  Ref<Host::Scene> Scene() const;                                        // none in a template

  int ChildCount() const { return static_cast<int>(_children.size()); }
  Ref<SceneObject> Child(int index) const;
  std::vector<Ref<SceneObject>> Children() const { return {_children.begin(), _children.end()}; }
  int SiblingIndex() const;
  void SetSiblingIndex(int index);  // past the end is last

  Ref<SceneObject> Find(std::string_view path) const;  // "A/B", "../C"; "" is itself; inactive ones too
  Ref<SceneObject> FindBelow(std::string_view name, Inactive inactive = Inactive::Included) const;  // or itself
  std::vector<Ref<SceneObject>> Tree(Inactive inactive = Inactive::Included) const;                 // itself first

  // Components, by class, base class or interface. `setUp` runs before the new one is injected and created.
  template <class T>
  Ref<T> Add(const std::function<void(T&)>& setUp = nullptr) {
    return Add(TypeInfo::Of<T>(), nullptr, [&](Component& made) { setUp ? setUp(static_cast<T&>(made)) : void(); })
        .template As<T>();
  }
  Ref<Component> Add(const TypeInfo& type, Shared<Container> services = nullptr,
                     const std::function<void(Component&)>& setUp = nullptr);
  template <class T>
  Ref<T> GetOrAdd() {
    auto found = Get<T>();
    return found ? found : Add<T>();
  }

  Ref<Component> Get(const TypeInfo& type) const;
  template <class T>
  Ref<T> Get() const {
    return First<T>(Reach::Itself);
  }
  template <class T>
  Ref<T> GetBelow(Inactive inactive = Inactive::Skipped) const {
    return First<T>(Below(inactive));
  }  // or on itself
  template <class T>
  Ref<T> GetAbove() const {
    return First<T>(Reach::Above);
  }  // or on itself, nearest first
  template <class T = Component>
  std::vector<Ref<T>> GetAll() const {
    return All<T>(Reach::Itself);
  }
  template <class T>
  std::vector<Ref<T>> GetAllBelow(Inactive inactive = Inactive::Skipped) const {
    return All<T>(Below(inactive));
  }
  template <class T>
  std::vector<Ref<T>> GetAllAbove() const {
    return All<T>(Reach::Above);
  }

  // Calls the described method of that name on each of its components that has one. False if none has.
  bool Send(std::string_view method, const Json& argument = nullptr);

  void Destroy();     // gone for everybody at once, taken down at the end of the frame
  void DestroyNow();  // taken down in this call

  // For the host's own walks, which must not change the tree: the lists themselves.
  const std::vector<Shared<SceneObject>>& ChildList() const { return _children; }
  const std::vector<Shared<Component>>& ComponentList() const { return _components; }  // destroyed ones too

 private:
  friend class Host::Scene;
  friend class Scenes;
  friend class TemplateReader;

  enum class Reach { Itself, ActiveBelow, AllBelow, Above };
  static Reach Below(Inactive inactive) { return inactive == Inactive::Skipped ? Reach::ActiveBelow : Reach::AllBelow; }
  bool Search(Reach reach, const std::function<bool(Component&)>& isFound) const;

  template <class T>
  Ref<T> First(Reach reach) const {
    T* found = nullptr;
    Search(reach, [&](Component& each) { return (found = dynamic_cast<T*>(&each)) != nullptr; });
    return found;
  }
  template <class T>
  std::vector<Ref<T>> All(Reach reach) const {
    std::vector<Ref<T>> all;
    Search(reach, [&](Component& each) {
      if (auto found = dynamic_cast<T*>(&each)) all.emplace_back(found);
      return false;
    });
    return all;
  }

  const Transform* Above() const override { return _parent; }
  void ForgetWorldPosesBelow() override;
  void OnLocalPositionSet() override;

  void Attach(SceneObject& parent);
  void Detach();
  void MoveUnder(SceneObject& parent, Keep keep);
  void TellChildrenChanged();
  Component& AddAsleep(const TypeInfo& type);
  void Remove(Component& component);
  std::vector<Shared<Component>> ComponentsOfTree() const;
  Shared<SceneObject> CopyAsleep() const;
  Shared<SceneObject> CopyTree(Copies& copies) const;
  void RefreshActivity();
  void CollectActivityChanges(std::vector<Shared<Component>>& changed);
  void TakeDown();
  void Vanish();

  std::string _name;
  Host::Layer _layer;
  SceneObject* _parent = nullptr;
  std::vector<Shared<SceneObject>> _children;
  std::vector<Shared<Component>> _components;
  Ref<Host::Scene> _sceneOfRoot;
  bool _isActive = true, _isActiveInHierarchy = false, _isSceneRoot = false;
  bool _isHeld = false;  // stays asleep until all of its tree is injected
};

}  // namespace Host
