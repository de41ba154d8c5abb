#pragma once
#include <string>

#include "host/core/Errors.h"
#include "host/core/Text.h"

// The errors that tiles and tokens have in common. Each kind of piece derives its own.
namespace Ombrel::Reading::Pieces {

struct InvalidAddressableKeyException : Host::Exception {
  explicit InvalidAddressableKeyException(const std::string& key)
      : Exception(Host::Format("Failed to load addressable <color=lime>{0}</color>", key)) {}
};

struct EmptyColorMaterialsListException : Host::Exception {
  EmptyColorMaterialsListException()
      : Exception("There are no key pairs found on serialized object - TileColorMaterials") {}
};

struct NullMaterialException : Host::Exception {
  explicit NullMaterialException(const std::string& color)
      : Exception(Host::Format("Material was null on serializable object for color: <color=lime>{0}</color>", color)) {}
};

}  // namespace Ombrel::Reading::Pieces
