/*
 * Replaces the current scene by a copy of a template, and takes down and releases what was
 * destroyed. Open keeps the new objects held until the old scene is closed and the new one
 * injected, then wakes them together. Destroyed objects and components wait in queues until
 * TakeDownDestroyed ends them and ReleaseDestroyed lets them go.
 */
#include "host/scene/Scenes.h"

#include "host/scene/Installer.h"

namespace Host {

static Shared<Scene> EmptyScene(Shared<Container> services) {
  return Make<Scene>("", Make<SceneObject>(""), std::move(services));
}

Scenes::Scenes() : _survivors(EmptyScene(Make<Container>())), _current(EmptyScene(&AppServices())) {}

void Scenes::Open(const SceneTemplate& scene) {
  Shared<Container> services = scene.InstallsIntoApp() ? &AppServices() : Make<Container>(&AppServices());
  auto root = scene.Root().CopyAsleep();
  // A copy of the list, so that objects which leave the root during loading are still woken, or
  // destroyed on failure.
  auto objects = root->_children;
  auto components = root->ComponentsOfTree();
  for (auto& object : objects) object->_isHeld = true;
  auto next = Make<Scene>(scene.Name(), root, services);

  try {
    for (auto& component : components) component->OnFieldsSet();
    for (auto& installer : root->GetAllBelow<Installer>(Inactive::Included)) installer->InstallBindings(*services);

    Close(*std::exchange(_current, next));
    services->Start();
    for (auto& component : components)
      if (!component->IsDestroyed()) component->Inject(*services);
  } catch (...) {
    // A failure before the exchange leaves the old scene running; after it, an empty scene steps
    // in.
    if (_current == next) _current = EmptyScene(&AppServices());
    for (auto& object : objects) object->DestroyNow();
    Close(*next);
    throw;
  }

  std::vector<Shared<Component>> woken;
  for (auto& object : objects) {
    // What was destroyed during injection stays held and doesn't wake.
    object->_isHeld = object->IsDestroyed();
    object->CollectActivityChanges(woken);
  }
  for (auto& component : woken) component->Refresh();
  Opened.RaiseGuarded();
}

void Scenes::Close(Scene& scene) {
  scene.MarkDestroyed();
  scene.Root().DestroyNow();
  TakeDownDestroyed();  // what left it earlier in this frame still needs its services
  // The app's container outlives its scenes; Dispose ends it.
  if (&scene.Services() != &AppServices()) scene.Services().Dispose();
}

Ref<SceneObject> Scenes::Find(std::string_view name, Inactive inactive) const {
  auto found = _current->Root().FindBelow(name, inactive);
  return found ? found : _survivors->Root().FindBelow(name, inactive);
}

void Scenes::TakeDownDestroyed() {
  // Sizes are read again each time, as ending one entry may queue more. Waiting components go
  // before the next object.
  for (std::size_t objects = 0, components = 0;
       objects < _destroyedObjects.size() || components < _destroyedComponents.size();) {
    if (components < _destroyedComponents.size())
      _destroyedComponents[components++]->End();
    else
      _destroyedObjects[objects++]->TakeDown();
  }
}

void Scenes::ReleaseDestroyed() {
  TakeDownDestroyed();
  for (auto& component : std::exchange(_destroyedComponents, {})) {
    // The owner may already have gone.
    if (component->_owner.IsThere()) component->Owner().Remove(*component);
    component->MarkGone();
  }
  for (auto& object : std::exchange(_destroyedObjects, {})) object->Vanish();
}

void Scenes::Dispose() {
  auto isEmpty = [&] { return _current->Root().ChildCount() + _survivors->Root().ChildCount() == 0; };
  do {  // whatever goes may still make objects
    Close(*std::exchange(_current, EmptyScene(&AppServices())));
    for (auto& survivor : _survivors->Root().Children()) survivor->DestroyNow();
    AppServices().Dispose();
    ReleaseDestroyed();
  } while (!isEmpty());
}

}  // namespace Host
