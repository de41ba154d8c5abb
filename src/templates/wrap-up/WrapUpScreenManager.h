#pragma once
#include "app/activity-events/ActivityState.h"
#include "app/asset-loader/SceneObjectFactory.h"
#include "app/states/StateLoaderActions.h"
#include "templates/audio/TemplatesAudioService.h"
#include "templates/wrap-up/WrapUpScreenController.h"

namespace Ombrel::Templates {

// Keeps the wrap-up screen ready beside itself, and acts on the child's choice: it loads the activity anew, or ends it.
class WrapUpScreenManager final : public ActivityFramework::ActivityState {
 public:
  static void Describe(Host::Description<WrapUpScreenManager>& d);

  Host::Task<> Initialize() override;  // a failure is only logged
  void Begin();                        // without a screen the activity ends

 private:
  Host::Task<> LoadScreen();
  void PlayWrapUpSound() { _audioService->PlayAudio("wrap_up_screen_show").Forget(); }
  void OnContinue(WrapUpScreenController::Sender screen);
  void OnRetry(WrapUpScreenController::Sender screen);

  Host::Injected<ApplicationStateLoader::StateLoaderActions> _stateLoaderActions;
  Host::Injected<ITemplatesAudioService> _audioService;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
  Host::Ref<WrapUpScreenController> _wrapUpScreenController;
};

}  // namespace Ombrel::Templates
