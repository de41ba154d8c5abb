/*
 * Copies the tool's template into the scene and builds the parts that run it. The injector has to
 * be filled between the constructor and Initialize, since every part gets its own services from
 * it.
 */
#include "legacy/phonics-tool/PhonicsAssessmentTool.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

void PhonicsAssessmentTool::Describe(Description<PhonicsAssessmentTool>& d) {
  d.Bases<ControllerFactory>().Mark(Injects<&PhonicsAssessmentTool::_injector>());
}

PhonicsAssessmentTool::PhonicsAssessmentTool(Ref<SceneObject> parent, const Template& objectTemplate,
                                             Ref<Camera> gameCamera)
    : _sceneObject(objectTemplate.Copy(std::move(parent))), _gameCamera(std::move(gameCamera)) {
  // Sets the copy exactly on its parent, whatever offset, turn or scale the template was saved
  // with.
  _sceneObject->SetLocalPosition(Vector3(0));
  _sceneObject->SetLocalRotation(NoRotation);
  _sceneObject->SetLocalScale(Vector3(1));
}

template <class T>
Shared<T> PhonicsAssessmentTool::MakeInjected() {
  auto part = Make<T>();
  _injector->Inject(part);
  return part;
}

void PhonicsAssessmentTool::Initialize(RoundList roundsData, std::vector<std::string> tileMaterialNames,
                                       const Shared<TileSetupInfo>& tileSetupInfo) {
  _elkoninBoxController = Build<IElkoninBoxController, IElkoninBoxView>(_sceneObject);
  // The boxes come first and the tile interaction last, so that by its Setup the tool can already
  // hand out the other parts.
  _elkoninBoxController->Initialize(*this, *tileSetupInfo);
  _audioManager = MakeInjected<IPhonicsAssessmentToolAudioManager>();
  _roundManager = MakeInjected<IPhonicsAssessmentRoundManager>();
  _roundManager->Setup(*this, std::move(roundsData), std::move(tileMaterialNames));
  _tileInteractionManager = MakeInjected<ITileInteractionManager>();
  _tileInteractionManager->Setup(*this, tileSetupInfo);
}

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
