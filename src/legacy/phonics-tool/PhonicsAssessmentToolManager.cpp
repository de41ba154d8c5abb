/*
 * Binds the tool's classes, makes ready tools and keeps them by id. A tool passes from the factory
 * into the manager's map, which holds it from then on.
 */
#include "legacy/phonics-tool/PhonicsAssessmentToolManager.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

void BindPhonicsAssessmentTool(IContainer& container) {
  container.Bind<IPhonicsAssessmentToolManager>().AsSingleton();
  container.Bind<IPhonicAssessmentToolFactory>().AsSingleton();
  // Unlike the two above, not bound as singletons, since each tool needs boxes and a view of its
  // own.
  container.Bind<IElkoninBoxController>();
  container.Bind<IElkoninBoxView>();
}

Shared<IPhonicsAssessmentTool> PhonicAssessmentToolFactory::Create(const ToolParts& parts) {
  auto tool = Make<PhonicsAssessmentTool>(parts.Parent, *parts.ObjectTemplate, parts.Camera);
  // Must come before Initialize, which uses the injector for every part.
  _injector->Inject(tool);
  tool->Initialize(parts.RoundsData, parts.TileMaterialNames, parts.TileSetupInfo);
  return tool;
}

void PhonicsAssessmentToolManager::CreatePhonicsAssessmentTool(const std::string& id, const ToolParts& parts) {
  // Checked before the factory runs, so a taken id leaves no second copy of the template in the
  // scene.
  if (_phonicsAssessmentTools.contains(id))
    throw ArgumentException("There is a phonics tool already with the id " + id);
  _phonicsAssessmentTools.emplace(id, _phonicAssessmentToolFactory->Create(parts));
}

Shared<IPhonicsAssessmentTool> PhonicsAssessmentToolManager::GetPhonicsTool(const std::string& id) const {
  if (auto tool = _phonicsAssessmentTools.find(id); tool != _phonicsAssessmentTools.end()) return tool->second;
  Log::Error("Phonics Assessment Tool not found for id: {0}", id);
  return nullptr;
}

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
