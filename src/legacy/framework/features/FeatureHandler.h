#pragma once
#include "host/core/TypeName.h"
#include "legacy/framework/features/FeatureEvents.h"
#include "legacy/promises/Promise.h"

namespace Ombrel::FeatureServices::V1 {
namespace Interfaces {

// A wish for a feature. Its class selects the handler.
class IFeatureRequest {
 public:
  virtual ~IFeatureRequest() = default;
};

// Runs one feature for one request.
template <>
class IFeatureHandler<void> {
 public:
  virtual ~IFeatureHandler() = default;

  virtual Events::FeatureCompletedEvent& FeatureCompletedHandler() = 0;
  virtual IPromise<> HandleAny(Host::Shared<IFeatureRequest> featureRequest) = 0;
  virtual IPromise<> DisposeFeature() = 0;  // takes down what it has set up
};

// The same for requests of one class.
template <class TRequest>
class IFeatureHandler : public virtual IFeatureHandler<> {
 public:
  virtual IPromise<> Handle(Host::Shared<TRequest> featureRequest) = 0;
};

}  // namespace Interfaces

namespace Core {

// Base of a handler: it lets only requests of its own class through.
template <class TRequest>
class FeatureHandler : public Host::Object, public virtual Interfaces::IFeatureHandler<TRequest> {
 public:
  IPromise<> HandleAny(Host::Shared<Interfaces::IFeatureRequest> featureRequest) override {
    auto request = featureRequest.As<TRequest>();
    if (!request) throw Host::ArgumentException("The request is no " + Host::FullTypeName(typeid(TRequest)));
    return this->Handle(request);
  }
};

}  // namespace Core
}  // namespace Ombrel::FeatureServices::V1
