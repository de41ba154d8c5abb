#include "legacy/framework/features/FeatureService.h"

using namespace Host;

namespace Ombrel::FeatureServices::V1::Core {

using Interfaces::IFeatureHandler;

IPromise<Shared<IFeatureHandler<>>> FeatureService::Request(Shared<Interfaces::IFeatureRequest> featureRequest) {
  auto result = Make<Promise<Shared<IFeatureHandler<>>>>();
  auto& request = *featureRequest;
  Shared<IFeatureHandler<>> handler = _container->ResolveWithCategory<IFeatureHandler<>>(typeid(request));
  _running.push_back(handler);
  auto release = [self = Ref(this), handler = Ref<IFeatureHandler<>>(handler)](auto&&...) {
    if (self) std::erase(self->_running, handler.Get());
  };
  handler->FeatureCompletedHandler().Add(release);
  handler->HandleAny(featureRequest)
      ->Catch(release)
      ->Then([result, handler] { result->Resolve(handler); })
      ->Catch([result](const Error& error) { result->Fail(error); });
  FeatureHandled.Raise(this, {featureRequest, TypeRegistry::FindOf(*handler.As<Object>()), result});
  return result;
}

}  // namespace Ombrel::FeatureServices::V1::Core
