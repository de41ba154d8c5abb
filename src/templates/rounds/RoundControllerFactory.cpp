#include "templates/rounds/RoundControllerFactory.h"

namespace Ombrel::Templates {
using namespace Host;

void RoundControllerFactory::Describe(Description<RoundControllerFactory>& d) {
  d.Bases<ObjectTemplateFactory>().Inject(&RoundControllerFactory::_templateCameraUtilitiesProvider);
}

Task<Ref<IRoundController>> RoundControllerFactory::Load(std::string addressableKey) {
  Shared<Template> objectTemplate = co_await LoadTemplate(addressableKey);
  std::string layer = ComponentOf(objectTemplate->Root(), addressableKey)->GetCameraLayerForInstantiation();
  auto round = Create(objectTemplate, _templateCameraUtilitiesProvider->GetRootParentTransformForCameraLayer(layer));
  _templateCameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(layer, round);
  co_return ComponentOf(*round, addressableKey);
}

}  // namespace Ombrel::Templates
