#pragma once
#include <string>

#include "host/cameras/Camera.h"
#include "legacy/game-kit/shadows/Shadow.h"
#include "legacy/game-kit/touch/Clickable.h"
#include "legacy/sdk/ErrorReporting.h"
#include "legacy/sdk/content/ContentLoadingService.h"

namespace Ombrel::Games::Common {

// Base of a game's `GameWorldData`. Paths start at the level controller's object; keys name entity types of the scene.
struct WorldData {
  static void Describe(Host::Description<WorldData>& d);

  std::string CameraPath, HomeButtonPath;
  Host::Vector2 DragOffsetInInches{0};
  std::string RoundShadowObjectTemplateKey, ShadowSquareObjectTemplateKey;
};

// Base of a game's `GameWorldController`, with the steps that most worlds are built by:
//
//   return Build(transform, scene, {{this, &World::SetupCameras, data.CameraPath},
//                                   {this, &World::SetupShadowFactory, data},
//                                   {this, &World::SetupPond}});
class WorldSetup : public Host::Object {
 public:
  static void Describe(Host::Description<WorldSetup>& d);

  Keldra::Reading::Ui::Clickables::ClickableEvent HomeButtonClicked;  // `Build` empties it

 protected:
  using Place = Host::Ref<Host::SceneObject>;
  enum class Failures { Logged, LoggedAndReported };

  explicit WorldSetup(Failures failures) : _failures(failures) {}

  // A step that throws fails the promise.
  IPromise<> Build(Place transform, Host::Ref<Sdk::IScene> scene, Promise<>::Factories steps);

  void SetupCameras(const std::string& cameraPath);
  IPromise<> SetupShadowFactory(const WorldData& data);
  IPromise<> SetupShadows(const std::string& roundKey, const std::string& squareKey);
  void SetupHomeButton(const std::string& homeButtonPath);

  Place Child(std::string_view path) const;                          // warns, and gives none
  Place Require(std::string_view path, const std::string& message);  // tells of the message, and throws it
  IPromise<> OnSetupException(const std::string& message);           // tells of it, and fails
  IPromise<Place> CreateEntity(const std::string& name);

  Host::Injected<ILogService> _logService;
  Host::Injected<IReadingActivityService> _activityService;
  Host::Injected<Sdk::IContentLoadingService> _contentLoadingService;
  Host::Injected<IShadowFactory> _shadowFactory;
  Host::Injected<IClickableFactory> _clickableFactory;

  Place _transform;
  Host::Ref<Sdk::IScene> _scene;
  Host::Ref<Host::Camera> _camera;
  Host::Shared<IClickableController> _homeButton;

 private:
  void OnHomeButtonClicked(Host::Ref<Host::Object> sender, Host::Shared<ClickableEventArgs> args);

  Failures _failures;
};

}  // namespace Ombrel::Games::Common
