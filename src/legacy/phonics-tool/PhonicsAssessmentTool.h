/*
 * Owns the parts of one exercise and is the place where they find each other: rounds and managers
 * get the tool itself and ask it for the boxes, the sounds or the camera. It must be constructed,
 * injected and initialized, in that order, before PlayGame.
 */
#pragma once
#include "legacy/phonics-tool/PhonicsAssessmentRoundManager.h"
#include "legacy/phonics-tool/PhonicsAssessmentToolAudioManager.h"
#include "legacy/phonics-tool/TileInteractionManager.h"

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

// An exercise with sound boxes that a game can put into its scene. It keeps no score and reports nothing.
class PhonicsAssessmentTool final : public ControllerFactory {
 public:
  static void Describe(Host::Description<PhonicsAssessmentTool>& d);
  PhonicsAssessmentTool(Host::Ref<Host::SceneObject> parent, const Host::Template& objectTemplate,
                        Host::Ref<Host::Camera> gameCamera);

  void Initialize(RoundList roundsData, std::vector<std::string> tileMaterialNames,
                  const Host::Shared<TileSetupInfo>& tileSetupInfo);
  // Needs Initialize first, as there is no round manager before it.
  IPromise<> PlayGame() { return _roundManager->PlayNextRound(); }  // after its end, the last round again

  Host::Ref<Host::Camera> GameCamera() const { return _gameCamera; }
  Host::Shared<IElkoninBoxController> ElkoninBoxController() const { return _elkoninBoxController; }
  Host::Shared<IPhonicsAssessmentRoundManager> RoundManager() const { return _roundManager; }
  Host::Shared<ITileInteractionManager> TileInteractionManager() const { return _tileInteractionManager; }
  Host::Shared<IPhonicsAssessmentToolAudioManager> AudioManager() const { return _audioManager; }

 private:
  // Defined in the .cpp, so it can be used only there.
  template <class T>
  Host::Shared<T> MakeInjected();

  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  Host::Ref<Host::SceneObject> _sceneObject;
  Host::Ref<Host::Camera> _gameCamera;
  Host::Shared<IPhonicsAssessmentRoundManager> _roundManager;
  Host::Shared<IElkoninBoxController> _elkoninBoxController;
  Host::Shared<ITileInteractionManager> _tileInteractionManager;
  Host::Shared<IPhonicsAssessmentToolAudioManager> _audioManager;
};

using IPhonicsAssessmentTool = PhonicsAssessmentTool;

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
