#pragma once
#include "host/core/Errors.h"
#include "host/core/Text.h"

// Error reports carry these classes' full names, in both spellings of the SDK's.
namespace Ombrel::GameSDK::V1 {

namespace Factories::Exceptions {
struct GameCreationException : Host::Exception {
  using Exception::Exception;
};
struct EntityCreationException : Host::Exception {
  using Exception::Exception;
};
}  // namespace Factories::Exceptions

namespace Games::Exceptions {
struct SceneNotFoundException : Host::Exception {
  explicit SceneNotFoundException(std::string_view sceneName = "")
      : Exception(Host::Format("Could not load scene with name: {0}", sceneName)) {}
  SceneNotFoundException(const std::string& message, Host::Error inner) : Exception(message, std::move(inner)) {}
};
}  // namespace Games::Exceptions

}  // namespace Ombrel::GameSDK::V1

namespace Ombrel::GameSdk::V1 {

inline namespace Factories {
inline namespace Exceptions {
struct SceneCreationException : Host::Exception {
  using Exception::Exception;
};
struct ContentLoadingException : Host::Exception {
  using Exception::Exception;
};
}  // namespace Exceptions
}  // namespace Factories

using GameSDK::V1::Factories::Exceptions::EntityCreationException;
using GameSDK::V1::Factories::Exceptions::GameCreationException;
using GameSDK::V1::Games::Exceptions::SceneNotFoundException;

}  // namespace Ombrel::GameSdk::V1
