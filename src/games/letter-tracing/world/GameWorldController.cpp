#include "games/letter-tracing/world/GameWorldController.h"

#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/painter/PointerPainter.h"
#include "host/scene/Scenes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

IPromise<> GameWorldController::Setup(Place transform, const GameWorldData& data, Ref<Sdk::IScene> scene,
                                      Shared<Sdk::IContentSetPayload> contentSet,
                                      std::vector<std::string> colorsBlacklist) {
  using Self = GameWorldController;
  _data = data;
  _contentSet = std::move(contentSet);
  _colorsBlacklist = std::move(colorsBlacklist);
  _paintCanvasRef = The<Host::Scenes>().Find<PaintCanvas>();
  return Build(transform, scene,
               {{this, &Self::ValidateData},
                {this, &Self::SetupCameras, data.CameraPath},
                {this, &Self::SetupShadowFactory, data},
                {this, &Self::SetupUppercaseLetter},
                {this, &Self::SetupLowercaseLetter},
                {this, &Self::SetupAnimal}});
}

void GameWorldController::ValidateData() {
  if (!_paintCanvasRef) throw InvalidOperationException("The home scene has no paint canvas.");
}

IPromise<> GameWorldController::SetupUppercaseLetter() {
  return CreateEntity("Uppercase_Prefab")->Then(this, &GameWorldController::CompleteSetupUppercase);
}

IPromise<> GameWorldController::SetupLowercaseLetter() {
  return CreateEntity("Lowercase_Prefab")->Then(this, &GameWorldController::CompleteSetupLowercase);
}

IPromise<> GameWorldController::SetupAnimal() {
  return CreateEntity("Animal_Prefab")->Then(this, &GameWorldController::CompleteSetupAnimal);
}

void GameWorldController::CompleteSetupUppercase(const Place& entity) {
  entity->SetParent(_paintCanvasRef->LeftIntroAttach, Keep::LocalPose);
  _paintCanvasRef->UppercasePainter = entity->Get<PointerPainter>();
}

void GameWorldController::CompleteSetupLowercase(const Place& entity) {
  entity->SetParent(_paintCanvasRef->RightIntroAttach, Keep::LocalPose);
  _paintCanvasRef->LowercasePainter = entity->Get<PointerPainter>();
}

void GameWorldController::CompleteSetupAnimal(const Place& entity) {
  entity->SetParent(Child("GameContentCanvas/GameWorldPanel/ScaleMove/RightAttach"), Keep::LocalPose);
  _paintCanvasRef->AnimalPainter = entity->Get<PointerPainter>();
  entity->SetActive(false);
}

void GameWorldController::ShowArea(bool isLevelEnd) {
  if (_camera) _camera->SetEnabled(!isLevelEnd);
  if (_levelEndAreaGo) _levelEndAreaGo->SetActive(isLevelEnd);
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
