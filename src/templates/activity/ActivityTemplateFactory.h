/*
 * Names the three ways in which putting an activity's controller into the scene can fail, and
 * binds them to the general object factory. They are a blank key, content that doesn't load, and a
 * loaded object without a controller. As separate types they can be caught apart.
 */
#pragma once
#include "templates/activity/IActivityController.h"
#include "templates/activity/ObjectTemplateFactory.h"

namespace Ombrel::Templates {

struct ActivityTemplateFactoryNullOrWhitespaceAddressableKeyException : Host::Exception {
  ActivityTemplateFactoryNullOrWhitespaceAddressableKeyException()
      : Exception("ActivityTemplateFactory: Addressable Key is Null or Whitespace") {}
};

struct ActivityTemplateFactoryNullObjectTemplateException : Host::Exception {
  // The key becomes part of the message, so the log tells which content failed: "Bare" gives
  // "Failed to Load Addressable: Bare".
  explicit ActivityTemplateFactoryNullObjectTemplateException(const std::string& key)
      : Exception(Host::Format("ActivityTemplateFactory: Failed to Load Addressable: {0}", key)) {}
};

struct ActivityTemplateFactoryMissingActivityControllerException : Host::Exception {
  // `ActivityTest` looks for "Bare is missing an activity controller" in the log, so a change of
  // this wording has to be made there too.
  explicit ActivityTemplateFactoryMissingActivityControllerException(const std::string& key)
      : Exception(Host::Format("ActivityTemplateFactory: Addressable: {0} is missing an activity controller "
                               "monobehavior. Make sure you attach a version of the script to your prefab",
                               key)) {}
};

// Puts an activity's controller into the scene.
using ActivityTemplateFactory =
    ObjectTemplateFactory<IActivityController, ActivityTemplateFactoryNullOrWhitespaceAddressableKeyException,
                          ActivityTemplateFactoryNullObjectTemplateException,
                          ActivityTemplateFactoryMissingActivityControllerException>;

}  // namespace Ombrel::Templates
