/*
 * Fits the general object template factory to game hierarchies by naming the interface wanted on
 * the loaded object and one exception for each way of failing. The exceptions go in as template
 * arguments of the same kind, so their order matters: blank key, failed load, missing initializer.
 */
#pragma once
#include "templates/activity/ObjectTemplateFactory.h"
#include "templates/hierarchy/IGameHierarchyInitializer.h"

namespace Ombrel::Templates {

// Takes no key, unlike the other two, as a blank one would tell the reader nothing.
struct GameHierarchyFactoryNullOrWhitespaceAddressableKeyException : Host::Exception {
  GameHierarchyFactoryNullOrWhitespaceAddressableKeyException()
      : Exception("GameHierarchyPrefabFactory: Addressable Key is Null or Whitespace") {}
};

struct GameHierarchyFactoryNullObjectTemplateException : Host::Exception {
  explicit GameHierarchyFactoryNullObjectTemplateException(const std::string& key)
      : Exception(Host::Format("GameHierarchyPrefabFactory: Failed to Load Addressable: {0}", key)) {}
};

// Here the message concerns the content of the loaded object: it needs a component that implements
// IGameHierarchyInitializer.
struct GameHierarchyFactoryMissingGameHierarchyInitializerException : Host::Exception {
  explicit GameHierarchyFactoryMissingGameHierarchyInitializerException(const std::string& key)
      : Exception(Host::Format("GameHierarchyPrefabFactory: Addressable: {0} is missing an game initializer "
                               "monobehavior. Make sure you attach a version of the script to your prefab",
                               key)) {}
};

// Puts an activity's game hierarchy into the scene.
using GameHierarchyObjectTemplateFactory =
    ObjectTemplateFactory<IGameHierarchyInitializer, GameHierarchyFactoryNullOrWhitespaceAddressableKeyException,
                          GameHierarchyFactoryNullObjectTemplateException,
                          GameHierarchyFactoryMissingGameHierarchyInitializerException>;

}  // namespace Ombrel::Templates
