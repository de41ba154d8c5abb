#include "choice-activities/multiple-choice/items/MultipleChoiceInteractiveOption.h"

#include "host/physics/Body.h"
#include "host/physics/BoxCollider.h"

namespace Ombrel::MultipleChoice {
using namespace Host;

void MultipleChoiceInteractiveOption::Describe(Description<MultipleChoiceInteractiveOption>& d) {
  using Self = MultipleChoiceInteractiveOption;
  d.Field("_additionalChildrenTransform", &Self::_additionalChildrenTransform)
      .Field("_imageRootTransform", &Self::_imageRootTransform)
      .Field("_imageHighlight", &Self::_imageHighlight)
      .Field("_imageMeshRenderer", &Self::_imageMeshRenderer)
      .Field("_imageMoves", &Self::_imageMoves)
      .Inject(&Self::_manipulativeRegistrationService);
}

void MultipleChoiceInteractiveOption::Init(MultipleChoiceItemSpawnData spawnData, Shared<Sprite> sprite) {
  _spawnData = std::move(spawnData);
  Owner().SetName("Option_" + Option().AnswerValue.value_or(""));
  ClearSelectItem();
  AssignSprite(sprite);
  _manipulativeObject = _manipulativeRegistrationService->RegisterSceneObjectAsManipulative(Ref(Owner()));
  _manipulativeObject->AddClickListener({this, &MultipleChoiceInteractiveOption::OnClick});
}

void MultipleChoiceInteractiveOption::AssignSprite(Shared<Sprite> sprite) {
  if (!sprite) return _imageRootTransform->SetActive(false);
  _imageMeshRenderer->OwnMaterial()->MainMap().Texture = sprite->Texture;
  AddColliderToMeshRenderer();
}

void MultipleChoiceInteractiveOption::AddColliderToMeshRenderer() {
  SceneObject& picture = _imageMeshRenderer->Owner();
  picture.GetOrAdd<BoxCollider>();
  auto body = picture.GetOrAdd<Body>();
  body->SetKinematic(true);
  body->UsesGravity = false;
}

void MultipleChoiceInteractiveOption::SetSelected(bool isSelected) {
  _isSelected = isSelected;
  _imageHighlight->SetEnabled(isSelected && Option().DisplayImage);
}

Task<> MultipleChoiceInteractiveOption::MoveCard(std::string clip) {
  _imageMoves->Play(clip);
  co_await Until([moves = _imageMoves] { return !moves || !moves->IsRunning() || !moves->IsPlaying(); });
}

}  // namespace Ombrel::MultipleChoice
