#pragma once
#include <string_view>
#include <vector>

#include "host/core/Event.h"
#include "host/frame/Facility.h"
#include "host/scene/Scene.h"
#include "host/scene/Template.h"

namespace Host {

// The open scene, the objects that survive it, and the app's container above both.
class Scenes final : public Facility {
 public:
  Scenes();

  Scene& Current() const { return *_current; }
  Scene& Survivors() const { return *_survivors; }
  Container& AppServices() const { return _survivors->Services(); }

  // Replaces the open scene. A failure up to the end of its installers leaves the old one as it was;
  // a later one (a service that can't be made or injected) leaves an empty scene. Both are thrown.
  void Open(const SceneTemplate& scene);
  Event<> Opened;  // after the created callbacks

  // In both scenes, the open one first.
  Ref<SceneObject> Find(std::string_view name, Inactive inactive = Inactive::Skipped) const;
  template <class T>
  Ref<T> Find(Inactive inactive = Inactive::Skipped) const {
    auto found = _current->Root().GetBelow<T>(inactive);
    return found ? found : _survivors->Root().GetBelow<T>(inactive);
  }
  template <class T>
  std::vector<Ref<T>> FindAll(Inactive inactive = Inactive::Skipped) const {
    auto all = _current->Root().GetAllBelow<T>(inactive);
    for (auto& each : _survivors->Root().GetAllBelow<T>(inactive)) all.push_back(each);
    return all;
  }

  void Dispose() override;  // both scenes, then their containers

 private:
  friend class Component;
  friend class Game;
  friend class SceneObject;
  void Close(Scene& scene);
  void TakeDownDestroyed();  // their callbacks
  void ReleaseDestroyed();   // from now on their use is an error

  Shared<Scene> _survivors, _current;
  std::vector<Shared<SceneObject>> _destroyedObjects;
  std::vector<Shared<Component>> _destroyedComponents;
};

}  // namespace Host
