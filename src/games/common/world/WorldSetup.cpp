/*
 * Supplies the steps from which a game's world is built: camera, shadow templates and home button.
 * `Build` stores the object and the scene before it runs the steps, because paths are looked up
 * below the one and entities are created in the other. A required path that leads nowhere is
 * logged and then thrown, which ends the step that asked for it.
 */
#include "games/common/world/WorldSetup.h"

#include "games/common/GuardedSequence.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"
#include "legacy/web/PromiseRelay.h"

using namespace Host;

namespace Ombrel::Games::Common {

void WorldData::Describe(Description<WorldData>& d) {
  d.Field("CameraPath", &WorldData::CameraPath)
      .Field("HomeButtonPath", &WorldData::HomeButtonPath)
      .Field("DragOffsetInInches", &WorldData::DragOffsetInInches);
  // The key in content differs from the field's name, and data written with the former key can
  // still be read.
  d.Field("RoundShadowObjectTemplateKey", &WorldData::RoundShadowObjectTemplateKey)
      .Named("round_shadow_prefab_key")
      .Formerly("round_shadow_object_template_key");
  d.Field("ShadowSquareObjectTemplateKey", &WorldData::ShadowSquareObjectTemplateKey)
      .Named("shadow_square_prefab_key")
      .Formerly("shadow_square_object_template_key");
}

void WorldSetup::Describe(Description<WorldSetup>& d) {
  using Self = WorldSetup;
  d.Mark(Injects<&Self::_logService, &Self::_activityService, &Self::_contentLoadingService, &Self::_shadowFactory,
                 &Self::_clickableFactory>());
}

IPromise<> WorldSetup::Build(Place transform, Ref<Sdk::IScene> scene, Promise<>::Factories steps) {
  _transform = transform;
  _scene = scene;
  // Handlers have to be added after this call, as earlier ones are dropped and hear nothing of the
  // new world's button.
  HomeButtonClicked.Clear();
  return GuardedSequence(std::move(steps));
}

void WorldSetup::SetupCameras(const std::string& cameraPath) {
  _camera = Require(cameraPath, "Camera transform not found. Exiting.")->Get<Camera>();
}

IPromise<> WorldSetup::SetupShadowFactory(const WorldData& data) {
  return SetupShadows(data.RoundShadowObjectTemplateKey, data.ShadowSquareObjectTemplateKey);
}

IPromise<> WorldSetup::SetupShadows(const std::string& roundKey, const std::string& squareKey) {
  // The factory gets its scene object before either template can arrive. The two templates may
  // come in any order, and the promise waits for both.
  _shadowFactory->Setup(_scene->Owner());
  return PromiseUtilities::All(
      {CreateEntity(roundKey)->Then(this,
                                    [this](const Place& round) { _shadowFactory->SetRoundObjectTemplate(round); }),
       CreateEntity(squareKey)->Then(
           this, [this](const Place& square) { _shadowFactory->SetSquareObjectTemplate(square); })});
}

void WorldSetup::SetupHomeButton(const std::string& homeButtonPath) {
  _homeButton = _clickableFactory->CreateDefault(Require(homeButtonPath, "Home button not found. Exiting."));
  _homeButton->ButtonClicked.Add({this, &WorldSetup::OnHomeButtonClicked});
}

void WorldSetup::OnHomeButtonClicked(Ref<Object> sender, Shared<ClickableEventArgs> args) {
  HomeButtonClicked.Raise(sender, args);
}

WorldSetup::Place WorldSetup::Child(std::string_view path) const {
  return TransformUtilities::GetChild(_transform, path);
}

WorldSetup::Place WorldSetup::Require(std::string_view path, const std::string& message) {
  auto child = Child(path);
  // The helper reports the message and returns a failed promise. As this method returns an object
  // and not a promise, it takes the error out and throws it.
  if (!child) OnSetupException(message)->Error().Throw();
  return child;
}

IPromise<> WorldSetup::OnSetupException(const std::string& message) {
  _logService->Fatal(message);
  // The log gets the message in either mode; the activity service hears of it only if the game's
  // world asked for that in its constructor.
  if (_failures == Failures::LoggedAndReported) _activityService->ReportError(ErrorSeverity::ERROR, message);
  return Promise<>::Failed(Exception(message));
}

IPromise<WorldSetup::Place> WorldSetup::CreateEntity(const std::string& name) {
  return PromiseRelay::Converted(this, _contentLoadingService->CreateEntity(_scene, name),
                                 [](const Ref<Sdk::IEntity>& entity) { return Place(entity->Owner()); });
}

}  // namespace Ombrel::Games::Common
