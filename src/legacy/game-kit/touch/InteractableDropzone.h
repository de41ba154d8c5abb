#pragma once
#include <string>

#include "host/scene/SceneObject.h"

namespace Ombrel {
namespace Keldra::Reading::Ui::Draggables {

// Marks an object with a collider as a place where an `Interactable` can be dropped.
class InteractableDropzone : public Host::Component {
 public:
  static void Describe(Host::Description<InteractableDropzone>& d) {
    d.Field("Name", &InteractableDropzone::Name)
        .Field("IsInteractable", &InteractableDropzone::IsInteractable)
        .Field("Owner", &InteractableDropzone::OwnerTransform);
  }

  std::string Name;
  bool IsInteractable = true;                   // otherwise a drop falls through it
  Host::Ref<Host::SceneObject> OwnerTransform;  // what the zone belongs to, for the game that gets the drop
};

}  // namespace Keldra::Reading::Ui::Draggables

using Keldra::Reading::Ui::Draggables::InteractableDropzone;

}  // namespace Ombrel
