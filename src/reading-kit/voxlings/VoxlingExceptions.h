/*
 * Gives the ways in which making, colouring or reading with Voxlings can fail their own exception
 * types, so that a caller can catch one and let the others pass. Each constructor builds the whole
 * message, with the detail it is given set in colour tags. The factory throws three of them in the
 * order of its steps: no key, no template, no component on the copy.
 */
#pragma once
#include <string>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Ombrel::Reading::VoxlingService {

struct VoxlingServiceEmptyColorMaterialsListException : Host::Exception {
  VoxlingServiceEmptyColorMaterialsListException()
      : Exception("The voxling is missing the materials color list. (VoxlingColorMaterialsScriptableObject)") {}
};

struct VoxlingServiceNullMaterialException : Host::Exception {
  explicit VoxlingServiceNullMaterialException(const std::string& color)
      : Exception(Host::Format("The Voxling color material list is missing a value for color - <color=lime>{0}</color>",
                               color)) {}
};

struct VoxlingServiceAddressableNotFoundException : Host::Exception {
  explicit VoxlingServiceAddressableNotFoundException(const std::string& type)
      : Exception(Host::Format("Addressable key was not found for voxling type - <color=lime>{0}</color>", type)) {}
};

struct VoxlingServiceAddressableFailedToLoadException : Host::Exception {
  explicit VoxlingServiceAddressableFailedToLoadException(const std::string& key)
      : Exception(Host::Format("Voxling adressable key failed to load - <color=lime>{0}</color>", key)) {}
};

struct VoxlingServiceVoxlingFailedToInstantiateException : Host::Exception {
  explicit VoxlingServiceVoxlingFailedToInstantiateException(const std::string& key)
      : Exception(Host::Format("Voxling failed to Instantiate. Addressable Key is - <color=lime>{0}</color>", key)) {}
};

// Thrown by the players' `Validate` methods through `Require`. The detail lists the conditions
// that a record must meet, not which of them failed.
struct VoxlingServiceInvalidDataOnSequencePlayer : Host::Exception {
  explicit VoxlingServiceInvalidDataOnSequencePlayer(const std::string& detail)
      : Exception(Host::Format("The data for the sequence player was not correct. <color=lime>{0}</color>", detail)) {}
};

}  // namespace Ombrel::Reading::VoxlingService
