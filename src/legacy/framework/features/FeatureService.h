#pragma once
#include "legacy/framework/features/FeatureHandler.h"
#include "legacy/framework/ioc/Container.h"

namespace Ombrel::FeatureServices::V1 {
namespace Core {

// Gives each request to a new handler of the class that is linked to the request's class, and keeps that handler
// until it has failed or says that its feature is completed.
class FeatureService final : public Host::Object {
 public:
  explicit FeatureService(Host::Injected<IContainer> container) : _container(std::move(container)) {}

  Host::Event<Host::Ref<FeatureService>, Events::FeatureRequestHandledEventArgs> FeatureHandled;
  bool ShouldLog = false;

  template <class TRequest, class THandler>
  void Link() {
    _container->Bind<Interfaces::IFeatureHandler<>, THandler>(typeid(TRequest));
  }

  // Settles as the handler's work does. Throws for a request whose class is not linked.
  IPromise<Host::Shared<Interfaces::IFeatureHandler<>>> Request(
      Host::Shared<Interfaces::IFeatureRequest> featureRequest);

 private:
  Host::Injected<IContainer> _container;
  std::vector<Host::Shared<Interfaces::IFeatureHandler<>>> _running;
};

}  // namespace Core

namespace Interfaces {
using IFeatureService = Core::FeatureService;
}

namespace Events {
using FeatureRequestHandled = decltype(Core::FeatureService::FeatureHandled)::Handler;
}

}  // namespace Ombrel::FeatureServices::V1
