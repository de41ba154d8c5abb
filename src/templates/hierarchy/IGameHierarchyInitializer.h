#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// The root of a game hierarchy: the cameras, buttons and background that all rounds of an activity share.
class IGameHierarchyInitializer {
 public:
  virtual ~IGameHierarchyInitializer() = default;

  virtual Host::Task<> Initialize() = 0;
  virtual void ToggleRootSceneObjectVisibility(bool visible) = 0;
};

}  // namespace Ombrel::Templates
