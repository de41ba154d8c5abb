#pragma once
#include <memory>
#include <string>

#include "host/core/Event.h"
#include "host/types/TypeInfo.h"
#include "legacy/promises/IPromise.h"

namespace Ombrel::FeatureServices::V1 {

namespace Interfaces {
class IFeatureRequest;
template <class TRequest = void>
class IFeatureHandler;
}  // namespace Interfaces

namespace Events {

enum class FeatureCloseType { CANCEL, COMPLETE, EXCEPTION };

// How a feature ended.
struct FeatureCompletedEventArgs {
  explicit FeatureCompletedEventArgs(FeatureCloseType closeType) : CloseType(closeType) {}
  virtual ~FeatureCompletedEventArgs() = default;

  FeatureCloseType CloseType;
};

// It ended with an error.
struct FeatureExceptionEventArgs : FeatureCompletedEventArgs {
  explicit FeatureExceptionEventArgs(Host::Error exception)
      : FeatureCompletedEventArgs(FeatureCloseType::EXCEPTION), Exception(std::move(exception)) {}

  Host::Error Exception;
};

// It ended with an error that the platform named.
struct FeatureApiExceptionEventArgs : FeatureExceptionEventArgs {
  FeatureApiExceptionEventArgs(std::string apiErrorCode, Host::Error exception)
      : FeatureExceptionEventArgs(std::move(exception)), ApiErrorCode(std::move(apiErrorCode)) {}

  std::string ApiErrorCode;
};

// A request has been given to its handler.
struct FeatureRequestHandledEventArgs {
  Host::Shared<Interfaces::IFeatureRequest> FeatureRequest;
  const Host::TypeInfo* HandlerType;
  IPromise<Host::Shared<Interfaces::IFeatureHandler<>>> HandlerPromise;
};

using FeatureCompletedEvent =
    Host::Event<Host::Ref<Interfaces::IFeatureHandler<>>, std::shared_ptr<const FeatureCompletedEventArgs>>;
using FeatureCompleted = FeatureCompletedEvent::Handler;

}  // namespace Events
}  // namespace Ombrel::FeatureServices::V1
